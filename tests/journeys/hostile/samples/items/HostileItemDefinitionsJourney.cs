/*
 * Answers for item definition, icon and prefab messages through the inherited Definitions and
 * IconOf. Row passes on the message name as the kind; the others fix it, because their message
 * names differ from it.
 */
namespace Vorlesk.Journeys;

public sealed class HostileItemDefinitionsJourney : HostileMessagesJourney
{
    [Sample("Item", "ItemSet", "Currency", "WeaponProfile", "ItemAudioProfile")]
    Props Row(string kind) => Definitions(kind);

    [Sample("ItemIcon", "InvItemIcon")]
    Props ItemIcon() => IconOf("Item");

    [Sample("CurrencyIcon", "InvCurrIcon")]
    Props CurrencyIcon() => IconOf("Currency");

    [Sample("InvPrefabData")]
    Props Item() => Definitions("Item");

    [Sample("InvSetsPrefabData")]
    Props ItemSet() => Definitions("ItemSet");

    [Sample("InvCurrPrefabData")]
    Props Currency() => Definitions("Currency");
}
