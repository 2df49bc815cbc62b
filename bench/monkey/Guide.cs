using Vorlesk.StandIn;

namespace Vorlesk.Bench;

/// <summary>
/// Takes the hero to the people, stations and scenes that a random walk would never find, and keeps it in money and goods. It
/// does only what a server can.
/// </summary>
sealed class Guide(SampleWorld world, Hands hands, Journal journal, Coverage coverage, Random random)
{
    const float Nearness = 2;

    /// <summary>None outside the world, and while a scene loads.</summary>
    public Player? Hero => world.Players is [{ InScene: true } hero]
        && ClientAPI.GetPlayerObject() is { GameObject: not null }
        && Scenes.ActiveName == hero.Scene.Name
        && !Hands.IsLoading
            ? hero
            : null;

    /// <summary>
    /// The rolls are made in turn, so in the valley a journey comes in about 79/80 × 1/30 of the
    /// calls, and elsewhere in nearly a third. With no sights around, the last branch does nothing.
    /// </summary>
    public void ShowSomething()
    {
        if (Hero is not { } hero || hero.Is("playerShop"))
            return;
        Provide(hero);
        if (random.OneIn(80))
        {
            journal.Note("the server logs the hero out");
            hero.LogOut(toCharacterScreen: random.OneIn(2));
        }
        else if (random.OneIn(hero.Scene == WorldScene.Valley ? 30 : 3))
        {
            Travel(hero);
        }
        else if (coverage.Sights.Rarest(random.Picks(SightsAround(hero), 6), sight => sight.Name) is { } sight)
        {
            Visit(hero, sight);
        }
    }

    /// <summary>
    /// Empty without a hero, in which case typing it only clears the field.
    /// </summary>
    public string ReadCaptcha() => Hero is { } hero ? Captchas.CodeFor(hero) : "";

    /// <summary>
    /// Two separate rolls, so one call may give both, either or neither: 0 to 49,999 in money, and
    /// 1 to 3 of a random item.
    /// </summary>
    void Provide(Player hero)
    {
        if (random.OneIn(4))
            world.Feature<Purse>().Earn(hero, random.Next(50_000));
        if (random.OneIn(2))
            world.Feature<Bags>().Give(hero, random.Pick([.. world.Feature<ItemTable>().Rows]).Id, random.Next(1, 4));
    }

    void Travel(Player hero)
    {
        // Counts only when leaving the valley; from any other scene the way leads back there.
        WorldScene elsewhere = random.OneIn(3) ? WorldScene.Workshop : WorldScene.Hollow;
        WorldScene scene = hero.Scene == WorldScene.Valley ? elsewhere : WorldScene.Valley;
        journal.Note($"the server sends the hero to the {scene.Name}");
        hero.Travel(scene);
    }

    List<Sight> SightsAround(Player hero)
    {
        // Villagers have the most windows behind them, so they get more than their share.
        bool onlyVillagers = hero.Scene == WorldScene.Valley && random.OneIn(3);
        // An object that the client has not given a body yet turns into null, which OfType drops.
        IEnumerable<Sight> figures = world.Objects
            .Where(other => other != hero && other.Scene == hero.Scene)
            .Where(other => !onlyVillagers || (other is Creature && !other.Is(Stats.Attackable)))
            .Select(other => ClientAPI.GetObjectNode(other.Oid)?.GameObject is { } body
                ? new Sight(other.Name, body.Position + Vector3.Up)
                : null)
            .OfType<Sight>();
        if (onlyVillagers)
            return [.. figures];
        // World objects have a ZuvanNode at their root and are already among the figures, so they
        // are left out here.
        IEnumerable<Sight> things = Scenes.FindAll<Component>()
            .Where(thing => thing is IMouseHandler && thing.Owner.GetInChildren<Collider>() is not null)
            .Where(thing => thing.Owner.Root.Get<ZuvanNode>() is null)
            .Select(thing => new Sight(thing.Owner.Name, thing.Owner.GetInChildren<Collider>()!.Bounds.Center));
        Sight[] plots = hero.Scene == WorldScene.Valley ? [new("Plot", ValleyPlaces.WestPlot, Key.U)] : [];
        // One sight for each name, or a crowd of namesakes would fill most of the picks.
        return [.. figures.Concat(things).Concat(plots).GroupBy(sight => sight.Name).Select(alike => random.Pick([.. alike]))];
    }

    void Visit(Player hero, Sight sight)
    {
        if (Camera.Main is not { } camera)
            return;
        journal.Note($"the server stands the hero before {sight.Name}");

        // A little to the side, or the hero's own back would take the click.
        Vector3 ahead = camera.Owner.Forward.Flat.Normalized;
        // With ahead (0, 0, 1) and right (1, 0, 0), a sight at (10, 1, 10) gives (11, 1, 8). The
        // ray starts 2 above that and finds the ground up to 18 below it.
        Vector3 place = sight.Middle - ahead * Nearness + camera.Owner.Right;
        var downwards = new Ray(place + Vector3.Up * 2, Vector3.Down);
        bool found = Physics.CastRay(downwards, out CastHit ground, 20, LayerMask.Of(Layers.Default));
        hero.Place(found ? ground.Point : place);
        hands.WaitOutLoading();
        // The camera may have gone during the wait, and then only the key is left. The sight is
        // projected only now, because the move changes where it appears on screen.
        if (sight.Opener is { } key)
            hands.Press([key]);
        else if (camera.Alive && !random.OneIn(4))
            hands.Click(Vector2.Clamp(camera.WorldToScreen(sight.Middle).XY, Vector2.Zero, Screen.Size), sight.Name);
        else
            hands.Press([Key.E], seconds: 1);
        hands.Wait(0.3f);
    }

    /// <param name="Opener">The key to press there, in place of a click.</param>
    sealed record Sight(string Name, Vector3 Middle, Key? Opener = null);
}
