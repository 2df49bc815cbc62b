/*
 * Describes a kind of mob and carries it between the server's rows and the editors. Read builds
 * one from a row of a message, the copy constructor gives an editor a second record to change, and
 * ToMessage turns a record into the properties to be sent. The two directions use different key
 * names, so a new field needs its own entry in each.
 */
namespace Zuvan;

/// <summary>A kind of mob that a spawn can bring forth.</summary>
public sealed class MobTemplate()
{
    public int ID = -1;
    public string name = "", subtitle = "", species = "", subspecies = "", displayType = "", gender = "Female";
    public List<string> displays = [];
    public float scale = 1;
    public int level = 1;
    public bool attackable = true;
    public int mobType, faction = -1;

    /// <summary>The copy shares the list of displays.</summary>
    public MobTemplate(MobTemplate other)
        : this()
    {
        // The copy keeps the ID and so still names the same template. A field that is added to the
        // class must be copied here too, or the copy falls back to its initial value.
        ID = other.ID;
        name = other.name;
        subtitle = other.subtitle;
        species = other.species;
        subspecies = other.subspecies;
        displayType = other.displayType;
        gender = other.gender;
        displays = other.displays;
        scale = other.scale;
        level = other.level;
        attackable = other.attackable;
        mobType = other.mobType;
        faction = other.faction;
    }

    /// <summary>
    /// The row gives no displayType or gender, so these keep their initial values, "" and "Female",
    /// after reading.
    /// </summary>
    internal static MobTemplate Read(MessageRow row) => new()
    {
        name = row.String("Name"),
        ID = row.Int("ID"),
        subtitle = row.String("SubTitle"),
        species = row.String("Species"),
        subspecies = row.String("Subspecies"),
        level = row.Int("Level"),
        attackable = row.Bool("Attackable"),
        faction = row.Int("Faction"),
        mobType = row.Int("MobType"),
        scale = row.Float("Scale"),
        displays = row.List<string>("NumDisplays", "Display"),
    };

    /// <summary>
    /// Some fields go under other names than their own: ID as templateID, displayType as
    /// appearanceType. The equipment and loot counts are 0, as a template here holds neither.
    /// </summary>
    internal Props ToMessage() => new Props
    {
        ["playerOid"] = ClientAPI.GetPlayerOid(),
        ["templateID"] = ID,
        ["name"] = name,
        ["subtitle"] = subtitle,
        ["species"] = species,
        ["subspecies"] = subspecies,
        ["gender"] = gender,
        ["appearanceType"] = displayType,
        ["scale"] = scale,
        ["level"] = level,
        ["attackable"] = attackable,
        ["mobType"] = mobType,
        ["faction"] = faction,
        ["equipCount"] = 0,
        ["lootTableCount"] = 0,
    }.SetList("displayCount", "display", displays);
}
