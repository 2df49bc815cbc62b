/*
 * Describes the playable races as a flat list for the client. Answer replaces the base's way of
 * answering: it ignores the request, makes one entry for each pair of race and class, and repeats
 * the race's data in each. Genders are nested in their entry by a second index.
 */
namespace Vorlesk.StandIn;

public sealed record RaceRow(int Id, string Name, string Description, ClassRow[] Classes) : Definition(Id);

public sealed record ClassRow(int Id, string Name, string Description, GenderRow[] Genders) : Definition(Id);

/// <summary>The model is the path of one of the client's templates.</summary>
public sealed record GenderRow(int Id, string Name, string Model) : Definition(Id);

/// <summary>Every answer holds every race, an entry for each of its classes, since the client starts its list afresh.</summary>
public sealed partial class RaceTable() : DefinitionTable<RaceRow>("Race", Shipped())
{
    /// <summary>
    /// Counts entries, not races, to match Answer: 4 races of 5 classes make 20.
    /// </summary>
    protected override int Count => Rows.Sum(race => race.Classes.Length);

    protected override Props Describe(RaceRow race) => new() { ["name"] = race.Name };

    protected override Props Answer(Props request) => new Props().SetList(
        "num", Rows.SelectMany(race => race.Classes, (race, calling) => (race, calling)), (answer, i, entry) =>
        {
            (RaceRow race, ClassRow calling) = entry;
            Write(answer, "race", $"{i}", race, race.Name, ("Desc", race.Description));
            Write(answer, "class", $"{i}", calling, calling.Name, ("Desc", calling.Description));
            // Gender 1 of entry 0 gets the index "0_1", so its model is under "genPrefab0_1".
            answer.SetList($"gennum{i}", calling.Genders, (_, j, gender) =>
                Write(answer, "gen", $"{i}_{j}", gender, gender.Name, ("Prefab", gender.Model)));
        });

    /// <summary>
    /// Writes the parts that the three levels share; only the key and text of the detail differ
    /// between them.
    /// </summary>
    static void Write(Props answer, string level, string index, Definition row, string name, (string Key, string Text) detail)
    {
        answer[$"{level}Id{index}"] = row.Id;
        answer[$"{level}Name{index}"] = name;
        answer[$"{level}{detail.Key}{index}"] = detail.Text;
        answer[$"{level}IconP{index}"] = row.Icon.Path;
        answer[$"{level}Icon{index}"] = row.Icon.Image;
    }
}
