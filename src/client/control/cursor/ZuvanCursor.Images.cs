/*
 * Picks the pointer's picture and tint. UpdateContextCursor works out a state for a node through
 * StateOver and passes it to SetCursor, which repaints when the state changes and prefers a
 * carried icon, then the picture of a hovered object, then the one for the state. An object with
 * its own picture comes in through SetMouseOverObject, which paints at once and sets the state
 * resourceNode. FollowReach then changes the tint as the player crosses that object's range, until
 * ClearMouseOverObject withdraws it.
 */
namespace Zuvan;

// Which picture the pointer has.
public sealed partial class ZuvanCursor
{
    const int CarriedIconPixels = 32;

    /// <summary>
    /// One that is not set leaves the pointer with its last picture, since PointerImage.Show
    /// ignores null.
    /// </summary>
    public Texture? defaultCursor, attackCursor, lootCursor, speakCursor, skinCursor, socketCursor;
    public CursorState cursorState = CursorState.Default;

    readonly PointerImage image = new();
    ZuvanNode? mouseOverObject;
    Texture? mouseOverCursor;
    float activeDistance = NodeOffers.ArmsReach;
    /// <summary>
    /// The reach as last painted for the hovered object, so that FollowReach repaints only when it
    /// flips.
    /// </summary>
    bool distanceOk;

    public void SetCursor(CursorState state)
    {
        if (state == cursorState)
            return;
        cursorState = state;
        if (Carried.Icon is { } icon)
            image.Show(icon.ToTexture(CarriedIconPixels, CarriedIconPixels));
        else if (isOverObject() && mouseOverCursor is not null)
            image.Show(mouseOverCursor);
        else
            image.Show(PictureOf(state), TintOf(state));
    }

    /// <summary>For an object that handles its own clicks. Until it is withdrawn, the cursor looks at nothing else.</summary>
    public void SetMouseOverObject(ZuvanNode node, Texture? cursor, float activeDistance)
    {
        mouseOverObject = node;
        mouseOverCursor = cursor;
        this.activeDistance = activeDistance;
        // No ordinary state equals this one, so the next SetCursor with such a state gets past its
        // early return and repaints.
        cursorState = CursorState.resourceNode;
        // Without a player the distance is null and the comparison false, which counts as out of
        // reach.
        distanceOk = node.DistanceFromPlayer <= activeDistance;
        image.Show(cursor, distanceOk ? null : PointerTint.Refused);
    }

    public void ClearMouseOverObject(ZuvanNode? node)
    {
        // The default picture is shown whichever node is given, but only the one that declared
        // itself last is forgotten. A late call for A does not withdraw B.
        image.Show(defaultCursor);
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
        bool inEarshot = distance < NodeOffers.TalkingReach;
        CursorState speak = inEarshot ? CursorState.Speak : CursorState.Speak_Error;
        CursorState take = inEarshot ? CursorState.Loot : CursorState.Loot_Error;
        // The first arm that holds wins, so the order is the priority. At 5 metres a lootable body
        // gives Loot_Error, its limit being 4, while itemavailable gives Loot, its limit being 6.
        // Only attackable nodes get past the test for attackable, and of those a peaceful one, or
        // one without a targetType, leaves the cursor alone.
        return node switch
        {
            _ when node.Is("lootable") => distance < NodeOffers.ArmsReach ? CursorState.Loot : CursorState.Loot_Error,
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
            _ => distance < NodeOffers.ArmsReach ? CursorState.Attack : CursorState.Attack_Error,
        };
    }

    static PointerTint? TintOf(CursorState state) => state switch
    {
        CursorState.Speak_Error or CursorState.Attack_Error or CursorState.Loot_Error or CursorState.Skin_Error =>
            PointerTint.OutOfReach,
        CursorState.Socket_Error => PointerTint.Refused,
        _ => null,
    };

    /// <summary>
    /// States without an arm, such as Cast and resourceNode, get the default picture.
    /// </summary>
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
        // Without a player, or where StateOver gives none, neither branch sets anything and the
        // last state stays.
        if (node is null || IsMouseOverUI())
            SetCursor(CursorState.Default);
        else if (node.DistanceFromPlayer is { } distance && StateOver(node, distance) is { } state)
            SetCursor(state);
    }

    void FollowReach()
    {
        if (mouseOverObject.OrNone is not { } node || mouseOverCursor is null)
            return;
        // With an activeDistance of 4, walking from 3 to 5 metres flips this and greys the
        // picture. Coming back to exactly 4 restores it, as the limit is included here, unlike in
        // StateOver.
        bool inReach = node.DistanceFromPlayer <= activeDistance;
        if (inReach == distanceOk)
            return;
        distanceOk = inReach;
        image.Show(mouseOverCursor, inReach ? null : PointerTint.LeftBehind);
    }
}
