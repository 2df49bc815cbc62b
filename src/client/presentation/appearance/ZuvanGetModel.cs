/*
 * Clones a named model from the asset bundles and adopts it below this object, in a routine that
 * OnStart begins and that asks again every half second.
 */
namespace Zuvan;

/// <summary>Takes its model from the bundles, and keeps asking until they have it.</summary>
public sealed class ZuvanGetModel : ModelLoader
{
    const float RetrySeconds = 0.5f;

    public string modelName = "";
    public SceneObject? m_model;

    public IEnumerator<Wait> GetModel(string modelName)
    {
        // A model already set ends this at once. After a successful clone one more wait passes
        // before the test.
        while (!m_model.Alive)
        {
            if (ZuvanAssetBundlesManager.Instance?.GetModel(modelName) is { } template)
                Adopt(m_model = template.Clone(Owner));
            yield return Wait.Seconds(RetrySeconds);
        }
    }

    protected override void OnStart()
    {
        if (modelName == "")
            ZuvanLogger.LogError($"ZuvanGetModel No Model Name :{Owner.Name}");
        else
            StartRoutine(GetModel(modelName));
    }
}
