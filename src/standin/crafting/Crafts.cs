namespace Vorlesk.StandIn;

/// <summary>Crafting from the book and from the grid, and what villagers make to order. Nothing is taken until the end.</summary>
public sealed class Crafts : CraftFeature
{
    const int None = -1;
    const int ExperienceEach = 10;

    /// <summary>More than any bags hold the materials for.</summary>
    const int MostAtOnce = 100_000;

    const int SmithsCraft = 200, HerbalistsCraft = 201;

    static readonly Station[] stations =
    [
        new(Recipes.Anvil, WorldScene.Valley, new(-5, 0, 4.6f), "Hammering"),
        new(Recipes.Cauldron, WorldScene.Hollow, new(6, 0, -15.5f), "Stirring"),
    ];

    RecipeTable Book => World.Feature<RecipeTable>();

    protected internal override void SetUp()
    {
        Define(Recipes.Items);
        Define(Recipes.All);
        OnExtension("crafting.GRID_UPDATED", AnswerGrid);
        OnExtension("crafting.CRAFT_ITEM", Craft);

        // Clients add the crafting options to a dialogue by its title.
        AddTalk("Torvald", new(SmithsCraft, "Blacksmith",
            "Ore comes from the Old Diggings, south-west past the farm, and a practised miner can chip the fallen star beyond "
            + "the east meadow. Forge a Valley Blade on my anvil, and I will upgrade it. I make the scrolls that guard it, too.",
            Reply.Farewell("Another time.")));
        AddTalk("Nessa", new(HerbalistsCraft, "Medic",
            "Marshleaf grows west of here, by the pond. I will brew it for a few coins, or take it to the cauldron beside "
            + "the gate of Pine Hollow: two leaves and a raw haunch make healing draughts, two leaves and silver ore mana "
            + "draughts.",
            Reply.Farewell("Another time.")));
    }

    protected internal override void OnJoining(Player player) =>
        player.Properties["recipes"] = Book.Rows.Select(object? (recipe) => $"{recipe.Id}").ToList();

    static Station? StationBeside(Player player) =>
        Array.Find(stations, station => player.IsWithin(Reach, station.Scene, station.Position));

    static bool Suits(RecipeRow recipe, Station? station) => recipe.Station == Recipes.NoStation
        || (station is not null && (recipe.Station == Recipes.AnyStation || recipe.Station == station.Type));

    static List<(int Item, int Count)> NeedsOf(RecipeRow recipe, int count) =>
        [.. recipe.Needs.Select(need => (need.Item, need.Count * count))];

    void AddTalk(string villager, DialogueRow node)
    {
        Conversations talk = World.Feature<Conversations>();
        talk.Dialogues[node.Id] = node;
        talk.RoleOf(villager).StartsDialogues.Add(node.Id);
    }

    /// <summary>The recipe that takes just these kinds of item. Of several, the one that takes the most.</summary>
    RecipeRow? Match(Player player, IEnumerable<(int Item, int Count)> grid)
    {
        Belongings owned = Owned(player);
        Dictionary<int, long> laid = grid.Where(slot => slot.Item != None).GroupBy(slot => slot.Item)
            .ToDictionary(kind => kind.Key, kind => Math.Min(kind.Sum(slot => (long)slot.Count), owned.CountOf(kind.Key)));
        return Book.Rows
            .Where(recipe => Suits(recipe, StationBeside(player)) && recipe.Needs.Length == laid.Count
                && recipe.Needs.All(need => laid.GetValueOrDefault(need.Item) >= need.Count))
            .MaxBy(recipe => recipe.Needs.Sum(need => need.Count));
    }

    void AnswerGrid(Player player, Props request)
    {
        var components = request.Items<int>("componentIDs").Zip(request.Items<int>("componentCounts"));
        RecipeRow? recipe = Match(player, components);
        var answer = new Props { ["recipeID"] = recipe?.Id ?? None, ["recipeName"] = recipe?.Name ?? "", ["recipeItem"] = None };
        RecipeRow[] results = recipe is null ? [] : [recipe];
        player.Send("CraftingGridMsg", answer.SetList("numResults", results, (props, i, match) =>
        {
            props[$"resultItem{i}"] = match.Makes.Item;
            props[$"resultItemCount{i}"] = match.Makes.Count;
        }));
    }

    void Craft(Player player, Props request)
    {
        var source = new CraftSource(request.Long("source", None), request.String("sourceType", "")!);
        int count = Math.Min(request.Int("count", 1), MostAtOnce);
        if (Book.Find(request.Int("RecipeId")) is not { } recipe || count < 1)
            Fail(player, "There is nothing to craft");
        else if (Labour.IsBusy(player))
            Fail(player, "You are busy");
        else if (recipe.Station == Recipes.Upgrade)
            World.Feature<Upgrades>().Attempt(player, recipe, request.Long("itemOid", 0), source);
        else if ((WrongPlace(player, recipe, source) ?? Obstacle(player, recipe, count)) is { } reason)
            Fail(player, reason);
        else if (recipe.Seconds == 0)
            Finish(player, recipe, count);
        else
            Begin(player, recipe, count);
    }

    string? WrongPlace(Player player, RecipeRow recipe, CraftSource source) => recipe.Station switch
    {
        Recipes.AtTheSmiths => IsBeside(player, source.Id, "blacksmith") ? null : TooFar,
        Recipes.AtTheMedics => IsBeside(player, source.Id, "medic") ? null : TooFar,
        _ => Suits(recipe, StationBeside(player)) ? null : "You are not at the right station",
    };

    string? Obstacle(Player player, RecipeRow recipe, int count)
    {
        if (Training.LevelIn(player, recipe.Skill.Id) < recipe.Skill.Level)
            return "Your skill is too low";
        List<(int Item, int Count)> needs = NeedsOf(recipe, count);
        if (Shortfall(player, needs, (long)recipe.Cost * count) is { } shortfall)
            return shortfall;
        bool fits = Bags.HasRoomFor(player, [(recipe.Makes.Item, recipe.Makes.Count * count)], needs);
        return fits ? null : "Your Inventory is full";
    }

    void Begin(Player player, RecipeRow recipe, int count)
    {
        Report(player, "Started", new() { ["creationTime"] = recipe.Seconds });
        string effect = StationBeside(player)?.Effect ?? "Picking";
        World.Feature<Labour>().Begin(
            player, new(recipe.Seconds, effect, () => Finish(player, recipe, count), () => Report(player, "Interrupted")));
    }

    void Finish(Player player, RecipeRow recipe, int count)
    {
        // The bags may have changed while the job ran.
        if (Obstacle(player, recipe, count) is { } reason)
        {
            Fail(player, reason);
            return;
        }

        int made = recipe.Makes.Count * count;
        Charge(player, NeedsOf(recipe, count), (long)recipe.Cost * count);
        World.Feature<BodyLoot>().Hand(player, new(recipe.Makes.Item) { Count = made });
        World.Feature<Training>().Practise(player, recipe.Skill.Id, ExperienceEach * count);
        Complete(player, recipe.Makes.Item, made);
    }

    sealed record Station(string Type, WorldScene Scene, Vector3 Position, string Effect);
}
