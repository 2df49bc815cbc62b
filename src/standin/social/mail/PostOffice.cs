/*
 * Keeps the letters in each character's saved Letterbox and carries out what is asked about them.
 * Post stores a letter under way, and its Deliver lists it, at once or after a delay. Requests
 * about one letter go through OnLetter, which finds it by id, runs the handler and sends the whole
 * list again. Take, Pay and Return move the goods and the money, while SendOn mails what a
 * player's bags could not hold.
 */
namespace Vorlesk.StandIn;

/// <summary>Delivers letters, and answers what players ask about those that they have.</summary>
public sealed class PostOffice : ItemFeature
{
    const int MostInALetter = 10;

    /// <summary>No player's name has a blank in it.</summary>
    const string Carrier = "The Carrier";

    /// <summary>Posts a letter to a character, who may be offline.</summary>
    public void Post(Character recipient, Letter letter, double afterSeconds = 0)
    {
        Letterbox box = recipient.Saved<Letterbox>();
        // This copy is the letter from here on, and it is stored before any delay, so its id and
        // place in the box are settled when it is posted. The Items list is shared with the letter
        // passed in.
        Letter posted = letter with { Id = ++box.LastId, IsRead = false, IsUnderWay = true };
        box.Letters.Insert(0, posted);
        if (afterSeconds > 0)
            World.After(afterSeconds, Deliver);
        else
            Deliver();

        void Deliver()
        {
            posted.IsUnderWay = false;
            // Looked up at delivery, as the recipient may have come or gone during the delay.
            // Someone who has not entered yet gets the list from OnEntered.
            if (World.Find(recipient.Id) is Player { HasEntered: true } reader)
                SendList(reader);
        }
    }

    /// <summary>Posts goods, in as many letters as they fill.</summary>
    public void Post(Character recipient, Letter letter, IEnumerable<(int Template, int Count)> goods, double afterSeconds = 0)
    {
        // For example, 23 stacks make letters of 10, 10 and 3, and no goods make no letter.
        foreach (Item[] enclosed in StacksOf(goods).Chunk(MostInALetter))
            Post(recipient, letter with { Items = [.. enclosed] }, afterSeconds);
    }

    /// <summary>
    /// Brings a player what is theirs and finds no room in their bags. The last such letter takes what it has room for, so that
    /// taking a house down does not fill the mailbox.
    /// </summary>
    public void SendOn(Player player, params IEnumerable<(int Template, int Count)> goods)
    {
        List<Letter> letters = LettersOf(player);
        if (letters.Find(letter => letter.Sender == Carrier) is { } last)
        {
            // From here on goods is only what the letter had no room for. If that is nothing, the
            // Post below sends no new letter.
            goods = Enclose(last, goods);
            last.IsRead = false;

            // Clients see new mail only in a list that has grown, so the letter is off it for a moment.
            letters.Remove(last);
            SendList(player);
            letters.Insert(0, last);
            SendList(player);
        }

        var news = new Letter(Carrier, "More than you could carry", "Your bags were full, so I have brought this after you.");
        Post(player.Character, news, goods);
        player.Send("announcement", new() { ["AnnouncementText"] = "Your bags are full. The rest waits in your mailbox." });
    }

    protected internal override void SetUp()
    {
        OnExtension("inventory.GET_MAIL", (player, _) => SendList(player));
        OnLetter("inventory.MAIL_READ", (_, letter, _) => letter.IsRead = true);
        OnLetter("inventory.MAIL_TAKE_ITEM", (player, letter, request) => Take(player, letter, request.Int("itemPos")));
        OnLetter("inventory.RETURN_MAIL", (player, letter, _) => Return(player, letter));
        OnLetter("inventory.DELETE_MAIL", (player, letter, _) =>
        {
            if (letter.IsEmpty)
                LettersOf(player).Remove(letter);
            else
                player.Refuse("Take what is enclosed first");
        });
    }

    protected internal override void OnJoining(Player player)
    {
        Letterbox box = player.Saved<Letterbox>();
        // A letter still under way is listed now instead of waiting for its Deliver.
        box.Letters.ForEach(letter => letter.IsUnderWay = false);
        if (box.IsWelcomed)
            return;
        box.IsWelcomed = true;
        foreach (Letter letter in PenFriends.FirstLetters())
            Post(player.Character, letter);
    }

    protected internal override void OnEntered(Player player) => SendList(player);

    static List<Letter> LettersOf(Player player) => player.Saved<Letterbox>().Letters;

    /// <summary>Moves nothing that is in the letter, since the player may be taking it. Returns what finds no room.</summary>
    List<(int Template, int Count)> Enclose(Letter letter, IEnumerable<(int Template, int Count)> goods)
    {
        List<(int, int)> rest = [];
        foreach (Item added in StacksOf(goods))
        {
            for (int place = 0; place < MostInALetter && added.Count > 0; place++)
            {
                if (place == letter.Items.Count)
                    letter.Items.Add(null);
                // An empty place gets a stack of none, to be filled by the share below. If RoomOn
                // gives 20 for 30 added, 20 go here and 10 on to the next place.
                Item stack = letter.Items[place] ??= new(added.Template) { Count = 0 };
                int share = Math.Min(added.Count, RoomOn(stack, added));
                stack.Count += share;
                added.Count -= share;
            }

            if (added.Count > 0)
                rest.Add((added.Template, added.Count));
        }

        return rest;
    }

    void OnLetter(string subtype, Action<Player, Letter, Props> handle) => OnExtension(subtype, (player, request) =>
    {
        int id = request.Int("mailID");
        if (LettersOf(player).Find(letter => letter.Id == id && !letter.IsUnderWay) is { } named)
            handle(player, named, request);
        // Sent even when no letter was found or the handler refused, so the client's list matches
        // the box again.
        SendList(player);
    });

    /// <summary>Position -1 takes everything. The first thing taken pays for the whole of a cash-on-delivery letter.</summary>
    void Take(Player player, Letter letter, int position)
    {
        bool everything = position == -1;
        List<int> places = [.. Enumerable.Range(0, letter.Items.Count)
            .Where(place => letter.Items[place] is not null && (everything || place == position))];
        List<Item> taken = places.ConvertAll(place => letter.Items[place]!);
        // Room is checked before payment, so nobody pays for goods they cannot take.
        if (!Bags.HasRoomFor(player, taken.Select(item => (item.Template, item.Count))))
        {
            player.RefuseWithCode("InventoryFull");
            return;
        }

        // With nothing taken there is nothing to pay for, so asking for an empty place leaves the
        // letter as it is.
        if (letter.CashOnDelivery && (taken.Count == 0 || !Pay(player, letter)))
            return;
        taken.ForEach(item => Bags.Give(player, item));
        // Places are emptied, not removed, so the positions of the other items stay valid for the
        // next request.
        places.ForEach(place => letter.Items[place] = null);
        if (!everything)
            return;
        Purse.Earn(player, letter.Money, letter.Currency);
        letter.Money = 0;
    }

    bool Pay(Player player, Letter letter)
    {
        if (!Purse.Spend(player, letter.Money, letter.Currency))
        {
            player.Refuse("You cannot pay the price of this letter");
            return false;
        }

        if (World.Accounts.FindCharacter(letter.Sender) is { } seller)
            Post(seller, new(player.Name, $"Paid: {letter.Subject}", "") { Money = letter.Money, Currency = letter.Currency });
        // Both must be cleared once the price is paid. Take would otherwise charge again for the
        // next item, or pay the price out to the buyer when everything is taken.
        letter.Money = 0;
        letter.CashOnDelivery = false;
        return true;
    }

    void Return(Player player, Letter letter)
    {
        Character? sender = World.Accounts.FindCharacter(letter.Sender);
        WorldObject? penFriend = People.Named(letter.Sender);
        // A cash-on-delivery letter passes even if its sender is nobody known, and then simply
        // goes from the box.
        if (sender is null && penFriend is null && !letter.CashOnDelivery)
        {
            player.Refuse("This letter cannot be returned");
            return;
        }

        LettersOf(player).Remove(letter);
        // A price not yet paid is no money in the letter, so it is left out of what goes back.
        Letter returned = letter with
        {
            Sender = player.Name,
            Subject = $"Returned: {letter.Subject}",
            Money = letter.CashOnDelivery ? 0 : letter.Money,
            CashOnDelivery = false,
        };
        if (sender is not null)
            Post(sender, returned);
        else if (!letter.CashOnDelivery && !letter.IsEmpty)
            World.Feature<PenFriends>().Answer(player, letter.Sender, returned);
    }

    void SendList(Player player)
    {
        IEnumerable<Letter> arrived = LettersOf(player).Where(letter => !letter.IsUnderWay);
        player.Send("MailList", new Props().SetList("numMail", arrived, (props, i, letter) =>
        {
            foreach ((string key, object? value) in Describe(letter))
                props[$"mail_{i}{key}"] = value;
        }));
    }

    /// <summary>
    /// A sender who is neither a character nor a make-believe player gets the id 0.
    /// </summary>
    Props Describe(Letter letter) => new Props
    {
        ["ID"] = letter.Id,
        ["SenderOid"] = OID.fromLong(
            World.Accounts.FindCharacter(letter.Sender)?.Id ?? People.Named(letter.Sender)?.Oid ?? 0),
        ["SenderName"] = letter.Sender,
        ["Subject"] = letter.Subject,
        ["Message"] = letter.Body,
        ["CurrencyType"] = letter.Money > 0 ? letter.Currency : 0,
        ["CurrencyAmount"] = letter.Money,
        ["CoD"] = letter.CashOnDelivery,
        ["Read"] = letter.IsRead,
    }
    .SetList("NumItems", letter.Items, (props, j, item) =>
    {
        // An empty place is sent as -1 and 0 and keeps its number, since a client asks for an item
        // by its position.
        props[$"ItemTemplate{j}"] = item?.Template ?? -1;
        props[$"ItemCount{j}"] = item?.Count ?? 0;
    });
}
