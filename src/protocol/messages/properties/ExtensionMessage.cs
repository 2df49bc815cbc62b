/*
 * Puts a flag byte and an optional target in front of the property map inherited from
 * ObjectPropertyMessage. The flags have to come first, because they tell the reader whether a
 * target is present.
 */
namespace Zuvan;

/// <summary>The general request and answer: a dictionary whose <see cref="SubtypeKey"/> says what it is about.</summary>
public sealed class ExtensionMessage(OID? targetOid, bool clientTargeted) : ObjectPropertyMessage(WorldMessageType.Extension)
{
    public const string SubtypeKey = "ext_msg_subtype";

    /// <summary>
    /// Separate bits of the leading byte, so they combine: 3 means a target is present and the
    /// message is client-targeted.
    /// </summary>
    const int HasTargetFlag = 1;
    const int ClientTargetedFlag = 2;

    /// <summary>
    /// The null selects the OID? constructor, since a long cannot hold it.
    /// </summary>
    public ExtensionMessage()
        : this(null, false)
    {
    }

    public ExtensionMessage(long targetOid, bool clientTargeted)
        : this(OID.fromLong(targetOid), clientTargeted)
    {
    }

    public OID? TargetOid { get; set; } = targetOid;

    public bool ClientTargeted { get; set; } = clientTargeted;

    public override void ParseMessage(ZuvanIncomingMessage reader)
    {
        byte flags = reader.ReadByte();
        // Without the bit, no identifier is in the body, and any earlier target is dropped.
        TargetOid = (flags & HasTargetFlag) != 0 ? reader.ReadOID() : null;
        ClientTargeted = (flags & ClientTargetedFlag) != 0;
        base.ParseMessage(reader);
    }

    public override void WriteMessage(ZuvanOutgoingMessage writer)
    {
        // The bit is derived from TargetOid itself, so the flag and the identifier written below
        // cannot disagree.
        writer.Write((byte)((TargetOid is null ? 0 : HasTargetFlag) | (ClientTargeted ? ClientTargetedFlag : 0)));
        if (TargetOid is not null)
            writer.Write(TargetOid);
        base.WriteMessage(writer);
    }
}
