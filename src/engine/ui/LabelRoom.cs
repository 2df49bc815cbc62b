namespace Zuvan.Engine;

/// <summary>
/// Where a label of something in the world stands on the screen: a name over its thing, and what can be done with that beside
/// it. So neither covers the thing, from wherever it is seen, nor the figure that the camera follows.
/// </summary>
public readonly struct LabelRoom
{
    /// <summary>Over the followed figure's head, where its health bar is, in metres.</summary>
    const float OverHead = 0.3f;

    /// <summary>Of the picture's height. A name further over its thing would seem to be somebody else's.</summary>
    const float HighestRise = 0.09f;

    /// <summary>Between a label and the thing beside it, in the label's heights.</summary>
    const float Gap = 0.25f;

    /// <summary>Of a thing's height, from its top.</summary>
    const float ShoulderDepth = 0.3f;

    readonly Camera camera;
    readonly Rect picture, followed;
    readonly Collider? subject;

    public LabelRoom(Camera camera)
    {
        this.camera = camera;
        picture = Rect.FromCorners(Vector2.Zero, camera.PixelSize);
        if (camera.Subject.OrNone is not { } figure || figure.Get<Collider>() is not { } own)
            return;

        // A mount carries its rider in its own tree.
        subject = own;
        Bounds body = own.Bounds.Including((figure.Root.Get<Collider>() ?? own).Bounds);
        followed = camera.ScreenBounds(body with { Max = body.Max + Vector3.Up * OverHead });
    }

    /// <summary>Tells by how many pixels a name has to move. It is false where the name has to go instead.</summary>
    public bool Over(Collider? thing, Rect name, out Vector2 shift)
    {
        // Someone's head may be right under the picture's upper edge.
        float onto = thing.Alive ? camera.ScreenBounds(thing.Bounds).Max.Y - name.Y : 0;
        shift = new(0, MathF.Max(onto, MathF.Min(0, MathF.Floor(picture.Max.Y - name.Max.Y))));
        name = name.Moved(shift);
        if (thing == subject || !followed.Overlaps(name))
            return true;

        float left = name.Max.X - followed.X, right = followed.Max.X - name.X, up = followed.Max.Y - name.Y;
        if (MathF.Min(left, right) <= MathF.Min(up, name.Width / 2))
        {
            shift.X = left < right ? -left : right;
            return true;
        }

        shift.Y += up;
        return up <= HighestRise * picture.Height;
    }

    /// <summary>
    /// Gives the middle of a label: on the thing's side that is away from the followed figure, else on the other, else over it.
    /// Where none is free, it is where the label covers least.
    /// </summary>
    /// <param name="room">The part of the picture that it keeps to.</param>
    /// <param name="side">-1 for the left and 1 for the right, where the label stays while it can; 0 at first.</param>
    public Vector2 Beside(Rect thing, Vector2 size, Rect room, List<Rect> taken, ref int side)
    {
        if (side == 0)
            side = thing.Center.X < followed.Center.X ? -1 : 1;

        // Beside a person it is at the shoulder, and never as high as the name.
        float shoulder = thing.Max.Y - MathF.Max(ShoulderDepth * thing.Height, size.Y / 2);
        Vector2 away = size / 2 + new Vector2(Gap * size.Y);
        ReadOnlySpan<int> sides = [side, -side, 0];
        (Vector2 Middle, float Covered) best = (default, float.PositiveInfinity);
        foreach (int each in sides)
        {
            Vector2 middle = each == 0
                ? new(thing.Center.X, thing.Max.Y + away.Y)
                : new(thing.Center.X + each * (thing.Width / 2 + away.X), shoulder);

            // Beside whoever stands right behind the followed figure there is still room beside that.
            if (each != 0 && thing.Overlaps(followed)
                && Shared(Rect.FromCorners(middle - size / 2, middle + size / 2), followed) > 0)
            {
                middle.X = followed.Center.X + each * (followed.Width / 2 + away.X);
            }

            middle = Vector2.Clamp(middle, room.Min + size / 2, room.Max - size / 2);
            float covered = Covered(Rect.FromCorners(middle - size / 2, middle + size / 2), thing, taken);
            if (covered >= best.Covered)
                continue;
            best = (middle, covered);
            if (each != 0)
                side = each;
        }

        return best.Middle;
    }

    float Covered(Rect label, Rect thing, List<Rect> taken)
    {
        float covered = Shared(label, thing) + Shared(label, followed);
        foreach (Rect other in taken)
            covered += Shared(label, other);
        return covered;
    }

    static float Shared(Rect a, Rect b) => a.Intersection(b) is { IsEmpty: false } both ? both.Width * both.Height : 0;
}
