/*
 * Carries the skybox material as a single string, which is the whole body.
 */
namespace Zuvan;

public sealed class SkyboxMaterialMessage() : BaseWorldMessage(WorldMessageType.SkyboxMaterial)
{
    public string Material { get; set; } = "";

    public override void ParseMessage(ZuvanIncomingMessage reader) => Material = reader.ReadString();
}
