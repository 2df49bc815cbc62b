namespace Zuvan;

/// <summary>One attachment row of a mail.</summary>
public sealed class MailItem
{
    /// <summary>None for an empty row.</summary>
    public ZuvanInventoryItem? item;

    public int count = 1;

    /// <summary>The row holds an item that has no definition here.</summary>
    public bool isUnknown;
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
            items = row.Rows("NumItems", "Item*#").ConvertAll(ReadAttachment),
            cashOnDelivery = row.Bool("CoD"),
            read = row.Bool("Read"),
        };
        int currencyId = row.Int("CurrencyType");
        long amount = row.Long("CurrencyAmount");
        if (currencyId > 0 && Inventory.Required.GetCurrency(currencyId) is { } currency)
            mail.currencies.Add(currency, amount);
        return mail;
    }

    public Currency? GetMainCurrency() => currencies.Keys.FirstOrDefault();

    static MailItem ReadAttachment(MessageRow row)
    {
        if (row.Int("Template") is not (> 0 and int template))
            return new();
        ZuvanInventoryItem? item = Inventory.Required.GetItemByTemplateID(template);
        return new() { count = row.Int("Count"), item = item, isUnknown = item is null };
    }
}
