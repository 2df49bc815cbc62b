/*
 * Handles the sending of mail and writes the replies of the make-believe players. Send checks the
 * request, takes the money and the items from the player, and gives the letter to PostOffice for a
 * player's character or to Answer for a make-believe one. PostOffice uses this class too: it posts
 * FirstLetters to a newcomer, and its Return can end in Answer when the sender is make-believe.
 */
namespace Vorlesk.StandIn;

/// <summary>Takes the letters that players write. The make-believe players answer, and send back what was enclosed.</summary>
public sealed class PenFriends : ItemFeature
{
    public const double SecondsToAnswer = 5;

    /// <summary>What every character finds in the mailbox once, oldest first.</summary>
    public static Letter[] FirstLetters() =>
    [
        new("Morwick", "An emerald, cash on delivery", "Dug up only last night. Take it and you pay the price, or send it back.")
        {
            Items = [new(ItemIds.Emerald)],
            Money = 12_50,
            CashOnDelivery = true,
        },
        new("Tashka", "Welcome to the valley", "A few things for the road.\nWrite back when you have settled in!\n\nTashka")
        {
            Items = [new(ItemIds.Meat) { Count = 3 }, new(ItemIds.Herb) { Count = 5 }],
            Money = 20_75,
        },
    ];

    public void Answer(Player writer, string penFriend, Letter letter)
    {
        string thanks = letter.IsEmpty ? "How good to hear from you!"
            : letter.CashOnDelivery ? "I have no coin to spare, so here are your goods back."
            : "That is kind of you, but I cannot keep this.";
        string subject = letter.Subject.StartsWith("Re: ") ? letter.Subject : $"Re: {letter.Subject}";
        // The copy keeps Items, Money and Currency, and that is how the enclosed goods travel back
        // to the writer.
        Letter answer = letter with { Sender = penFriend, Subject = subject, Body = $"{thanks}\n\n{penFriend}" };
        World.Feature<PostOffice>().Post(writer.Character, answer, SecondsToAnswer);
    }

    protected internal override void SetUp() => OnExtension("inventory.SEND_MAIL", (player, request) =>
        player.Send("MailSendResult", new() { ["result"] = Send(player, request) }));

    /// <summary>Gives the result. Nothing has moved unless that is "Success".</summary>
    string Send(Player player, Props request)
    {
        string name = request.String("recipient").Trim();
        bool cashOnDelivery = request.Bool("CoD");
        var letter = new Letter(player.Name, request.String("subject"), request.String("message"));
        Belongings owned = Owned(player);
        // Distinct keeps an item named twice from being lifted twice. One that is not in the bags
        // gives a null place, which is refused below before any place is used.
        List<Place?> places = [.. request.Rows("numItems", "*#").Select(row => row.OidOrNone("item")).OfType<OID>().Distinct()
            .Select(oid => owned.InBags(oid.ToLong()))];
        long money = request.Rows("numCurrencies", "currency*#")
            .Sum(row => Currencies.InCopper(row.Int("Type"), Math.Clamp(row.Long("Amount"), 0, int.MaxValue)));

        Character? recipient = World.Accounts.FindCharacter(name);
        WorldObject? penFriend = People.Named(name);
        if (recipient is null && penFriend is null)
            return "There is no player of that name.";
        if (places.Contains(null))
            return "An attachment is no longer in your bags.";
        if (places.Exists(place => place!.Item!.Bound))
            return "A soulbound item cannot be sent.";
        if (cashOnDelivery && places.Count == 0)
            return "Cash on delivery needs an item.";
        // Spending comes last among the checks because it takes the money at once. With cash on
        // delivery the amount is a price for the recipient to pay, so nothing is taken here.
        if (!cashOnDelivery && !Purse.Spend(player, money))
            return "You do not have that much money.";

        letter.Items.AddRange(places.Select(place => owned.Lift(place!, int.MaxValue)));
        SendBags(player);
        // For a make-believe recipient the price of a cash-on-delivery letter is dropped, or the
        // answer would bring the writer money that was never spent.
        if (recipient is not null)
            World.Feature<PostOffice>().Post(recipient, letter with { Money = money, CashOnDelivery = cashOnDelivery });
        else
            Answer(player, penFriend!.Name, letter with { Money = cashOnDelivery ? 0 : money });
        return "Success";
    }
}
