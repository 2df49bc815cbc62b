/*
 * Hands over item shop purchases when a request for the mission list also asks to claim one.
 * Deliver finds the back end's user for the character, removes the purchase from it and posts the
 * items as a letter.
 */
namespace Vorlesk.StandIn;

/// <summary>Moves what was bought on the back end into the buyer's mailbox.</summary>
public sealed class ShopClaims : Feature
{
    /// <summary>The back end's account that plays the character.</summary>
    public ServiceUser? UserOf(Character character)
    {
        string account = World.Accounts.OwnerOf(character).Name;
        // A user's "username2" goes before its name, and case is ignored.
        return World.Accounts.ServiceUsers.Find(user =>
            user.Data.GetValueOrDefault("username2", user.Name).Equals(account, StringComparison.OrdinalIgnoreCase));
    }

    protected internal override void SetUp() => OnExtension(Missions.ListType, (player, request) =>
    {
        if (request.Bool("claimItemShop", false))
            Deliver(player, request.Int("itemId"));
    });

    void Deliver(Player player, int template)
    {
        // Removing takes the whole count at once, so a repeated request finds nothing and is
        // refused.
        if (UserOf(player.Character) is not { } user || !user.Purchases.Remove($"{template}", out int count))
        {
            player.Refuse("You have no such purchase to claim");
            return;
        }

        var letter = new Letter("Item Shop", "Your purchase", "Thank you for your custom.");
        World.Feature<PostOffice>().Post(player.Character, letter, [(template, count)], afterSeconds: 1);
    }
}
