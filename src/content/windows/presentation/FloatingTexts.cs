/*
 * Builds the layer of texts that float over figures: one element over its whole parent, with a
 * canvas that follows the world and a controller that holds the panel template. Panel makes that
 * template from a chat bubble and a combat text, and hands both to the fields of the
 * UGUIFloatingMobPanel as it goes. Style sets the same component's colours, times and speeds.
 */
using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

/// <summary>Combat numbers and chat bubbles. They lie under the HUD, and let the pointer through.</summary>
public static class FloatingTexts
{
    /// <summary>A combat text's sizes and distances are given in units of this many of the canvas's.</summary>
    const float CombatTextUnit = 0.3f;

    // Over the two lines of a name plate.
    const float BubbleLift = 44, CombatTextLift = 34;

    /// <summary>
    /// White and pointing down, so that Bubble can tint it like the panel above it.
    /// </summary>
    static readonly Sprite tail = Sprite.FromSvg(14, 8, """<path d="M0 0h14L7 8z" fill="#fff"/>""", name: "Bubble tail");

    public static void AddTo(WorldInterface ui) => ui.Add(Build(), WindowLayer.World);

    public static SceneObject Build() => Element("Floating texts").Filling()
        .With<Canvas>(canvas => canvas.FollowsWorld = true)
        .With<UGUIFloatingMobPanelController>(controller =>
        {
            controller.panelPrefab = Panel();
            controller.CallbackOrder = 1000;
        });

    static UGUIFloatingMobPanel Panel() => Template<UGUIFloatingMobPanel>(panel =>
    {
        Style(panel);
        // The holder has no size and the label is pinned to its centre, so scaling the holder
        // shrinks the text about one point. At 0.3, the label's 1200 by 120 covers 360 by 36 of
        // the canvas's units.
        SceneObject combat = Element("Combat").Size(0, 0).Pinned(Anchor.Center, y: CombatTextLift).With(
            Label().Named("Combat text").Centered().Outlined().Size(1200, 120).Pinned(Anchor.Center)
                .Set<Label>(label =>
                {
                    // Replaces the width that Outlined has just set, which would be too thin once
                    // scaled: 5 * 0.3 gives 1.5.
                    label.OutlineWidth = 5;
                    label.Wraps = false;
                }).Into(out panel.combatText));
        combat.LocalScale = new(CombatTextUnit);
        // ClickThrough has to come last, because it changes only the visuals that are in the tree
        // when it runs. It reaches inactive ones too, and so the bubble's background.
        return Element("Floating panel").Size(0, 0).Pinned(Anchor.Center).With(Bubble(panel), combat).ClickThrough();
    });

    static SceneObject Bubble(UGUIFloatingMobPanel panel)
    {
        SceneObject bubble = Column(Label().Named("Said").Colored(Theme.TextOnAccent).Centered().Into(out panel.chatText))
            .Named("Bubble").MaxWidth(520).Padding(new(10, 6)).Backed(Shapes.Panel, Theme.Text)
            .Pinned(Anchor.Bottom, y: BubbleLift);
        // The tail is pinned, which keeps it out of the column's layout, and has the background's
        // colour so that the two look like one shape. The bubble starts inactive.
        return panel.chatPanel = bubble.With(Picture(tail, Theme.Text).Size(14, 8).Pinned(Anchor.Bottom, y: -7)).Inactive();
    }

    static void Style(UGUIFloatingMobPanel panel)
    {
        panel.usingWorldSpaceCanvas = false;
        panel.chatDisplayTime = 5;
        panel.CombatTextFont = panel.SelfDamageFont = panel.SelfDamageCritFont = panel.EnemyDamageCritFont = FontWeight.Bold;
        panel.CombatHealFont = panel.CombatHealCritFont = panel.XPFont = panel.MessageFont = FontWeight.Bold;

        panel.DamageColor = Color.White;
        panel.CriticalDamageColor = Color.Hex(0xFFC83C);
        panel.HealColor = Color.Hex(0x7CF06A);
        panel.CriticalHealColor = Color.Hex(0xC2FF8A);
        panel.SelfDamageColor = Color.Hex(0xFF5A4A);
        panel.XPTextColor = Color.Hex(0xDDB4FF);
        panel.damageTypeColor =
        [
            new("fire", Color.Hex(0xFFA050), Color.Hex(0xFF7A28)),
            new("lightning", Color.Hex(0xA8E4FF), Color.Hex(0x5CC8FF)),
            new("nature", Color.Hex(0xC4E060), Color.Hex(0xA0E020)),
        ];

        panel.NormalDamageDisplayTime = 1.5f;
        panel.CriticalDmgDisplayTime = 1.5f;
        panel.initialAlphaFactor = 3;
        panel.combatColorSpeed = 2;
        panel.combatTextSpeed = 130;
        panel.initialScaleFactor = 2.2f;
        panel.combatTextScaleDownSpeed = 6;
        panel.CriticalSizeUpRate = 0.12f;
        panel.CriticalSizeDownRate = 0.06f;
    }
}
