/*
 * Reads an on/off flag and then a sound name, and the name is read even when the flag is false.
 */
namespace Zuvan;

public sealed class AmbientSoundMessage() : BaseWorldMessage(WorldMessageType.AmbientSound)
{
    public bool Active { get; set; }

    public string Sound { get; set; } = "";

    public override void ParseMessage(ZuvanIncomingMessage reader)
    {
        Active = reader.ReadBool();
        Sound = reader.ReadString();
    }
}
