/*
 * Builds the frame of the current target from the pieces in UnitFrames, with a grid of effect
 * icons from EffectsHud below. Build first gives UGUITargetPortrait its pictures and colours, then
 * stores the elements in its fields as they are made. The component can then fill in the target's
 * details, and the menu items call its command methods. The whole frame starts hidden.
 */
using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

/// <summary>The frame of the current target, with its effects below it.</summary>
static class TargetFrame
{
    /// <summary>
    /// IconGrid puts the safe zone marker before the effects, so the grid holds 1 + 7 = 8 cells.
    /// When all of them show, the last effect moves to a second row.
    /// </summary>
    const int EffectColumns = 7, EffectCount = 7;

    public static SceneObject Build() => Bound<UGUITargetPortrait>(frame =>
    {
        Configure(frame);
        // levelBadge is found by the name "Level" that UnitFrames.Portrait gives its badge, so
        // renaming it there breaks the lookup here. Each menu item is stored in a field of its
        // own, which lets the component treat items separately for different targets. The popup is
        // attached to the upper frame and not to the column, so it hangs from that frame's corner
        // and not from below the effects.
        return Column(
            UnitFrames.Frame(
                UnitFrames.Portrait(out frame.portrait, out frame.levelText).Into("Level", out frame.levelBadge).With(
                    Icon(size: 22).Named("Rank").Pinned(Anchor.TopLeft, -5, 6).Into(out frame.mobTypeImage)),
                Row(
                    Icon(size: 11).Named("Reaction").Into(out frame.LightImage),
                    Label().Named("Name").Bold().OneLine().Grow().Rich().Into(out frame.name),
                    Icon(Icons.Named("Sword"), 18).Named("Hostile").Into(out frame.agroImage),
                    GlyphButton(Glyphs.Down, frame.TogglePopupMenu).Named("Menu button").Into(out frame.menuPopupButton))
                    .Gap(2).Height(Theme.SmallControlHeight),
                UnitFrames.Health(forTarget: true),
                Row(
                    Caption().Named("Subtitle").OneLine().Grow().Into(out frame.TMPDescriptionText),
                    Caption("Right-click to repair").OneLine().Inactive().Into(out frame.repairHint),
                    Caption().Named("Species").OneLine().Into(out frame.TMPSpeciesText)).Height(20))
                .With(UnitFrames.Popup(
                    MenuItem("Whisper", frame.WhisperOptionClicked).Into(out frame.WhisperButton),
                    MenuItem("Mail", frame.MailOptionClicked).Into(out frame.MailButton),
                    MenuItem("Invite to group", frame.InviteOptionClicked).Into(out frame.InviteGroupButton),
                    MenuItem("Trade", frame.TradeOptionClicked).Into(out frame.TradeButton),
                    MenuItem("Duel", frame.DuelOptionClicked).Into(out frame.DuelButton),
                    MenuItem("Invite to guild", frame.GuildCommand).Into(out frame.guildButton),
                    MenuItem("Inspect", frame.InfoOptionClicked).Into(out frame.InfoButton),
                    MenuItem("Add friend", frame.FriendCommand).Into(out frame.friendButton),
                    MenuItem("Block", frame.BlockCommand).Into(out frame.blockButton),
                    MenuItem("Report", frame.OpenReportPanel).Into(out frame.reportButton),
                    MenuItem("Help to build", frame.BuildHelpCommand).Into(out frame.buildHelpButton),
                    MenuItem("Repair", frame.BuildRepairCommand).Into(out frame.buildRepairButton),
                    MenuItem("Dismiss pet", frame.DespawnCommand).Into(out frame.petDespawnButton)).Into(out frame.popupMenu)),
            EffectsHud.IconGrid(
                EffectColumns, EffectCount, frame.effectButtons, EffectsHud.SafeZone().Into(out frame.safe_zone_status)))
            .Named("Target frame").Gap(Theme.TightGap).Aligned(Align.Start).Hidden();
    });

    /// <summary>
    /// Sets only what the component chooses from, a light and a name colour for each reaction and a
    /// sign for two ranks. The elements that show them are made in Build.
    /// </summary>
    static void Configure(UGUITargetPortrait frame)
    {
        frame.friendlyImage = CombatSigns.Friendly;
        frame.friendlyNameColour = Theme.Good;
        frame.neutralImage = CombatSigns.Neutral;
        frame.neutralNameColour = Theme.Accent;
        frame.enemyImage = CombatSigns.Hostile;
        // A fifth of the way from Bad to the text colour: a channel of 0.5 against 1.0 becomes
        // 0.6. The name is thus closer to ordinary text than the light, which keeps the plain Bad
        // colour.
        frame.enemyNameColour = Theme.Bad.LerpTo(Theme.Text, 0.2f);

        // Bosses and rare creatures; all others go unmarked.
        frame.mobtypeDefinition = [new(2, additionalImage: CombatSigns.Crown), new(3, additionalImage: CombatSigns.Star)];
    }
}
