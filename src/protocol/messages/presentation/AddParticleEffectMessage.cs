/*
 * Describes a particle effect to attach to a target. The fixed fields come first, and the flag
 * byte that ends them decides whether a colour follows.
 */
namespace Zuvan;

public sealed class AddParticleEffectMessage() : TargetMessage(WorldMessageType.AddParticleEffect)
{
    public string SlotName { get; set; } = "";

    public string EffectName { get; set; } = "";

    public Quaternion Orientation { get; set; } = Quaternion.Identity;

    public float VelocityMultiplier { get; set; } = 1;

    public float ParticleSizeMultiplier { get; set; } = 1;

    public byte ParticleBooleans { get; set; }

    /// <summary>
    /// Assigning any colour, even the default one, also raises HasColor, so the flag byte agrees
    /// with the property.
    /// </summary>
    public Color Color
    {
        get;
        set
        {
            field = value;
            SetFlag(Flags.HasColor, true);
        }
    }

    public override void ParseMessage(ZuvanIncomingMessage reader)
    {
        base.ParseMessage(reader);
        SlotName = reader.ReadString();
        EffectName = reader.ReadString();
        Orientation = reader.ReadQuaternion();
        VelocityMultiplier = reader.ReadSingle();
        ParticleSizeMultiplier = reader.ReadSingle();
        ParticleBooleans = reader.ReadByte();
        // The flag byte must be read first. A value of 5 (LocalSpace and HasColor) means a colour
        // follows; with 1 nothing more is read and Color stays as it was.
        if (GetFlag(Flags.HasColor))
            Color = reader.ReadColor();
    }

    public bool GetFlag(Flags flag) => ((Flags)ParticleBooleans & flag) != 0;

    /// <summary>
    /// Changes only the bits in flag. Clearing HasColor from 5 gives 5 &amp; ~4 = 1, so LocalSpace
    /// survives.
    /// </summary>
    public void SetFlag(Flags flag, bool value) =>
        ParticleBooleans = (byte)(value ? (Flags)ParticleBooleans | flag : (Flags)ParticleBooleans & ~flag);

    [Flags]
    public enum Flags : byte
    {
        LocalSpace = 1,
        WorldOrientation = 2,
        HasColor = 4,
    }
}
