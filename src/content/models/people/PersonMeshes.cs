using System.Collections.Concurrent;

namespace Vorlesk.Content;

/// <summary>What can be on a head. Each has several numbered shapes.</summary>
public enum HeadFeature
{
    Head,
    Face,
    Eyes,
    Eyebrows,
    Mouth,
    Ears,
    Tusks,
    Hair,
    Beard,
    Helmet,
}

/// <summary>The swappable parts of people, skinned to <see cref="Human.Skeleton"/>. Each mesh is made on first use.</summary>
public static class PersonMeshes
{
    static readonly ConcurrentDictionary<string, Mesh> made = new();

    public static Mesh Of(BodyPart part, Physique physique, Outfit outfit) =>
        Cached($"{part} {physique} {outfit}", m => new Tailor(m, physique, outfit).Draw(part));

    public static Mesh Of(HeadFeature feature, Physique physique, int shape) =>
        Cached($"{feature} {physique} {shape}", m => Draw(m, feature, physique, shape));

    /// <summary>A whole person in one mesh, for those whose parts never change.</summary>
    public static Mesh Whole(PersonLook look) => Cached(look.Shape, m =>
    {
        foreach (BodyPart part in Enum.GetValues<BodyPart>())
            new Tailor(m, look.Physique, look.Outfit).Draw(part);
        foreach (var (feature, shape) in look.Features)
            Draw(m, feature, look.Physique, shape);
    });

    /// <summary>Shape 0 of the beard and of the tusks is an empty mesh.</summary>
    public static int ShapesOf(HeadFeature feature) => feature switch
    {
        HeadFeature.Head => Heads.Shapes,
        HeadFeature.Face => Heads.Faces,
        HeadFeature.Eyes => Heads.EyeShapes,
        HeadFeature.Eyebrows => Heads.Brows,
        HeadFeature.Mouth => Heads.Mouths,
        HeadFeature.Ears => Heads.EarShapes,
        HeadFeature.Tusks => Heads.TuskShapes,
        HeadFeature.Hair => Hairstyles.Styles,
        HeadFeature.Beard => Hairstyles.Beards,
        _ => Hairstyles.Helmets,
    };

    static Mesh Cached(string name, Action<MeshBuilder> draw) => made.GetOrAdd(name, Human.Skeleton.Mesh, draw);

    static void Draw(MeshBuilder m, HeadFeature feature, Physique physique, int shape)
    {
        m.Bind(Human.Skeleton.Rigid(Human.Head));
        switch (feature)
        {
            case HeadFeature.Head: Heads.Head(m, physique, shape); break;
            case HeadFeature.Face: Heads.Face(m, shape); break;
            case HeadFeature.Eyes: Heads.Eyes(m, physique, shape); break;
            case HeadFeature.Eyebrows: Heads.Eyebrows(m, shape); break;
            case HeadFeature.Mouth: Heads.Mouth(m, shape); break;
            case HeadFeature.Ears: Heads.Ears(m, shape); break;
            case HeadFeature.Tusks: Heads.Tusks(m, shape); break;
            case HeadFeature.Hair: Hairstyles.Style(m, shape); break;
            case HeadFeature.Beard: Hairstyles.Beard(m, shape); break;
            case HeadFeature.Helmet: Hairstyles.Helmet(m, shape); break;
        }
    }
}
