/*
 * Opens the bank and moves items in and out of it. Storing and retrieving share Transfer and
 * differ in the target place and in whether a swap is possible.
 */
namespace Vorlesk.StandIn;

/// <summary>The bank, which can be reached from anywhere.</summary>
public sealed class Bank : ItemFeature
{
    public void Open(Player player) => SendBank(player, open: true);

    protected internal override void SetUp()
    {
        OnExtension("zv.GET_BANK_ITEMS", (player, _) => Open(player));
        OnExtension("zv.STORE_ITEM_IN_BANK", (player, request) =>
            Transfer(player, request, Owned(player).Bank.At(request.Int("bankSlot")), request.Bool("swap")));
        OnExtension("zv.RETRIEVE_ITEM_FROM_BANK", (player, request) =>
            Transfer(player, request, Owned(player).At(request.Int("containerNum"), request.Int("slotNum")), swap: false));
    }

    void Transfer(Player player, Props request, Place? to, bool swap)
    {
        Belongings owned = Owned(player);
        // The source may be in the bags or the bank, so a request can also move an item within the
        // bank.
        if (to is not null && owned.InBagsOrBank(ItemOid(request)) is { Item: { } item } from)
        {
            if (RowOf(item).Binding == ItemRow.BindsWhenTaken)
                player.RefuseWithCode("InvalidItem");
            else
                Move(owned, from, to, request.Int("count"), swap);
        }

        // Both are sent even after a refusal, so the client's view matches what is stored.
        SendBags(player);
        SendBank(player);
    }
}
