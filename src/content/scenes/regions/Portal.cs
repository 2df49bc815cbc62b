/*
 * Builds a gate's portal around its foot: a trigger box with the teleport components, and over it
 * a translucent veil, rings, drifting motes and a light. WorldRegions calls Build once for each of
 * the two linked worlds, passing the number of the world that the gate leads to.
 */
namespace Vorlesk.Content;

/// <summary>The shimmer in a stone gate, which takes whoever walks through it to the other world's gate.</summary>
static class Portal
{
    /// <summary>
    /// Both gates use this one name, so a change here holds for the two together.
    /// </summary>
    const string Marker = "Gate";

    static readonly Color glow = Color.Hex(0x58C8FF);
    static readonly Color depth = Color.Hex(0x2A5CD0).WithAlpha(0.72f);
    static readonly Vector3 middle = new(0, 2.2f, 0);

    /// <summary>
    /// The outline goes once round an arch 3.2 wide and 4.75 high, and its right and left halves
    /// mirror each other.
    /// </summary>
    static readonly Mesh veil = MeshBuilder.Build("Veil", m => m.Paint(Color.White).Slab(0.02f,
        new(-1.6f, 0), new(1.6f, 0), new(1.6f, 3.4f), new(1.3f, 4.1f),
        new(0.6f, 4.75f), new(-0.6f, 4.75f), new(-1.3f, 4.1f), new(-1.6f, 3.4f)));

    public static SceneObject Build(Vector3 foot, int instance) => new SceneObject("Portal") { Layer = Layers.IgnoreRaycast }
        .At(foot)
        .With<BoxCollider>(opening =>
        {
            // Centred at 2.2 and 4.4 high, the box starts at the foot. It is 2.6 wide, which
            // leaves 0.3 of the veil free on either side.
            opening.Center = middle;
            opening.Size = new(2.6f, 4.4f, 0.4f);
            opening.IsTrigger = true;
        })
        .With<InstancePortal>(portal =>
        {
            portal.instanceID = instance;
            portal.markerName = Marker;
        })

        // It goes with the stones round it.
        .With<StepsAside>(part => part.shape = Stones.Gate)
        .With<ZuvanRegion>(region => region.regionType = ZuvanRegionType.Teleport)
        .With(
            Landscape.Drawn(veil, new(Shader.Blended) { Name = "Veil", Color = depth }, castsShadows: false),
            Ripples().Emitter(EffectTextures.Ring).At(middle),
            (Particles.Motes(glow) with { Radius = 1.5f }).Emitter(EffectTextures.Star).At(new(0, 0.4f, 0)),
            new SceneObject("Light").At(middle).With<PointLight>(light =>
            {
                light.Color = glow;
                light.Range = 8;
            }));

    /// <summary>
    /// Turns a single burst into a steady flow: at 1.5 rings a second, each living 2.4 seconds,
    /// between three and four are seen at once.
    /// </summary>
    static ParticleSettings Ripples() => Particles.Flash(glow) with
    {
        Loops = true,
        Burst = 0,
        Rate = 1.5f,
        Lifetime = 2.4f,
        Size = 3.1f,
        Colors = Particles.Fading(glow),
    };
}
