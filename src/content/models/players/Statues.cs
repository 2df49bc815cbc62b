namespace Vorlesk.Content;

/// <summary>Templates that fetch their model after they appear. Like any character, they can be given things to hold.</summary>
public static class Statues
{
    public const string LoadedKey = "Props/Statue";

    /// <summary>Shows the model "Statue" of an installed bundle, and nothing without one.</summary>
    public const string BundledKey = "Props/BundledStatue";

    const string ModelKey = "Props/StatueModel";

    public static void AddResources()
    {
        Resources.Add(ModelKey, Model);
        Resources.Add(LoadedKey, () =>
            Plinth().With<GetAddressableModel>(loader => (loader.m_Key, loader.ScaleForModel) = (ModelKey, new(1.5f))));
        Resources.Add(BundledKey, () => Plinth().With<ZuvanGetModel>(loader => loader.modelName = "Statue"));
    }

    static SceneObject Plinth() => new SceneObject("Statue").With<ZuvanMobAppearance>();

    static SceneObject Model()
    {
        SceneObject figure = new PersonLook(Physique.Male, Outfit.Plate) { Helmet = 0 }.Figure("Stone knight");
        figure.GetInChildren<SkinnedRenderer>()!.Material = new(Shader.Lit) { Name = "Statue stone", Color = Palette.Rock };
        return figure.With<ZuvanMobSockets>(HumanSockets.Fit);
    }
}
