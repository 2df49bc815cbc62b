/*
 * Places the labels of the spawned items on the screen. OnLateUpdate finds the camera, and
 * CheckPositionsOfLabels runs either from there or from the routine that checkLabels makes. It
 * goes through itemsSpawned in order, puts each label at its item's projected point, lets
 * MoveClear push it down, and adds it to placedLabels for the labels that follow.
 */
namespace Zuvan;

// Each label stands over its item, and gives way downwards to the labels of the items that were shown before it.
public sealed partial class GroundLootManager
{
    /// <summary>In the label's own units.</summary>
    const float LabelGap = 5;

    /// <summary>
    /// Ends the search in a crowd, where a label may then still overlap. It is checked between
    /// whole passes: with 300 placed labels the count goes 300, 600, 900, 1200, so there are at
    /// most 4 passes.
    /// </summary>
    const int MostOverlapTests = 1000;

    public float secondsToCheckLabels = 0.2f;

    /// <summary>When false, the labels are placed in every frame.</summary>
    public bool useCoroutineToCheckLabels = true;

    public Camera? camera;

    readonly List<UiRect> placedLabels = [];

    /// <summary>
    /// Edges that only touch do not overlap: a label ending at x 100 is clear of one that starts at
    /// 100. A missing rectangle overlaps nothing.
    /// </summary>
    public static bool CheckOverlap(UiRect? a, UiRect? b)
    {
        if (a?.ScreenBounds is not { } one || b?.ScreenBounds is not { } other)
            return false;
        return one.Min.X < other.Max.X && other.Min.X < one.Max.X && one.Min.Y < other.Max.Y && other.Min.Y < one.Max.Y;
    }

    public IEnumerator<Wait> checkLabels(float waitTime) => Routine.Every(waitTime, CheckPositionsOfLabels);

    public void CheckPositionsOfLabels()
    {
        if (camera.OrNone is not { } view)
            return;
        placedLabels.Clear();
        for (int i = 0; i < itemsSpawned.Count; i++)
        {
            (long lootId, GroundItemDisplay display) = itemsSpawned.GetAt(i);
            if (!display.Alive)
            {
                // It went with its scene.
                Despawn(lootId);
                // Removing the entry moved the next one to this index, which would otherwise be
                // skipped.
                i--;
            }
            else if (display.uiElement.OrNone?.Owner is { } label)
            {
                label.Position = view.WorldToScreen(display.getPointPosition()) with { Z = 0 };
                MoveClear(label.Rect);
                placedLabels.Add(label.Rect);
            }
        }
    }

    protected override void OnLateUpdate()
    {
        camera = camera.OrNone ?? Camera.Main;
        if (!useCoroutineToCheckLabels)
            CheckPositionsOfLabels();
    }

    void MoveClear(UiRect label)
    {
        // Scaled to match positions on the screen: height 20, gap 5 and scale 2 give a step of 50.
        float step = (label.Height + LabelGap) * label.Owner.Scale.Y;
        bool moved = true;
        // Moving below one label can run into another that was already tested, so the passes
        // repeat until one moves nothing.
        for (int tests = 0; moved && tests < MostOverlapTests; tests += placedLabels.Count)
        {
            moved = false;
            foreach (UiRect placed in placedLabels)
            {
                if (!CheckOverlap(label, placed))
                    continue;
                label.Owner.Position = label.Owner.Position with { Y = placed.Owner.Position.Y - step };
                moved = true;
            }
        }
    }
}
