namespace Vorlesk.Content;

/// <summary>Templates that fetch their model after they appear. Like any character, they can be given things to hold.</summary>
public static class Statues
{
    public const string LoadedKey = "Props/Statue";

    /// <summary>Shows the model "Statue" of an installed bundle, and nothing without one.</summary>
    public const string BundledKey = "Props/BundledStatue";

    const string ModelKey = "Props/StatueModel";

    const float PlinthHeight = 0.9f;

    static readonly Mesh plinth = MeshBuilder.Build("Plinth", m => m.Paint(Palette.Rock.Shaded(1.15f), mottle: 0.06f)
        .Taper(new(0, -0.3f, 0), 0.5f, new(1.7f), new(1.7f))
        .Taper(new(0, 0.2f, 0), PlinthHeight - 0.35f, new(1.3f), new(1.15f))
        .Taper(new(0, PlinthHeight - 0.15f, 0), 0.15f, new(1.4f), new(1.4f))
        .Paint(Palette.Brass).Box(new(0, 0.48f, 0.61f), new(0.6f, 0.24f, 0.06f)));

    /// <summary>The plinth with whoever stands on it, as the eye has to pass them.</summary>
    static readonly Mesh monument = MeshBuilder.Build("Monument", m => m.Box(new(0, 1.9f, 0), new(1.5f, 3.8f, 1.3f)));

    public static void AddResources()
    {
        Resources.Add(ModelKey, Model);
        Resources.Add(LoadedKey, Loaded);
        Resources.Add(BundledKey, Bundled);
    }

    internal static SceneObject Knight() => OnPlinth(Loaded());

    /// <summary>Empty until a bundle with a statue is installed.</summary>
    internal static SceneObject VacantPlinth() => OnPlinth(Bundled());

    static SceneObject Loaded() =>
        Holder().With<GetAddressableModel>(loader =>
        {
            loader.m_Key = ModelKey;
            loader.ScaleForModel = new(1.5f);
        });

    static SceneObject Bundled() => Holder().With<ZuvanGetModel>(loader => loader.modelName = "Statue");

    static SceneObject Holder() => new SceneObject("Statue").With<ZuvanMobAppearance>();

    static SceneObject OnPlinth(SceneObject statue)
    {
        SceneObject stone = Landscape.Prop(plinth).Set<StepsAside>(part => part.shape = monument)
            .With<BoxCollider>(solid =>
            {
                solid.Center = Vector3.Up;
                solid.Size = new(1.6f, 2, 1.6f);
            });
        return stone.With(statue.At(Vector3.Up * PlinthHeight));
    }

    static SceneObject Model()
    {
        SceneObject figure = new PersonLook(Physique.Male, Outfit.Plate) { Helmet = 0 }.Figure("Stone knight");
        Material material = figure.GetInChildren<SkinnedRenderer>()!.Material!;
        Color stone = Palette.Rock.LerpTo(Palette.Plaster, 0.35f);

        // In the shade, where he stands, nothing but light and dark stone gives him a shape.
        foreach (ColorRegion region in Enum.GetValues<ColorRegion>())
            material.SetColor(region.Property, stone.Shaded(0.7f + 0.6f * material.GetColor(region.Property).G));
        return figure.With<ZuvanMobSockets>(HumanSockets.Fit);
    }
}
