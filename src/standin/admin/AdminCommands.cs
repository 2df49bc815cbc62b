/*
 * Registers the administrator's chat commands and carries them out through the features that own
 * the state concerned. Each handler is a chain of conditions that returns true only when the input
 * fits and the deed is done, so a failed check stops the chain before anything is changed. Done
 * and Told let actions without a result take part in such chains. Commands that move a player end
 * in Bring, while make-believe travellers are moved by Invite.
 */
namespace Vorlesk.StandIn;

/// <summary>The administrator's commands: going places, gaining things, and setting the time and the weather.</summary>
public sealed class AdminCommands : AdminFeature
{
    /// <summary>
    /// LastYear also keeps years to the four digits that SetTime's format expects.
    /// </summary>
    const int MostAtOnce = 1_000_000, MostItems = 1000, LastYear = 9000;
    const float VisitSeconds = 20;

    /// <summary>Where one stands who joins another.</summary>
    static readonly Vector3 beside = new(1.2f, 0, 1.2f);

    /// <summary>
    /// Looked up without regard to case, and before the scenes' own ids and names, so an entry here
    /// wins over a scene of the same name.
    /// </summary>
    static readonly Dictionary<string, (WorldScene Scene, Vector3 Position)> locations = new(StringComparer.OrdinalIgnoreCase)
    {
        ["Thornwick"] = (WorldScene.Valley, WorldScene.Valley.Arrival),
        ["Market Green"] = (WorldScene.Valley, ValleyPlaces.MarketGreen),

        // Between the plots, where nobody can have built.
        ["Settlers' Field"] = (WorldScene.Valley, (ValleyPlaces.WestPlot + ValleyPlaces.EastPlot) / 2),
        ["Pine Hollow"] = (WorldScene.Hollow, WorldScene.Hollow.Arrival),
    };

    protected internal override void SetUp()
    {
        OnAdminCommand("/gotoplayer NAME, of someone who is online", GoToPlayer);
        OnAdminCommand("/summon NAME, of someone who is online", Summon);
        OnAdminCommand("/ci NAME, of a location or an instance", ChangeInstance);
        OnAdminCommand("/gotopos X Y Z, of a place inside the world", GoToPosition);
        // The list pattern wants exactly one number, from 1 to MostAtOnce. With none, two or a 0
        // it fails, and no experience is awarded.
        OnAdminCommand("/getExp AMOUNT", (player, command) =>
            command.Numbers is [> 0 and <= MostAtOnce and var amount]
            && Done(() => World.Feature<Progression>().Award(player, amount))
            && Told(player, $"You receive {amount} experience."));
        OnAdminCommand($"/setLevel LEVEL, from 1 to {Progression.HighestLevel}", (player, command) =>
            command.Numbers is [> 0 and <= Progression.HighestLevel and var level]
            && Done(() => World.Feature<Progression>().SetLevel(player, level))
            && Told(player, $"You are now level {level}."));
        // The item is looked up before anything is given, and the message follows only if
        // Bags.Give succeeds.
        OnAdminCommand("/gi ITEM COUNT, with room in the bags", (player, command) =>
            command.Numbers is [var item, > 0 and <= MostItems and var count]
            && World.Feature<ItemTable>().Find(item) is { } row && Bags.Give(player, item, count)
            && Told(player, $"You receive {row.Name} x{count}."));
        OnAdminCommand("/getCurrency CURRENCY AMOUNT", GiveCurrency);
        // The message reads the level back after Bestow, so it tells the level reached and not the
        // number of levels asked for.
        OnAdminCommand("/getSkillCurrent SKILL LEVELS", (player, command) =>
            command.Numbers is [var id, > 0 and var levels] && World.Feature<SkillTable>().Find(id) is { } skill
            && Done(() => World.Feature<Training>().Bestow(player, skill, levels))
            && Told(player, $"Your {skill.Name} is now level {Training.LevelIn(player, id)}."));
        OnAdminCommand("/setWeatherProfile PROFILE", (_, command) =>
            command.Numbers is [> 0 and var profile] && profile <= WorldClock.ProfileCount
            && Done(() => World.Feature<WorldClock>().Profile = profile));
        OnAdminCommand("/setWorldTime YEAR MONTH DAY HOUR MINUTE", SetTime);
        OnAdminCommand("/gm 1, or 0", (player, command) =>
            command.Numbers is [(0 or 1) and var on] && Done(() => player.Set(Rights.GameMaster, on == 1)));
        OnAdminExtension("weather.GET_WEATHER_PROFILE", (player, _) => WorldClock.SendProfiles(player));
    }

    /// <summary>
    /// Turns an action into a true condition, so that it can stand in a chain of &amp;&amp; and run
    /// only if everything before it held.
    /// </summary>
    static bool Done(Action deed)
    {
        deed();
        return true;
    }

    static bool Told(Player player, string text) => Done(() => Talk.Inform(player, text));

    /// <summary>
    /// Travel is for a change of scene; within the same scene the player is only placed elsewhere.
    /// </summary>
    static bool Bring(Player player, WorldScene scene, Vector3 position)
    {
        if (player.Scene == scene)
            player.Place(position);
        else
            player.Travel(scene, position);
        return true;
    }

    static bool ChangeInstance(Player player, Command command)
    {
        string name = command.Text.Trim();
        if (locations.TryGetValue(name, out var location))
            return Bring(player, location.Scene, location.Position);
        // The id is compared as text, so "01" does not find scene 1.
        bool IsMeant(WorldScene scene) => name == $"{scene.Id}" || name.Equals(scene.Name, StringComparison.OrdinalIgnoreCase);
        return WorldScene.All.FirstOrDefault(IsMeant) is { } meant && Bring(player, meant, meant.Arrival);
    }

    static bool GoToPosition(Player player, Command command)
    {
        float[] at = command.Decimals;
        // The length must be checked first, because the Vector3 constructor throws when given
        // fewer than three numbers. Contains then keeps the player inside the present scene.
        return at.Length == 3 && player.Scene.Contains(new(at)) && Bring(player, player.Scene, new(at));
    }

    WorldObject? PersonIn(Command command) => World.Feature<Talk>().PersonNamed(command.Text.Trim());

    /// <summary>
    /// The offset is subtracted here but added in Summon, so the player arrives 1.2 short of the
    /// other on both X and Z.
    /// </summary>
    bool GoToPlayer(Player player, Command command) =>
        PersonIn(command) is { } person && Bring(player, person.Scene, person.Position - beside);

    /// <summary>
    /// A player is moved for good and a traveller only for a visit; when nobody has that name, the
    /// null falls to the last case and the command fails.
    /// </summary>
    bool Summon(Player player, Command command) => PersonIn(command) switch
    {
        Player other => Bring(other, player.Scene, player.Position + beside),
        Traveller guest => Done(() => Invite(guest, player)),
        _ => false,
    };

    /// <summary>Whoever is taken out of the valley returns there after the visit.</summary>
    void Invite(Traveller guest, Player host)
    {
        guest.Visit(host.Scene, host.Position + beside, VisitSeconds);
        // Runs at 19 seconds, one before the visit would end, while the guest is still where it
        // was invited. The scene is checked then and not at the start, so a guest already back in
        // the valley is left alone.
        World.After(VisitSeconds - 1, () =>
        {
            if (guest.Scene != WorldScene.Valley)
                guest.Visit(WorldScene.Valley, WorldScene.Valley.Arrival);
        });
    }

    bool GiveCurrency(Player player, Command command)
    {
        // Find comes before InBase, so an unknown currency ends the command before any conversion.
        if (command.Numbers is not [var id, > 0 and <= MostAtOnce and var amount] || Currencies.Find(id) is not { } row)
            return false;
        (int currency, long inBase) = Currencies.InBase(id, amount);
        // The purse is credited in the base currency, while the message names the currency and
        // amount that were typed.
        Purse.Earn(player, inBase, currency);
        return Told(player, $"You receive {row.Name} x{amount}.");
    }

    /// <summary>
    /// Only the year is checked here; TryParseExact rejects impossible dates and times, such as 30
    /// February or hour 24. The year is padded because "yyyy" wants four digits: year 5 becomes
    /// 0005.
    /// </summary>
    bool SetTime(Player player, Command command) =>
        command.Numbers is [> 0 and <= LastYear and var year, var month, var day, var hour, var minute]
        && DateTime.TryParseExact($"{year:0000} {month} {day} {hour} {minute}", "yyyy M d H m", null, default, out DateTime time)
        && Done(() => World.Feature<WorldClock>().Time = time);
}
