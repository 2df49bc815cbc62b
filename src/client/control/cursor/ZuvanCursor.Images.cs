namespace Zuvan;

// Which picture the pointer has.
public sealed partial class ZuvanCursor
{
    const int CarriedIconPixels = 32;

    static readonly Tint outOfReach = new(new(0.5f, 0.5f, 0.5f, 1), 0.2f);
    static readonly Tint leftBehind = outOfReach with { Strength = 0.4f };
    static readonly Tint refused = new(new(1, 0, 0, 1), 0.2f);

    public Texture? defaultCursor, attackCursor, lootCursor, speakCursor, skinCursor, socketCursor;
    public CursorState cursorState = CursorState.Default;

    ZuvanNode? mouseOverObject;
    Texture? mouseOverCursor;
    float activeDistance = ArmsReach;
    bool distanceOk;

    // A hovered object declares itself in every frame, and the desktop should not get a new cursor as often.
    (Texture? Picture, Tint? Tint) shown;

    /// <summary>A copy whose colours are moved towards the tint, and whose alpha is kept.</summary>
    public static Texture? tintTexture2D(Texture? texture, Color tintColor, float colorStrength)
    {
        if (texture is null)
            return null;
        var pixels = new Color32[texture.Width * texture.Height];
        for (int i = 0; i < pixels.Length; i++)
        {
            Color source = texture.PixelAt(i % texture.Width, i / texture.Width);
            pixels[i] = source.LerpTo(tintColor, Math.Clamp(colorStrength, 0, 1)).WithAlpha(source.A);
        }

        return new(texture.Width, texture.Height, pixels) { Name = texture.Name };
    }

    public void SetCursor(CursorState state)
    {
        if (state == cursorState)
            return;
        cursorState = state;
        if (CarriedIcon is { } icon)
            Show(icon.ToTexture(CarriedIconPixels, CarriedIconPixels));
        else if (isOverObject() && mouseOverCursor is not null)
            Show(mouseOverCursor);
        else
            Show(PictureOf(state), TintOf(state));
    }

    /// <summary>For an object that handles its own clicks. Until it is withdrawn, the cursor looks at nothing else.</summary>
    public void SetMouseOverObject(ZuvanNode node, Texture? cursor, float activeDistance)
    {
        mouseOverObject = node;
        mouseOverCursor = cursor;
        this.activeDistance = activeDistance;
        cursorState = CursorState.resourceNode;
        distanceOk = DistanceTo(node) <= activeDistance;
        Show(cursor, distanceOk ? null : refused);
    }

    public void ClearMouseOverObject(ZuvanNode? node)
    {
        Show(defaultCursor);
        if (node is not null && node == mouseOverObject)
        {
            mouseOverObject = null;
            mouseOverCursor = null;
        }
    }

    public bool isOverObject() => mouseOverObject.Alive;

    public bool isOverClaimObject() => mouseOverObject.OrNone?.CheckBooleanProperty("claimObject") == true;

    public bool isTargetCanBeAttack() => cursorState is CursorState.Default or CursorState.Attack or CursorState.Attack_Error;

    /// <summary>None where the cursor stays as it is.</summary>
    static CursorState? StateOver(ZuvanNode node, float distance)
    {
        bool inEarshot = distance < TalkingReach;
        CursorState speak = inEarshot ? CursorState.Speak : CursorState.Speak_Error;
        CursorState take = inEarshot ? CursorState.Loot : CursorState.Loot_Error;
        return node switch
        {
            _ when node.Is("lootable") => distance < ArmsReach ? CursorState.Loot : CursorState.Loot_Error,
            _ when node.HasBusiness => speak,
            _ when node.Has("specialUse") => node.ValueOf("specialUse") is "arenaMaster" or "Intro" ? speak : null,
            _ when node.Has("arena_portal") || node.Has("arena_flag") => take,
            _ when node.Has("DomeWarden") => speak,
            _ when node.Has("dialogue_available") => node.OffersDialogue ? speak : null,
            _ when node.Has("Usable") => speak,
            _ when node.Has("itemavailable") => take,
            _ when node.Has("skinnableLevel") => inEarshot ? CursorState.Skin : CursorState.Skin_Error,
            _ when !node.Is("attackable") => CursorState.Default,
            _ when !node.Has("targetType") || node.IsPeaceful => null,
            _ => distance < ArmsReach ? CursorState.Attack : CursorState.Attack_Error,
        };
    }

    static Tint? TintOf(CursorState state) => state switch
    {
        CursorState.Speak_Error or CursorState.Attack_Error or CursorState.Loot_Error or CursorState.Skin_Error => outOfReach,
        CursorState.Socket_Error => refused,
        _ => null,
    };

    Texture? PictureOf(CursorState state) => state switch
    {
        CursorState.Speak or CursorState.Speak_Error => speakCursor,
        CursorState.Attack or CursorState.Attack_Error => attackCursor,
        CursorState.Loot or CursorState.Loot_Error => lootCursor,
        CursorState.Skin or CursorState.Skin_Error => skinCursor,
        CursorState.Socket or CursorState.Socket_Error => socketCursor,
        _ => defaultCursor,
    };

    void UpdateContextCursor(ZuvanNode? node)
    {
        if (ClientAPI.mouseLook)
            return;
        if (node is null || IsMouseOverUI())
            SetCursor(CursorState.Default);
        else if (DistanceTo(node) is { } distance && StateOver(node, distance) is { } state)
            SetCursor(state);
    }

    void FollowReach()
    {
        if (mouseOverObject.OrNone is not { } node || mouseOverCursor is null)
            return;
        bool inReach = DistanceTo(node) <= activeDistance;
        if (inReach == distanceOk)
            return;
        distanceOk = inReach;
        Show(mouseOverCursor, inReach ? null : leftBehind);
    }

    void Show(Texture? picture, Tint? tint = null)
    {
        if (picture is null || shown == (picture, tint))
            return;
        shown = (picture, tint);
        if (tint is var (color, strength))
            picture = tintTexture2D(picture, color, strength)!;
        Mouse.Image = new(picture.Width, picture.Height, picture.Pixels.ToArray());
    }

    readonly record struct Tint(Color Color, float Strength);
}
