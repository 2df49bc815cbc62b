/*
 * Registers a factory for each combination of race, physique and calling, plus a fallback and two
 * sentinels, under string keys. AddResources hands over lambdas rather than finished models, and
 * Player does the building when one of them runs. KeyOf makes both the resource key and the key of
 * the portrait, so the two agree.
 */
namespace Vorlesk.Content;

/// <summary>The models that players wear: one for each race, gender and class.</summary>
public static class PlayerTemplates
{
    /// <summary>Shown for a model that the game does not have.</summary>
    public const string FallbackKey = "ExampleCharacter";

    public const string SentinelKey = "Characters/Sentinel", CaptainKey = "Characters/SentinelCaptain";

    /// <summary>
    /// The enum names become part of the key, as in Characters/Beast_Female_Shaman, so renaming a
    /// member of Race, Physique or Calling also renames its resources.
    /// </summary>
    public static string KeyOf(Race race, Physique physique, Calling calling) => $"Characters/{race}_{physique}_{calling}";

    public static void AddResources()
    {
        foreach (Race race in Enum.GetValues<Race>())
        {
            foreach (Physique physique in Enum.GetValues<Physique>())
            {
                // A foreach variable is new in each round, so every lambda keeps its own race,
                // physique and calling.
                foreach (Calling calling in Enum.GetValues<Calling>())
                    Resources.Add(KeyOf(race, physique, calling), () => Player(race, physique, calling));
            }
        }

        Resources.Add(FallbackKey, () => Player(Race.Human, Physique.Male, Calling.Hunter));
        // The sentinels bypass Player, so no race data, class data or loot trigger is added here;
        // they carry the NPC tag instead.
        Resources.Add(SentinelKey, () => Sentinel.Figure().Enliven(Breed.Person).Tagged(DistanceChecker.NpcTag));
        Resources.Add(CaptainKey, () => Sentinel.Captain().Enliven(Breed.Person).Tagged(DistanceChecker.NpcTag));
    }

    static SceneObject Player(Race race, Physique physique, Calling calling) =>
        ModularFigure.Build($"{race} {calling}", race, PlayerLooks.Of(race, physique, calling))
            .Portrayed(Portraits.Of(KeyOf(race, physique, calling), PlayerLooks.Of(race, physique, calling)))
            .With<ZuvanRaceData>(data => data.raceName = race.ToString())
            .With<AutoLootTrigger>()
            .With<ZuvanClassData>(data => data.className = calling.ToString())
            .Enliven(Breed.Person with { Height = Breed.Person.Height * PlayerLooks.Stature(race, physique).Y });
}
