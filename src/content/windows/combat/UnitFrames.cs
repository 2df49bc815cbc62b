using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

/// <summary>The player's frame, and the pieces that it shares with the target's.</summary>
static class UnitFrames
{
    public const float Width = 268, Height = 82;

    const float PortraitSize = 68;
    const float HealthHeight = 18, ManaHeight = 16;

    /// <summary>Slow enough to be seen: a tenth of the bar takes nearly half a second.</summary>
    const float TrailSpeed = 0.004f;

    public static SceneObject Player() => Bound<UGUIPortrait>(frame => Frame(
        Portrait(out frame.portrait, out frame.levelText).With(
            Icon(CombatSigns.Crown, 20).Named("Leader").Pinned(Anchor.TopLeft, -4, 6).Into(out frame.leaderIcon)),
        Row(
            Label().Named("Name").Bold().OneLine().Grow().Into(out frame.Name),
            CurrencyWidgets.Amount().FontSize(Theme.CaptionSize).Into(out frame.currencyPrem)),
        Health(forTarget: false),
        StatBar("mana", Theme.Mana, ManaHeight).Named("Mana"),
        Row(Figure("Weapon", "attack_value_min"), Spacer(), Figure("Armour", "defence")))
        .Named("Player frame")
        .With(Popup(MenuItem("Leave group", frame.LeaveGroup)).Into(out frame.popupMenu)));

    /// <summary>It takes no room until the shield is up.</summary>
    public static SceneObject Shield(string name) => Bound<UGUIShieldDisplay>(shield =>
    {
        shield.shieldName = name;
        return Row(
            Row(Icon(Icons.Named(name), 18), Bar(Theme.Shield, ManaHeight).Grow()).Named("Absorbs").Gap(Theme.TightGap).Grow()
                .Hint("Damage that your shield can still absorb").Inactive()
                .Into(out shield.amountObject).Into("Fill", out shield.imageAmountFill).Into("Text", out shield.amountText),
            Bar(Theme.Edge, ManaHeight).Named("Hits").Width(56).Hint("Hits that your shield can still take").Inactive()
                .Into(out shield.hitCountObject).Into("Fill", out shield.imageHitCountFill).Into("Text", out shield.hitCountText))
            .Named("Shield display").Width(Width).Gap(Theme.TightGap).Grouped().Into(out shield.canvasGroup);
    });

    public static SceneObject Frame(SceneObject portrait, params Elements lines) =>
        Panel(Row(portrait, Column(lines).Gap(2).Grow())).Padding(new(6, 4, Theme.Gap, 4)).Justified(Align.Center)
            .Size(Width, Height);

    public static SceneObject Portrait(out Image picture, out Label level) =>
        Element("Portrait").Size(PortraitSize, PortraitSize).With(
            Icon(CombatSigns.Stranger).Named("Face").Filling().Into(out picture),
            Badge().Named("Level").Pinned(Anchor.BottomLeft, -1, -1).Into(out level));

    public static SceneObject Health(bool forTarget) => StatBar("health", Theme.Health, HealthHeight, forTarget).Named("Health");

    /// <summary>A bar of a property and its "-max", over a pale trail.</summary>
    public static SceneObject StatBar(string stat, Color color, float height, bool forTarget = false) => Bound<UGUIStatBar>(bar =>
    {
        bar.prop = stat;
        bar.propMax = $"{stat}-max";
        bar.forTarget = forTarget;
        bar.delaySpeed = TrailSpeed;
        SceneObject trail = Picture(Shapes.Strip, color.LerpTo(Theme.Text, 0.7f)).Named("Trail").Filling(2);
        SceneObject element = Bar(color, height).FontSize(Theme.SmallestTextSize)
            .Into("Fill", out bar.barImage).Into("Text", out bar.label).With(trail.Into(out bar.barImageDelay));
        trail.SiblingIndex = 0;
        return element;
    });

    /// <summary>A closed menu that hangs from the frame's lower right corner, over the rest of the HUD.</summary>
    public static SceneObject Popup(params Elements items) =>
        Menu(items).Pinned(Anchor.BottomRight, y: -2).Set<UiRect>(rect => rect.Pivot = Anchor.TopRight)
            .With<Canvas>(canvas => canvas.Order = 1).Inactive();

    /// <summary>Captioned as on the character sheet, so that it is not taken for the total attack or defence there.</summary>
    static SceneObject Figure(string caption, string stat) => Row(
        Caption(caption).FontSize(Theme.SmallestTextSize).OneLine(),
        Label().FontSize(Theme.SmallestTextSize).OneLine().With<UGUIStatText>(text => text.prop = stat))
        .Named($"{caption} figure").Gap(Theme.TightGap);
}
