/*
 * Builds the group's frames on the HUD, its loot settings window and its dice window, all of them
 * tied to one UGUIGroupPanel. AddTo starts with Frames, which creates that panel, and passes it to
 * LootSettings and Dice, whose controls call its methods and fill its fields. Member builds one
 * frame from a portrait, bars, a popup and effect icons, and ties them to a UGUIGroupMember of its
 * own. The frames start hidden and both windows inactive.
 */
using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

/// <summary>The frames of the group's members, and its two windows.</summary>
static class GroupFrames
{
    // Four of them fit between the pet bar and the chat on the lowest screen. They are no wider than the player's frame,
    // or they would push the target's aside.
    const float FrameWidth = 168, FrameHeight = 44, PortraitSize = 38;
    /// <summary>
    /// Two rows of 21 with the gap of 2 between them come to 44, the height of a frame, so they end
    /// level with it.
    /// </summary>
    const float EffectSize = 21;
    const int Members = 4, Effects = 6, EffectColumns = 3;

    static readonly Sprite die = Glyphs.Lines("Loot settings", "M3 3h10v10H3zM5.8 5.8h.1M8 8h.1M10.2 10.2h.1", width: 1.5f);

    public static void AddTo(WorldInterface ui)
    {
        // The frames come first because the two windows take the panel that this call creates.
        ui.Hud.Add(HudRegion.Group, Frames().Into(out UGUIGroupPanel panel));
        ui.Add(LootSettings(panel));
        ui.Add(Dice(panel));
    }

    static SceneObject Frames() => Bound<UGUIGroupPanel>(panel => Row(
        IconButton(die, panel.ShowSettings, Theme.SmallControlHeight).Named("Loot settings button").Hint("Loot settings")
            .Into(out panel.settingsButton),
        Column(Repeat(Members, _ => Member().AddTo(panel.memberPanels))).Gap(Theme.TightGap).Aligned(Align.Start))
        .Named("Group panel").Gap(Theme.TightGap).Aligned(Align.Start).Hidden());

    /// <summary>
    /// Each section is exclusive by itself, so a choice of who loots leaves the choice for valuable
    /// items alone. The radios carry no handler here, and Confirm gets no arguments, so the choices
    /// reach the panel only through its fields.
    /// </summary>
    static SceneObject LootSettings(UGUIGroupPanel panel) => Window("Loot settings", Size(280), Column(
        Section(
            "Who loots",
            Radio("Free for all").Into(out panel.lootFreeForAll),
            Radio("Round robin").Into(out panel.lootRoundRobin),
            Radio("The leader").Into(out panel.lootLeader)).Gap(Theme.TightGap).Exclusive(),
        Section(
            "Valuable items",
            Radio("Loot as usual").Into(out panel.gradeNormal),
            Radio("Roll the dice").Into(out panel.gradeDice)).Gap(Theme.TightGap).Exclusive(),
        FormRow("From grade", Dropdown(Theme.QualityNames).Into(out panel.gradeDiceMin), captionWidth: 80),
        Footer("Only the leader can change these.", PrimaryButton("Confirm", panel.Confirm).Into(out panel.confirmButton))))
        .ClosedBy(panel.HideSettings).Inactive().Into(out panel.panelSettings);

    /// <summary>It comes up in a fight, so it keeps clear of the hero and of the banner for errors.</summary>
    static SceneObject Dice(UGUIGroupPanel panel) => Window("Roll for loot", Size(280), Column(
        ItemCells.Display(named: true).Into(out panel.item),
        Bar(Theme.Edge).Into("Fill", out panel.timeRemaning).Into("Text", out panel.TMPTimeRemaning),
        Actions(Button("Pass", panel.Pass).Final(), PrimaryButton("Roll", panel.Roll).Final())))
        .ClosedBy(panel.Pass).Pinned(Anchor.Bottom, x: 220, y: 228).Inactive().Into(out panel.dicePanel);

    /// <summary>
    /// The popup hangs on the inner panel and not on the row, so it opens at the edge of the frame
    /// and not beyond the effect icons.
    /// </summary>
    static SceneObject Member() => Bound<UGUIGroupMember>(frame => Row(
        Panel(Row(Portrait(frame), Lines(frame)).Gap(6)).Named("Frame").Size(FrameWidth, FrameHeight).Padding(new(3, 3, 6, 3))
            .With(Popup(frame).Into(out frame.popupMenu)),
        EffectIcons(frame))
        .Named("Member frame").Gap(Theme.TightGap).Aligned(Align.Start).Inactive());

    /// <summary>
    /// The safe zone sign precedes the six effect icons, so the grid holds seven cells in three
    /// columns. The sign stays out of effectButtons, whose indexes therefore start at the first
    /// effect.
    /// </summary>
    static SceneObject EffectIcons(UGUIGroupMember frame) => Grid(
        EffectColumns,
        [
            EffectsHud.SafeZone(EffectSize).Into(out frame.safe_zone_status),
            .. Repeat(Effects, _ => EffectsHud.Icon(EffectSize).AddTo(frame.effectButtons)),
        ]).Gap(2).CellSize(EffectSize, EffectSize);

    static SceneObject Portrait(UGUIGroupMember frame) => Element("Portrait").Size(PortraitSize, PortraitSize).With(
        Icon(CombatSigns.Stranger).Named("Face").Filling().Into(out frame.portrait),
        Picture(Shapes.Box, Theme.Shade).Named("Away").Filling().Inactive().Into(out frame.portraitOffline),
        Icon(CombatSigns.Crown, 16).Named("Leader").Pinned(Anchor.TopLeft, -5, 6).Into(out frame.leaderIcon));

    /// <summary>
    /// The lines fill the portrait's height exactly: 15 for the name, 15 for health, 6 for mana and
    /// two gaps of 1 make 38. If one grows, PortraitSize and FrameHeight have to follow.
    /// </summary>
    static SceneObject Lines(UGUIGroupMember frame) => Column(
        Row(
            CutOff(Caption().Named("Name").Colored(Theme.Text).Bold().Into(out frame.name)).Height(15).Grow(),
            Caption().Named("Level").Colored(Theme.Accent).OneLine().MaxWidth(40).Into(out frame.levelText)).Height(15),
        Bar(Theme.Health, 15).Named("Health").FontSize(Theme.SmallestTextSize)
            .Into("Fill", out frame.ihealthBar).Into("Text", out frame.healthText),
        Bar(Theme.Mana, 6).Named("Mana").Into("Fill", out frame.imanaBar)).Gap(1).Grow();

    /// <summary>It opens to the side, clear of the frames below.</summary>
    static SceneObject Popup(UGUIGroupMember frame) =>
        UnitFrames.Popup(MenuItem("Make leader", frame.PromoteToLeader), MenuItem("Kick", frame.Kick))
            .Pinned(Anchor.TopRight, x: 2).Set<UiRect>(rect => rect.Pivot = Anchor.TopLeft);
}
