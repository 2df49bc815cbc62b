namespace Vorlesk.Content;

/// <summary>What the spawn editors put in the world, and the shapes that the tools' markers are made of.</summary>
static class ToolMarkers
{
    /// <summary>Of unit radius, and so is the tube, which is 1 high about its middle.</summary>
    public static readonly Mesh Ball = Plain("Ball", m => m.Sphere(default, 1, sides: 16, bands: 10));
    public static readonly Mesh Tube = Plain("Tube", m => m.Lathe(16, (-0.5f, 1), (0.5f, 1)));

    const float PinHeight = 3.4f;

    /// <summary>Its head stands over that of whoever it spawns, and its arrow shows which way they face.</summary>
    static readonly Mesh pin = MeshBuilder.Build("Spawn marker", m => m.Paint(Theme.Experience)
        .Rod(default, new(0, 2.6f, 0), 0.035f)
        .Lathe(12, (0.02f, 0.5f), (0.06f, 0.42f))
        .Rod(new(0, 0.06f, 0.4f), new(0, 0.06f, 1), 0.16f, 0.01f)
        .Paint(Theme.Experience.Shaded(1.15f), mottle: 0.25f).Lathe(4, (2.5f, 0.01f), (3, 0.3f), (PinHeight, 0.01f)));

    static readonly Mesh flag = MeshBuilder.Build("Patrol marker", m => m
        .Paint(Palette.Plaster).Rod(default, new(0, 1.5f, 0), 0.03f)
        .Paint(Theme.Shield).Sheet(new(0, 1.5f, 0), new(0.6f, 1.3f, 0), new(0, 1.1f, 0))
        .Lathe(10, (0.02f, 0.25f), (0.08f, 0.2f)));

    /// <summary>Sunk a little, for sloping ground. The editor makes it five times as high.</summary>
    static readonly Mesh roam = Plain("Roam shape", m => m.Lathe(32, (-0.2f, 0.5f), (0.3f, 0.5f)));
    static readonly Mesh aggro = Plain("Aggro shape", m => m.Sphere(default, 0.5f, sides: 24, bands: 12));

    public static SceneObject Spawn() => Shape(pin, Color.White).With<SpawnMarker>().With<CapsuleCollider>(handle =>
    {
        handle.Center = Vector3.Up * PinHeight / 2;
        handle.Height = PinHeight;
        handle.IsTrigger = handle.IsPassive = true;
    }).AsTemplate();

    public static SceneObject Roam() => Shape(roam, Theme.Mana.WithAlpha(0.3f)).AsTemplate();

    public static SceneObject Aggro() => Shape(aggro, Theme.Bad.WithAlpha(0.2f)).AsTemplate();

    public static SceneObject PatrolPoint() => Shape(flag, Color.White).AsTemplate();

    /// <summary>A white mesh, for a shape to give its colour to.</summary>
    public static Mesh Plain(string name, Action<MeshBuilder> draw) => MeshBuilder.Build(name, m => draw(m.Paint(Color.White)));

    /// <summary>It is as bright by night as by day, and is seen from inside too.</summary>
    public static SceneObject Shape(Mesh mesh, Color color)
    {
        var look = new Material(Shader.Unlit) { Name = mesh.Name, Color = color, TwoSided = color.A < 1 };
        SceneObject shape = Landscape.Drawn(mesh, look, castsShadows: false);
        shape.Layer = Layers.Markers;
        return shape;
    }
}
