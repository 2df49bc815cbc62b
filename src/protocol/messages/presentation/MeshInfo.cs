/*
 * Describes a mesh and, optionally, its submeshes with their materials and shadow flags. MeshInfo
 * reads and writes the current layout, while OldMeshInfo overrides only the reading. ModelInfo
 * messages choose between them by the instance they create.
 */
namespace Zuvan;

public class MeshInfo
{
    public string MeshFile { get; set; } = "";

    /// <summary>None when the whole mesh is shown as it is.</summary>
    public List<SubmeshInfo>? SubmeshList { get; set; }

    /// <summary>
    /// Stays at -1 when the old layout is read, as that carries no identifier.
    /// </summary>
    public int DisplayID { get; set; } = -1;

    public virtual void ParseMessage(ZuvanIncomingMessage reader)
    {
        MeshFile = reader.ReadString();
        // The list is created with the first entry, so a count of zero leaves it null. Constructor
        // arguments are evaluated before the initializer, which gives the wire order: submesh,
        // material, cast, receive.
        reader.ReadEach(() => (SubmeshList ??= []).Add(new SubmeshInfo(reader.ReadString(), reader.ReadString())
        {
            CastShadows = reader.ReadBool(),
            ReceiveShadows = reader.ReadBool(),
        }));
        DisplayID = reader.ReadInt32();
    }

    public void WriteMessage(ZuvanOutgoingMessage writer)
    {
        writer.Write(MeshFile);
        // Null is written as an empty list, so null and empty look the same to the receiver.
        writer.WriteList(SubmeshList ?? [], submesh =>
        {
            writer.Write(submesh.SubmeshName);
            writer.Write(submesh.MaterialName);
            writer.Write(submesh.CastShadows);
            writer.Write(submesh.ReceiveShadows);
        });
        writer.Write(DisplayID);
    }
}

/// <summary>The older layout, without shadow flags or a display identifier.</summary>
public sealed class OldMeshInfo : MeshInfo
{
    /// <summary>
    /// Submeshes read here keep the SubmeshInfo defaults, with both shadow flags true.
    /// </summary>
    public override void ParseMessage(ZuvanIncomingMessage reader)
    {
        MeshFile = reader.ReadString();
        reader.ReadEach(() => (SubmeshList ??= []).Add(new SubmeshInfo(reader.ReadString(), reader.ReadString())));
    }
}

public sealed class SubmeshInfo(string submeshName = "", string materialName = "")
{
    public string SubmeshName { get; set; } = submeshName;

    public string MaterialName { get; set; } = materialName;

    public bool CastShadows { get; set; } = true;

    public bool ReceiveShadows { get; set; } = true;

    /// <summary>
    /// Show and IsCollidable are in neither layout, so parsing leaves them true.
    /// </summary>
    public bool Show { get; set; } = true;

    public bool IsCollidable { get; set; } = true;
}
