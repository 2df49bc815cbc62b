/*
 * Carries the meshes that make up a model and a flag for loading them at once. The mesh list is
 * built through ReadMesh, which a derived message can reuse with another kind of mesh.
 */
namespace Zuvan;

public class ModelInfoMessage : BaseWorldMessage
{
    public ModelInfoMessage()
        : this(WorldMessageType.ModelInfo)
    {
    }

    /// <summary>
    /// Lets a derived message reuse this body under its own message type.
    /// </summary>
    protected ModelInfoMessage(WorldMessageType messageType)
        : base(messageType)
    {
    }

    public List<MeshInfo> ModelInfo { get; private set; } = [];

    public bool ForceInstantLoad { get; private set; }

    public override void ParseMessage(ZuvanIncomingMessage reader)
    {
        // Replaces the list, so meshes from an earlier parse do not remain.
        ModelInfo = reader.ReadList(() => ReadMesh(new MeshInfo(), reader));
        ForceInstantLoad = reader.ReadBool();
    }

    public override void WriteMessage(ZuvanOutgoingMessage writer)
    {
        writer.WriteList(ModelInfo, mesh => mesh.WriteMessage(writer));
        writer.Write(ForceInstantLoad);
    }

    /// <summary>
    /// The caller picks the layout by the instance it passes, since ParseMessage is virtual.
    /// Returning the mesh lets the call serve as a list-reading expression.
    /// </summary>
    protected static MeshInfo ReadMesh(MeshInfo mesh, ZuvanIncomingMessage reader)
    {
        mesh.ParseMessage(reader);
        return mesh;
    }
}
