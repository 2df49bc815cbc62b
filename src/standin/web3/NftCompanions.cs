/*
 * Turns the companion table into quick abilities and, on "/ability2", brings out the mount or pet
 * that goes with the ability. NftGear raises Reporting while it describes a player with a wallet,
 * and the handler here adds one held-or-not property per collection. Call later reads that same
 * property, so a player without a wallet is refused.
 */
namespace Vorlesk.StandIn;

/// <summary>The mounts and pets that come with NFTs. Every linked wallet holds two mounts and a pet.</summary>
public sealed class NftCompanions : Feature
{
    /// <summary>In the order of the client's fold-out.</summary>
    static readonly Companion[] companions =
    [
        new(45, "Snow Wolf", "SNOWPAW-1d7e40", IsMount: false, IsHeld: true),
        new(46, "Ember Wolf", "EMBERPAW-8b25f3", IsMount: false),
        new(40, "Frost Courser", "COURSERS-5e90ac-01", IsHeld: true),
        new(42, "Night Courser", "COURSERS-5e90ac-02", IsHeld: true),
        new(41, "Sun Courser", "COURSERS-5e90ac-03"),
        new(176, "Ember Courser", "COURSERS-5e90ac-04"),
        new(44, "Storm Charger", "STORMS-c7413b"),
        new(43, "Moss Charger", "MOSSES-62fa18"),
    ];

    /// <summary>
    /// Static initialisers run in textual order, so this must stay below the table it reads.
    /// </summary>
    public static IReadOnlyList<string> Collections { get; } = [.. companions.Select(companion => companion.Collection)];

    protected internal override void SetUp()
    {
        Define(companions.Select(companion =>
            new AbilityRow(companion.Ability, companion.Name, $"Calls your {companion.Name}.")
            {
                Icon = DefinitionIcon.Shipped($"Icons/{companion.Key}"),
                TargetSide = "Self",
                Deed = Deed.Item,
                Cooldown = 3,
                IsQuick = true,
            }));
        World.Feature<NftGear>().Reporting.Add(report =>
        {
            foreach (Companion companion in companions)
                report.Properties[companion.Collection] = companion.IsHeld;
        });
        OnCommand("/ability2", Call);
    }

    void Call(Player player, Command command)
    {
        // The ability number is compared as text, so "45" finds the Snow Wolf, while "045" or an
        // empty text finds nothing and gets no reply.
        if (Array.Find(companions, each => $"{each.Ability}" == command.Text) is not { } companion)
            return;
        // Ownership comes first, so that a refused player does not start the cooldown through Use.
        if (!player.Properties.Bool(companion.Collection, false))
            player.Refuse("Your wallet does not hold that NFT");
        else if (World.Feature<Casting>().Use(player, companion.Ability))
            Bring(player, companion);
    }

    void Bring(Player player, Companion companion)
    {
        if (companion.IsMount)
            World.Feature<Mounts>().Toggle(player, $"Assets/Resources/Mounts/{companion.Key}.prefab");
        else
            World.Feature<Pets>().Summon(player, companion.Name, $"Creatures/{companion.Key}");
    }

    sealed record Companion(int Ability, string Name, string Collection, bool IsMount = true, bool IsHeld = false)
    {
        /// <summary>
        /// Names the icon, prefab and creature assets alike: "Snow Wolf" gives "SnowWolf", so
        /// renaming a companion also changes the paths it loads from.
        /// </summary>
        public string Key => Name.Replace(" ", "");
    }
}
