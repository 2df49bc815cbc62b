/*
 * Carries a set of named, typed properties as its whole body. Reading, writing and lookups all go
 * to one private PropertyMap. Derived messages reuse this body under another message type, and may
 * put fields of their own before it.
 */
namespace Zuvan;

public class ObjectPropertyMessage : BaseWorldMessage
{
    readonly PropertyMap propertyMap = new();

    public ObjectPropertyMessage()
        : this(WorldMessageType.ObjectProperty)
    {
    }

    /// <summary>
    /// For derived messages, which supply their own type and inherit the map.
    /// </summary>
    protected ObjectPropertyMessage(WorldMessageType messageType)
        : base(messageType)
    {
    }

    /// <summary>
    /// Gives access to the contents of the same map that parsing fills and writing sends.
    /// </summary>
    public Props Properties => propertyMap.Properties;

    public override void ParseMessage(ZuvanIncomingMessage reader) => propertyMap.ParseMessage(reader);

    public override void WriteMessage(ZuvanOutgoingMessage writer) => propertyMap.WriteMessage(writer);

    /// <summary>
    /// This and the getters below add no checks or conversions of their own; the map decides how a
    /// missing key or another type is handled.
    /// </summary>
    public int GetIntProperty(string key) => propertyMap.GetIntProperty(key);

    public long GetLongProperty(string key) => propertyMap.GetLongProperty(key);

    public float GetFloatProperty(string key) => propertyMap.GetFloatProperty(key);

    public string GetStringProperty(string key) => propertyMap.GetStringProperty(key);

    public Vector3 GetVector3Property(string key) => propertyMap.GetVector3Property(key);

    public Quaternion GetQuaternionProperty(string key) => propertyMap.GetQuaternionProperty(key);

    public object? GetObjectProperty(string key) => propertyMap.GetObjectProperty(key);
}
