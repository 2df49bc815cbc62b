/*
 * Each rounded height has one open shelf that fills from left to right, and new shelves stack up
 * by usedHeight until the side is reached.
 */
namespace Zuvan.Engine;

/// <summary>Hands out rectangles of a square, side by side on shelves of similar height.</summary>
sealed class ShelfPacker(int side)
{
    const int HeightStep = 8;

    readonly Dictionary<int, (int Top, int Used)> openShelves = [];
    int usedHeight;

    public PixelRect? Take(int width, int height)
    {
        // Rounds up to a multiple of 8, so 17 becomes 24 and 16 stays 16.
        int shelfHeight = (height + HeightStep - 1) / HeightStep * HeightStep;
        if (!openShelves.TryGetValue(shelfHeight, out var shelf) || shelf.Used + width > side)
        {
            if (usedHeight + shelfHeight > side)
                return null;
            shelf = (usedHeight, 0);
            usedHeight += shelfHeight;
        }

        openShelves[shelfHeight] = (shelf.Top, shelf.Used + width);
        return new(shelf.Used, shelf.Top, width, height);
    }
}
