/*
 * Builds the two rows of buttons for the switches region, with the emoji panel above them. Build
 * first sets the colours and sprites of the input controller, because the buttons made afterwards
 * read some of them. The buttons call the controller's toggles, and their pictures go back into
 * its fields so that it can show each state. Action and Switch both make their buttons through
 * Square.
 */
using Dornwix;
using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

/// <summary>The buttons above the menu bar: attacking and riding in one row, the switches in the next.</summary>
static class HudSwitches
{
    const float ActionSize = 40, SwitchSize = 32, SignSize = 20;

    /// <summary>
    /// A sign's name is also read by the player: Switch uses it as the button's name and, when no
    /// other hint is given, as its hint.
    /// </summary>
    static readonly Sprite ClickToMove = Sign("Click to move", "M4 2.5v10l3-2.6 1.8 3.8 1.8-.9L8.8 9.2H12.5z");
    static readonly Sprite AutoAttack = Sign("Auto-attack", "M13.5 2.5h-2.5L5.5 8.5l2 2L13.5 5zM4 7.5 8.5 12M6 10l-3.2 3.2");
    static readonly Sprite AutoLoot =
        Sign("Auto-loot", "M6.2 5 5 2.5h6L9.8 5zM6.2 5C2 8 1.5 13.5 5.5 13.5h5C14.5 13.5 14 8 9.8 5M8 8v3");
    static readonly Sprite AutoRun = Sign("Auto-run", "M3.5 8 8 3.5 12.5 8M3.5 12.5 8 8l4.5 4.5");
    static readonly Sprite Minimap =
        Sign("Show or hide the minimap", "M2 4.5 6 3l4 1.5L14 3v8.5L10 13l-4-1.5L2 13zM6 3v8.5M10 4.5V13");
    static readonly Sprite OtherBar = Sign("Switch action bars", "M3 5.5h10L10.5 3M13 10.5H3L5.5 13");
    static readonly Sprite Smile = Sign("Emoji", "M14 8A6 6 0 1 1 2 8a6 6 0 0 1 12 0zM5.5 9.5q2.5 2.8 5 0M6 6v.5M10 6v.5");

    public static void AddTo(WorldInterface ui) => ui.Hud.Add(HudRegion.Switches, Build(ui.Hud.Controls));

    static SceneObject Build(InputControllerExtension controls)
    {
        // Must be set before the rows are built, as the lit picture of the auto-loot switch takes
        // this colour.
        controls.enabledColor = Theme.Good.LerpTo(Color.White, 0.1f);
        controls.lockStateOn = Glyphs.Lock;
        controls.lockStateOff = Glyphs.Unlock;
        // Must also come before the rows, since the mount button starts with this sprite.
        controls.dismountedSprite = Icons.Named("Mount");
        controls.mountedSprite = Icons.Named("Boots");
        // Made ahead of the column because the Smile switch has to refer to it in order to open
        // and close it.
        SceneObject emoji = EmojiPanel(controls);

        // Auto-loot shows its state with a second, coloured icon over the first, disabled at the
        // start, while the other switches hand over their own picture. Its longer hint would also
        // become its name, so Named puts the sign's name back. The attack button has no click
        // action, as its ComboButton takes that part. The basic ability starts without a picture
        // and stores the empty one in button.image.
        return Column(
            emoji,
            Strip(
                Action("Mount", "Mount or dismount (Ctrl+G)", controls.dismountedSprite, controls.ToggleMount)
                    .Into(out controls.dismountButton).Into("Picture", out controls.dismountButtonIcon).Inactive(),
                MountFoldOut.Build(ActionSize),
                StatusWidgets.Unstuck(),
                Bound<AutoAttackActionButton>(button =>
                    Action("Basic ability", "Use your basic ability", null, button.Activate).EachClick()
                        .Into("Picture", out button.image)),
                Action("Attack", "Hold to attack (Space)", Icons.Named("Sword"), null).EachClick().With<ComboButton>()),
            Strip(
                Switch(Smile, () => emoji.Active = !emoji.Active),
                Switch(Minimap, controls.ToggleMinimap),
                Switch(OtherBar, controls.ToggleAction),
                Switch(Glyphs.Unlock, controls.LockState, "Lock the action bars").Into("Picture", out controls.lockStateImage),
                Switch(AutoLoot, controls.ToggleAutoLoot, "Auto-loot good items from the ground").Named(AutoLoot.Name).With(
                    Icon(AutoLoot, SignSize).Colored(controls.enabledColor).Pinned(Anchor.Center)
                        .Set<Image>(lit => lit.Enabled = false).Into(out controls.autoLootON)),
                Switch(ClickToMove, controls.ToggleClickToMove).Into("Picture", out controls.clickToMoveON),
                Switch(AutoAttack, controls.ToggleAutoAttack).Into("Picture", out controls.autoAttackON),
                Switch(AutoRun, controls.ToggleAutoRun).Into("Picture", out controls.autoRunON1)))
            .Named("Switches").Aligned(Align.End).Gap(Theme.TightGap);
    }

    static SceneObject EmojiPanel(InputControllerExtension controls)
    {
        // Kept in a variable so that the emoji buttons inside can close it.
        SceneObject panel = Glass().Named("Emoji panel").Padding(Theme.TightGap).Inactive();
        // Zip pairs pictures and codes by position and stops at the end of the shorter list, so
        // both must keep the same order and length.
        return panel.With(Grid(6, Emojis.All.Zip(ChatText.EmojiCodes, (picture, code) => IconButton(picture, () =>
        {
            // The codes are stored in brackets, but PlayEmoji gets the bare word: "(smile)"
            // becomes "smile".
            controls.PlayEmoji(code.Trim('(', ')'));
            panel.Active = false;
        }, ActionSize))).Gap(Theme.TightGap).CellSize(ActionSize, ActionSize));
    }

    static SceneObject Strip(params IEnumerable<SceneObject> buttons) => Row([.. buttons]).Gap(Theme.TightGap);

    /// <summary>
    /// The picture is smaller than the button by Theme.Gap. Both it and the click action may be
    /// null, for buttons whose component supplies them.
    /// </summary>
    static SceneObject Action(string name, string hint, Sprite? picture, Action? clicked) =>
        Square(Icon(picture, ActionSize - Theme.Gap), ActionSize, clicked).Named($"{name} button").Hint(hint);

    static SceneObject Switch(Sprite sign, Action clicked, string? hint = null) =>
        Square(Icon(sign, SignSize), SwitchSize, clicked).Named(hint ?? sign.Name).Hint(hint ?? sign.Name);

    /// <summary>
    /// The name "Picture" is what the Into calls in Build look for, so it must change in both
    /// places or in neither.
    /// </summary>
    static SceneObject Square(SceneObject picture, float size, Action? clicked) =>
        Button(clicked, picture.Named("Picture")).Size(size, size).Padding(0);

    static Sprite Sign(string name, string path) => Glyphs.Lines(name, path, width: 1.4f);
}
