namespace Zuvan.Engine;

/// <summary>When and where a hand has used a button.</summary>
readonly record struct Moment(Vector2 Place, float Time, int Frame)
{
    /// <summary>Long frames make brisk clicks look slow. But so soon after a click, nobody has seen what it did.</summary>
    const int UnseenFrames = 2;

    public static Moment At(Vector2 place) => new(place, Clock.Real, Clock.Frame);

    public bool IsNear(Vector2 point) => !UiEvents.IsDragged(Place, point);

    public bool IsWithin(float seconds) => Clock.Real - Time <= seconds || Clock.Frame <= Frame + UnseenFrames;
}
