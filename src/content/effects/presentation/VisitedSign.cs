/*
 * Hangs an animated seal beside a merchant and hands its animator to NpcInteraction, whose visited
 * parameter moves the graph between hidden and shown. The clips address the seal by the name its
 * mesh is built with, so both must go on using the same constant.
 */
namespace Vorlesk.Content;

/// <summary>A green seal with a tick, which springs up beside a merchant whom the player has visited.</summary>
static class VisitedSign
{
    const string Seal = "Visited seal";

    /// <summary>
    /// The green ball is narrower but thicker than the brass one, which leaves brass as a rim. The
    /// tick is made twice, half a turn apart, for front and back.
    /// </summary>
    static readonly Mesh seal = MeshBuilder.Build(Seal, m => m
        .Paint(Palette.Brass).Ball(Vector3.Zero, new(0.15f, 0.15f, 0.025f), sides: 10, bands: 8)
        .Paint(Theme.Good).Ball(Vector3.Zero, new(0.125f, 0.125f, 0.04f), sides: 10, bands: 8)
        .Paint(Palette.Snow).Around(2, _ => m
            .Rod(new(0.07f, 0, 0.04f), new(0.02f, -0.05f, 0.04f), 0.018f)
            .Rod(new(0.02f, -0.05f, 0.04f), new(-0.07f, 0.06f, 0.04f), 0.018f)));

    static readonly AnimatorGraph graph = new GraphBuilder("Visited sign")
        .State(ClipBuilder.Loop("Unvisited", 1).Key(0, BonePose.Resize(Seal, 0)))
        .While(When.On(NpcInteraction.VisitedParameter), ClipBuilder.Loop("Visited", 4)
            .Key(0, BonePose.Resize(Seal, 1)).Sway(BonePose.Turn(Seal, yaw: 25)).Sway(BonePose.Shift(Seal, y: 0.02f), cycles: 2));

    public static SceneObject WithVisitedSign(this SceneObject merchant)
    {
        SceneObject sign = new SceneObject("Visited sign").At(new(0.48f, 1.72f, 0))
            .With(Landscape.Drawn(seal, castsShadows: false));
        Animator animator = sign.Add<Animator>(made => made.Graph = graph);
        return merchant.With(sign).With<NpcInteraction>(visits => visits.indicator = animator);
    }
}
