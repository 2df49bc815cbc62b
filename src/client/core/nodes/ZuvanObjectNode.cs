using System.Diagnostics.CodeAnalysis;

namespace Zuvan;

/// <summary>
/// The client's record of one object in the world. It shows as an empty placeholder until its real object is made.
/// </summary>
[Shared]
public partial class ZuvanObjectNode
{
    SceneObject gameObject;
    SceneObject? parent;

    public ZuvanObjectNode(long oid, string name, ObjectNodeType objType, ZuvanWorldManager worldManager)
    {
        Oid = oid;
        ObjectType = objType;
        WorldManager = worldManager;
        gameObject = SceneObject.Create(name);
    }

    public long Oid { get; }

    public ObjectNodeType ObjectType { get; }

    public ZuvanWorldManager WorldManager { get; }

    public string Name => GameObject?.Name ?? "";

    public bool Targetable { get; set; }

    public bool FollowTerrain { get; set; }

    /// <summary>The placeholder has given way to the real object.</summary>
    public bool CreatedGo { get; internal set; }

    /// <summary>None once it is destroyed. Setting it destroys the previous one, and binds the new one to this node.</summary>
    [DisallowNull]
    public SceneObject? GameObject
    {
        get => gameObject.OrNone;
        set
        {
            if (gameObject != value)
                gameObject.Destroy();
            gameObject = value;
            Bind(value);
        }
    }

    /// <summary>
    /// A mount that carries the node, and whose pose is the node's. Attaching the object to it is the caller's work.
    /// </summary>
    public virtual SceneObject? Parent
    {
        get => parent.OrNone;
        set
        {
            if (GameObject is { } body)
            {
                if (value is not null)
                {
                    body.LocalPosition = Vector3.Zero;
                    body.LocalRotation = Quaternion.Identity;
                }
                else if (Parent is { } carrier)
                {
                    body.LocalPosition = carrier.Position;
                    body.LocalRotation = carrier.Rotation;
                }
            }

            parent = value;
        }
    }

    public ZuvanMobController? MobController
    {
        get => field.OrNone;
        set
        {
            field = value;
            value?.isPlayer = Oid == WorldManager.PlayerId;
        }
    }

    /// <summary>The object whose pose is the node's: the parent if there is one.</summary>
    public SceneObject? GetControllingTransform() => Parent ?? GameObject;

    public override string ToString() => $"{GetType().Name} {Oid} \"{Name}\"";

    protected virtual void Bind(SceneObject body)
    {
        body.Get<ZuvanNode>()?.DestroyNow();
        body.Add<ZuvanNode>().SetNodeData(this);
        if (Oid == WorldManager.TargetId)
            body.Send("StartTarget");
    }
}
