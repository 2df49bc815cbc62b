namespace Vorlesk.StandIn;

/// <summary>
/// Who a character is. Its race and class are numbers on its object in the world, and names in a creation request and in its
/// entry on the character screen.
/// </summary>
public sealed class Identities : Feature
{
    const string Playtime = "playtime";

    /// <summary>Early, because what a character starts with depends on its class.</summary>
    public override int Order => -100;

    protected internal override void SetUp() => World.Every(60, () => World.Players.ForEach(player =>
        player.Character.Properties[Playtime] = player.Character.Properties.Int(Playtime, 0) + 1));

    protected internal override void OnCharacterCreated(Character character, Props request)
    {
        RaceRow race = RaceWhere(row => row.Name == request.String("race", null));
        ClassRow calling = race.Classes.FirstOrDefault(row => row.Name == request.String("aspect", null), race.Classes[0]);
        GenderRow gender = calling.Genders.FirstOrDefault(row => row.Name == request.String("gender", null), calling.Genders[^1]);
        character.Properties.SetAll(new Props
        {
            ["race"] = race.Id,
            ["aspect"] = calling.Id,
            ["gender"] = gender.Name,
            ["genderId"] = gender.Id,
            ["empire"] = request.Bool("empire", true),
        });
    }

    protected internal override void OnDescribe(Character character, Props entry)
    {
        RaceRow race = RaceWhere(row => row.Id == character.Properties.Int("race", 0));
        ClassRow calling = race.Classes.FirstOrDefault(row => row.Id == character.Properties.Int("aspect", 0), race.Classes[0]);
        entry["race"] = race.Name;
        entry["raceId"] = race.Id;
        entry["aspect"] = calling.Name;
        entry["aspectId"] = calling.Id;
    }

    RaceRow RaceWhere(Func<RaceRow, bool> matches)
    {
        IEnumerable<RaceRow> races = World.Feature<RaceTable>().Rows;
        return races.FirstOrDefault(matches) ?? races.First();
    }
}
