/*
 * Turns the server's two forms of an object on a claim, a keyed message and a semicolon-separated
 * record of a bulk message, into one immutable value. Read takes the first and Parse the second,
 * and both put what changes during building and damage into a ClaimObjectCondition.
 * ClaimObject.Become applies the whole to a fresh model, while Refresh takes only attackable,
 * repairable and the condition. A condition notes the game time as it is made, and the progress
 * bar counts on from there.
 */
namespace Zuvan;

/// <summary>The server's description of one object on a claim. Its <c>loc</c> is from the claim's.</summary>
public readonly record struct ClaimObjectData(
    int objectID, int templateID, int claimID, string prefabName, Vector3 loc, Quaternion orient, ClaimObjectCondition condition)
{
    /// <summary>
    /// One more than 21, the highest index that Parse reads. A longer record is accepted, and its
    /// extra fields are ignored.
    /// </summary>
    const int FieldsInRecord = 22;

    /// <summary>
    /// Parse fills it from the record; after Read it keeps its default.
    /// </summary>
    public string state { get; init; } = "";

    public bool complete { get; init; }

    public bool finalStage { get; init; }

    public bool attackable { get; init; }

    public bool repairable { get; init; }

    public static ClaimObjectData Read(Props props) => new(
        props.Int("id"), props.Int("templateID"), props.Int("claimID"), props.String("gameObject"),
        props.Place("loc"), props.Get<Quaternion>("orient"), ClaimObjectCondition.Read(props))
    {
        complete = props.Bool("complete"),
        finalStage = props.Bool("fstage"),
        attackable = props.Bool("attackable"),
        repairable = props.Bool("repairable"),
    };

    /// <summary>One record of a bulk message. Its kind of interaction, its lock and its running flag drive nothing.</summary>
    public static ClaimObjectData Parse(string record, int claimID)
    {
        string[] fields = record.Split(';');
        if (fields.Length < FieldsInRecord)
            throw new FormatException($"The record \"{record}\" has fewer than {FieldsInRecord} fields.");
        // A place whose squared length overflows is refused too: a coordinate of 1e20 squares to
        // 1e40, more than a float holds.
        Vector3 loc = Places.Checked(new(Numbers(fields[3], count: 3, "Loc")), "loc");
        Quaternion orient = new Vector4(Numbers(fields[4], count: 4, "Rot")).AsQuaternion();
        // Fields 18 and 21 are added as whole milliseconds, as Read adds dTime and cTime: 2000 and
        // 500 give 2500. A number or flag that does not parse throws, so no half-read object is
        // returned.
        var condition = new ClaimObjectCondition
        {
            health = int.Parse(fields[6]),
            maxHealth = int.Parse(fields[7]),
            damage = fields[14],
            solo = bool.Parse(fields[15]),
            status = fields[16],
            totalBuildTime = long.Parse(fields[17]),
            currentBuildTime = long.Parse(fields[18]) + long.Parse(fields[21]),
            timeSpeed = double.Parse(fields[19]),
        };
        return new(int.Parse(fields[0]), int.Parse(fields[1]), claimID, fields[2], loc, orient, condition)
        {
            state = fields[5],
            complete = bool.Parse(fields[8]),
            attackable = bool.Parse(fields[12]),
            repairable = bool.Parse(fields[13]),
        };
    }

    static float[] Numbers(string field, int count, string what)
    {
        string[] parts = field.Split(',');
        // Logged before the count is checked, so that the log also shows a field that is then
        // refused.
        ZuvanLogger.LogDebugMessage($"ClaimObjectBulkMessage {what}=>{string.Join('|', parts)}< string={field}");
        return parts.Length >= count
            ? Array.ConvertAll(parts, float.Parse)
            : throw new FormatException($"\"{field}\" has fewer than {count} numbers.");
    }
}

/// <summary>What changes on an object as it is built, damaged and repaired.</summary>
public readonly record struct ClaimObjectCondition()
{
    public int health { get; init; }

    public int maxHealth { get; init; }

    /// <summary>The path of the model that shows the damage; empty for none.</summary>
    public string damage { get; init; } = "";

    public bool solo { get; init; }

    public string status { get; init; } = "";

    /// <summary>In milliseconds.</summary>
    public float currentBuildTime { get; init; }

    /// <inheritdoc cref="currentBuildTime"/>
    public float totalBuildTime { get; init; }

    /// <summary>
    /// Seconds of work done in one second of game time; at 0 the work stands still.
    /// </summary>
    public double timeSpeed { get; init; }

    /// <summary>The game time at which it was told.</summary>
    public float lastBuildTimeUpdate { get; } = Clock.Now;

    public static ClaimObjectCondition Read(Props props) => new()
    {
        health = props.Int("health"),
        maxHealth = props.Int("maxHealth"),
        damage = props.String("damage"),
        solo = props.Bool("solo"),
        status = props.String("status"),
        currentBuildTime = props.Long("dTime") + props.Long("cTime"),
        totalBuildTime = props.Long("tTime"),
        timeSpeed = props.Get<double>("sTime"),
    };
}
