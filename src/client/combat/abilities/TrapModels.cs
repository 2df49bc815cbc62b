namespace Zuvan;

static class TrapModels
{
    const float TrapRetrySeconds = 0.5f;

    /// <summary>Puts a trap's model under the object that stands for the trap, once that is in view.</summary>
    public static IEnumerator<Wait> MakeTrap(Props props)
    {
        do
            yield return Wait.Seconds(TrapRetrySeconds);
        while (!SettleTrap(props));
    }

    /// <summary>False only while the owner is missing: waiting does not mend a bad message.</summary>
    static bool SettleTrap(Props props)
    {
        bool ownerIsMissing = false;
        MessageGuard.Run("Exception loading HandleTrap data ", () =>
        {
            OID oid = props.Oid("oid");
            Vector3 point = props.Vector("point");
            string model = props.String("model");
            if (ClientAPI.GetObjectNode(oid) is { CreatedGo: true, GameObject: { } owner })
                TrapTemplate(model)?.Clone(point, Quaternion.Identity).SetParent(owner);
            else
                ownerIsMissing = true;
        });
        return !ownerIsMissing;
    }

    static SceneObject? TrapTemplate(string path)
    {
        if (TemplateName.Load(path) is { } template)
            return template;
        ZuvanLogger.LogError($"Could not find prefab: Trap model {path}");
        return TemplateName.Load("ExampleCharacter");
    }
}
