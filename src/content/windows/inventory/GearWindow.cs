/*
 * Builds a window with three pages for socketing, emptying sockets and enchanting, all driven by
 * one UGUIGearModification. The pages have the same shape: places for items, a description, a
 * progress bar and an order row with a price and a button. Each page has its own slots, texts,
 * price list and button in the component, handed out through the out parameters of Place and
 * Order. The tabs call the component, which is also given the colours for the chosen tab and the
 * others.
 */
using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

/// <summary>The smith's window, with a page for each kind of work.</summary>
static class GearWindow
{
    public static void AddTo(WorldInterface ui) => ui.Add(Build());

    static SceneObject Build() => Window<UGUIGearModification>("Modify gear", Size(380, 384), gear =>
    {
        gear.selectedColor = Theme.Accent;
        gear.defauiltColor = Theme.Muted;
        gear.selectedImageColor = Theme.Accent;
        // Clear hides the underline of the tabs that are not chosen.
        gear.defauiltImageColor = Color.Clear;
        return Column(
            TabBar(
                UnderlinedTab("Socket", gear.ShowSocketing, out gear.socketingText, out gear.socketingImage),
                UnderlinedTab("Reset", gear.ShowResetSockets, out gear.resetSocketsText, out gear.resetSocketsImage),
                UnderlinedTab("Enchant", gear.ShowEnchanting, out gear.enchantingText, out gear.enchantingImage)),
            Stack(
                Socketing(gear).Into(out gear.socketPanel),
                Resetting(gear).Into(out gear.resetSocketPanel).Inactive(),
                Enchanting(gear).Into(out gear.enchantPanel).Inactive()).Named("Pages").Grow());
    }).BesideBags();

    /// <summary>
    /// The only page with two places, since it needs both the item and the gem. It starts active,
    /// while the other two start inactive.
    /// </summary>
    static SceneObject Socketing(UGUIGearModification gear) => Column(
        Place("Item with sockets", out gear.itemSocketingSlot, out gear.itemToSocketName),
        Place("Gem", out gear.itemSlot, out gear.itemToPutInSocketName),
        Paragraph().Grow().Into(out gear.itemToPutInSocketDectiption),
        Progress().Into(out gear.progressSlider),
        Order(gear.currency1, "Set the gem", gear.ClickEmbed, () => gear.CanEmbed, out gear.embedButton));

    /// <summary>
    /// Uses currency2 and the reset progress bar, so its price and progress stay apart from those
    /// of the other pages.
    /// </summary>
    static SceneObject Resetting(UGUIGearModification gear) => Column(
        Place("Item to empty", out gear.itemResetSocketSlot, out gear.itemToRecetSocketName),
        Paragraph().Grow().Into(out gear.itemResetSocketDectiption),
        Progress().Into(out gear.resetProgressSlider),
        Order(gear.currency2, "Empty the sockets", gear.ClickResetSockets, () => gear.CanResetSockets, out gear.resetButton));

    /// <summary>
    /// Follows the same pattern with currency3 and the enchant fields.
    /// </summary>
    static SceneObject Enchanting(UGUIGearModification gear) => Column(
        Place("Weapon or armour", out gear.enchantSlot, out gear.itemToEnchantName),
        Paragraph().Colored(Theme.Good).Grow().Into(out gear.enchantDectiption),
        Progress().Into(out gear.enchantProgressSlider),
        Order(gear.currency3, "Enchant the item", gear.ClickEnchant, () => gear.CanEnchant, out gear.enchantButton));

    /// <summary>
    /// Makes a drop slot beside its role and the item's name. The slot and the name go out
    /// separately, because the component keeps them in different fields.
    /// </summary>
    static SceneObject Place(string role, out UGUIGearSocketSlot slot, out Label itemName) => Card(Row(
        Slot().With<UGUIGearSocketSlot>().Named($"{role} slot").Into(out slot),
        TwoLines(Caption(role), Label().Bold().Into(out itemName))));

    /// <summary>
    /// Starts hidden, so a page shows no empty bar before work begins.
    /// </summary>
    static SceneObject Progress() => Gauge(Theme.Accent, 10).Named("Progress").Inactive();

    /// <summary>
    /// The condition is passed as a function, so the button can follow the component's state as it
    /// changes instead of keeping the value from building time. Price adds three inactive amounts
    /// to the given list.
    /// </summary>
    static SceneObject Order(
        List<UGUICurrency> price, string caption, Action ordered, Func<bool> condition, out Button button) => Column(
        Caption("Drag or right-click an item in your bags."),
        Divider(),
        Row(
            CurrencyWidgets.Price(price), Spacer(),
            PrimaryButton(caption, ordered).Final().UsableWhile(condition).Into(out button)));
}
