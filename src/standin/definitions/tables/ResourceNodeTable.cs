namespace Vorlesk.StandIn;

/// <summary>The settings are numbered from 0.</summary>
public sealed record ResourceNodeRow(int Id, params (DefinitionIcon Cursor, DefinitionIcon Selected)[] Settings) : Definition(Id);

/// <summary>Its answers have an entry for each setting of a profile, images included, and name no removals.</summary>
public sealed class ResourceNodeTable() : DefinitionTable<ResourceNodeRow>("ResourceNode", Deposits.Profiles)
{
    protected override Props Describe(ResourceNodeRow profile) => new Props().SetList(
        "settings", "icons", profile.Settings.Select(icons => icons.Cursor.Drawing + icons.Selected.Drawing));

    protected override Props Answer(Props request)
    {
        Dictionary<int, long> held = HeldDates(request);
        return WithSettings(Rows.Where(profile => held.GetValueOrDefault(profile.Id) != DateOf(profile)));
    }

    // Each entry is a profile and a setting, joined by "|".
    protected override Props AnswerIcons(Props request) =>
        WithSettings(Rows.Where(profile => $";{request.String("objs")}".Contains($";{profile.Id}|")));

    Props WithSettings(IEnumerable<ResourceNodeRow> profiles) => Frame(
        profiles.SelectMany(profile => profile.Settings.Select((icons, setting) => new Props
        {
            ["pid"] = profile.Id,
            ["set"] = setting,
            ["date"] = DateOf(profile),
            ["iconc"] = icons.Cursor.Path,
            ["iconc2"] = icons.Cursor.Image,
            ["icons"] = icons.Selected.Path,
            ["icons2"] = icons.Selected.Image,
        })),
        prefix: "p");
}
