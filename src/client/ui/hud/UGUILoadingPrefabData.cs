namespace Zuvan;

/// <summary>Covers the screen while the definitions and their icons are downloaded.</summary>
public sealed class UGUILoadingPrefabData : Component
{
    public SceneObject? background;
    public Slider? progressBar;

    protected override void OnStart()
    {
        background?.Active = false;
        this.Listen("LOADING_PREFAB_SHOW", () => background?.Active = true);
        this.Listen("LOADING_PREFAB_UPDATE", ShowProgress);
        this.Listen("LOADING_PREFAB_HIDE", () => background?.Active = false);
    }

    void ShowProgress(string[] arguments)
    {
        int loaded = int.Parse(arguments[0]), total = int.Parse(arguments[1]);
        progressBar?.Max = total;
        progressBar?.Value = loaded;
    }
}
