namespace Zuvan.Engine;

/// <summary>All that the screen canvases and the overlay show, as one mesh in screen pixels.</summary>
public sealed class ScreenDrawList
{
    readonly Painter painter = new(Atlas.Current);
    readonly UiMesh mesh = new();
    readonly List<(Canvas Canvas, int Revision)> builtFrom = [];
    int builtForAtlas = -1;
    bool heldOverlay;

    /// <summary>The mesh for this frame. When nothing has changed it is the last one, with the same version.</summary>
    public UiMesh Update()
    {
        do
        {
            if (!IsCurrent())
                Build();
        }
        while (painter.Atlas.MakeRoom());
        return mesh;
    }

    bool IsCurrent()
    {
        int next = 0;
        foreach (Canvas canvas in Canvas.Roots)
        {
            if (!canvas.InWorld && (next == builtFrom.Count || builtFrom[next++] != (canvas, canvas.Revision)))
                return false;
        }

        return next == builtFrom.Count && builtForAtlas == painter.Atlas.Generation && !heldOverlay && Overlay.Items.Count == 0;
    }

    void Build()
    {
        mesh.Clear();
        builtFrom.Clear();
        foreach (Canvas canvas in Canvas.Roots)
        {
            if (canvas.InWorld)
                continue;
            canvas.Paint(painter, mesh);
            builtFrom.Add((canvas, canvas.Revision));
        }

        Overlay.Paint(painter, mesh);
        builtForAtlas = painter.Atlas.Generation;
        heldOverlay = Overlay.Items.Count > 0;
    }
}
