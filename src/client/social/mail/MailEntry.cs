namespace Zuvan;

/// <summary>One attachment row of a mail.</summary>
public sealed class MailItem
{
    /// <summary>None for an empty row, and for an item that has no definition here.</summary>
    public ZuvanInventoryItem? item;

    public int count = 1;

    public string? NameOfStack => item is not null && count > 1 ? $"{item.name} (x{count})" : item?.name;
}

/// <summary>A mail that was received, or the one being written.</summary>
[Shared]
public sealed class MailEntry
{
    public int mailId = -1;
    public OID? senderOid;

    /// <summary>In the mail being written, the recipient.</summary>
    public string senderName = "";

    public string subject = "";
    public string message = "";

    /// <summary>Empty rows included: the server knows an attachment by its place.</summary>
    public List<MailItem> items = [];

    /// <summary>Items or money, also when none of it has a definition here: it must not be deleted unseen.</summary>
    public bool holdsAnything;

    public OrderedDictionary<Currency, long> currencies = [];

    /// <summary>The money is asked of the recipient rather than enclosed.</summary>
    public bool cashOnDelivery;

    public bool read;

    public static MailEntry From(MessageRow row)
    {
        var mail = new MailEntry
        {
            mailId = row.Int("ID"),
            senderOid = row.OidOrNone("SenderOid"),
            senderName = row.String("SenderName"),
            subject = row.String("Subject"),
            message = row.String("Message"),
            cashOnDelivery = row.Bool("CoD"),
            read = row.Bool("Read"),
        };
        List<MessageRow> attachments = row.Rows("NumItems", "Item*#");
        mail.items = attachments.ConvertAll(ReadAttachment);
        int currencyId = row.Int("CurrencyType");
        long amount = row.Long("CurrencyAmount");
        mail.holdsAnything = (currencyId > 0 && amount > 0) || attachments.Exists(attachment => attachment.Int("Template") > 0);
        if (currencyId > 0 && Inventory.Required.GetCurrency(currencyId) is { } currency)
            mail.currencies.Add(currency, amount);
        return mail;
    }

    /// <summary>With rows of its own, so that it keeps what is taken out of this one.</summary>
    public MailEntry Copy()
    {
        var copy = (MailEntry)MemberwiseClone();
        copy.items = items.ConvertAll(row => new MailItem { item = row.item, count = row.count });
        return copy;
    }

    public Currency? GetMainCurrency() => currencies.Keys.FirstOrDefault();

    static MailItem ReadAttachment(MessageRow row) => row.Int("Template") is > 0 and int template
        ? new() { count = row.Int("Count"), item = Inventory.Required.GetItemByTemplateID(template) }
        : new();
}
