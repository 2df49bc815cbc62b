namespace Vorlesk.Content;

/// <summary>What abilities leave in the world.</summary>
static class CombatResources
{
    const float JawRadius = 0.5f;
    const int Teeth = 14;

    /// <summary>A pair of open jaws around a pressure plate, chained to a stake.</summary>
    static readonly Lazy<Mesh> snare = new(() => MeshBuilder.Build("Snare", mesh =>
    {
        mesh.Paint(Palette.Iron).Lathe(Teeth, (0, JawRadius + 0.04f), (0.08f, JawRadius + 0.04f), (0.08f, JawRadius - 0.05f),
                (0.02f, JawRadius - 0.05f))
            .Box(new(0, 0.04f, 0), new(2 * JawRadius + 0.4f, 0.06f, 0.12f))
            .Rod(new(JawRadius + 0.2f, 0.05f, 0), new(JawRadius + 0.5f, 0.1f, 0.25f), 0.025f);
        mesh.Paint(Palette.Steel)
            .Around(Teeth, _ => mesh.Rod(new(0, 0.06f, JawRadius), new(0, 0.27f, JawRadius - 0.06f), 0.06f, 0));
        mesh.Paint(Palette.Brass).Lathe(8, (0.06f, 0.17f), (0.1f, 0.15f));
        mesh.Paint(Palette.Timber).Rod(new(JawRadius + 0.5f, -0.1f, 0.25f), new(JawRadius + 0.55f, 0.35f, 0.28f), 0.04f, 0.06f);
    }));

    public static void Register()
    {
        Resources.Add(Abilities.DefaultMarker, AreaMarker.Build);
        Resources.Add("Traps/Snare", () => Landscape.Drawn(snare.Value));

        // The server's object for a trap, on which the model is hung.
        Resources.Add("Traps/Anchor", () => new SceneObject("Trap"));
    }
}
