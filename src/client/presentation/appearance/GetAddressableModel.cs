namespace Zuvan;

/// <summary>Takes its model from the resources, a frame after it starts, so that a spawn does not pay for both at once.</summary>
public sealed class GetAddressableModel : ModelLoader
{
    public string? m_Key;

    public void AddressableLoaded(SceneObject? model)
    {
        if (model is null)
            return;
        Adopt(model);
        model.Active = true;
    }

    protected override void OnStart()
    {
        if (!string.IsNullOrEmpty(m_Key))
            StartRoutine(Load());
    }

    IEnumerator<Wait> Load()
    {
        yield return Wait.Frame;
        AddressableLoaded(Resources.Load<SceneObject>(m_Key)?.Clone());
    }
}
