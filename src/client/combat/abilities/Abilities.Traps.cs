namespace Zuvan;

public sealed partial class Abilities
{
    const float TrapRetrySeconds = 0.5f;

    public void HandleTrap(Props props) => StartRoutine(MakeTrap(props));

    /// <summary>Puts a trap's model under the object that stands for the trap, once that is in view.</summary>
    public IEnumerator<Wait> MakeTrap(Props props)
    {
        do
            yield return Wait.Seconds(TrapRetrySeconds);
        while (!SettleTrap(props));
    }

    /// <summary>False only while the owner is missing: waiting does not mend a bad message.</summary>
    static bool SettleTrap(Props props)
    {
        try
        {
            (OID oid, Vector3 point, string model) = (props.Oid("oid"), props.Vector("point"), props.String("model"));
            if (ClientAPI.GetObjectNode(oid) is not { CreatedGo: true, GameObject: { } owner })
                return false;
            TrapTemplate(model)?.Clone(point, Quaternion.Identity).SetParent(owner);
        }
        catch (PropertyException error)
        {
            ZuvanLogger.LogError($"Exception loading HandleTrap data {error}");
        }

        return true;
    }

    static SceneObject? TrapTemplate(string path)
    {
        if (LoadTemplate(path) is { } template)
            return template;
        ZuvanLogger.LogError($"Could not find prefab: Trap model {path}");
        return LoadTemplate("ExampleCharacter");
    }
}
