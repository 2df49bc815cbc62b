/*
 * Describes a light whose body varies with its kind. The base handles the light's object
 * identifier, then come the kind, the fields that all kinds share and those that only some have.
 * ParseMessage and WriteMessage test the kind in the same way and must change together.
 */
namespace Zuvan;

public sealed class NewLightMessage() : TargetMessage(WorldMessageType.NewLight)
{
    public string Name { get; set; } = "";

    public Color Diffuse { get; set; }

    public Color Specular { get; set; }

    public float AttenuationRange { get; set; }

    public float AttenuationConstant { get; set; }

    public float AttenuationLinear { get; set; }

    public float AttenuationQuadratic { get; set; }

    public Vector3 Location { get; set; }

    public Quaternion Orientation { get; set; }

    public float SpotlightInnerAngle { get; set; }

    public float SpotlightOuterAngle { get; set; }

    public float SpotlightFalloff { get; set; }

    public LightNodeType LightType { get; set; }

    public override void ParseMessage(ZuvanIncomingMessage reader)
    {
        base.ParseMessage(reader);
        // Checked before the rest is read, because the kind decides which fields follow. A value
        // of 3, for example, throws here.
        LightType = Checked((LightNodeType)reader.ReadInt32());
        Name = reader.ReadString();
        Diffuse = reader.ReadColor();
        Specular = reader.ReadColor();
        AttenuationRange = reader.ReadSingle();
        AttenuationConstant = reader.ReadSingle();
        AttenuationLinear = reader.ReadSingle();
        AttenuationQuadratic = reader.ReadSingle();
        // Fields that a kind lacks are absent from the wire, not sent as zeros. A point light has
        // only a location, a directional one only an orientation, and a spotlight both, plus three
        // more numbers.
        if (LightType != LightNodeType.Directional)
            Location = reader.ReadVector();
        if (LightType != LightNodeType.Point)
            Orientation = reader.ReadQuaternion();
        if (LightType != LightNodeType.Spotlight)
            return;
        SpotlightInnerAngle = reader.ReadSingle();
        SpotlightOuterAngle = reader.ReadSingle();
        SpotlightFalloff = reader.ReadSingle();
    }

    public override void WriteMessage(ZuvanOutgoingMessage writer)
    {
        base.WriteMessage(writer);
        // Checked on sending too, so an undefined kind throws instead of going out.
        writer.Write((int)Checked(LightType));
        writer.Write(Name);
        writer.Write(Diffuse);
        writer.Write(Specular);
        writer.Write(AttenuationRange);
        writer.Write(AttenuationConstant);
        writer.Write(AttenuationLinear);
        writer.Write(AttenuationQuadratic);
        if (LightType != LightNodeType.Directional)
            writer.Write(Location);
        if (LightType != LightNodeType.Point)
            writer.Write(Orientation);
        if (LightType != LightNodeType.Spotlight)
            return;
        writer.Write(SpotlightInnerAngle);
        writer.Write(SpotlightOuterAngle);
        writer.Write(SpotlightFalloff);
    }

    static LightNodeType Checked(LightNodeType type) =>
        Enum.IsDefined(type) ? type : throw new FormatException("Invalid light node type: " + (int)type);
}

/// <summary>
/// The numeric values go over the wire, from 0 for Point to 2 for Spotlight, so reordering the
/// members would change the format.
/// </summary>
public enum LightNodeType
{
    Point,
    Directional,
    Spotlight,
}
