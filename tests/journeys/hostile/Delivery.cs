namespace Vorlesk.Journeys;

/// <summary>One message handed straight to its handlers, and the keys that they ask it for, then or in later frames.</summary>
sealed class Delivery : IEqualityComparer<string>
{
    /// <summary>Seconds. Some handlers start a routine that waits before it reads.</summary>
    public const float LatestRead = 1;

    // What the dispatcher adds to every extension message.
    const string EnvelopePrefix = "ext_msg";

    // Stops a loop over an unchecked count, which would take minutes.
    const int MostReads = 200_000;

    readonly OrderedDictionary<string, bool> asked = [];
    int reads;

    /// <param name="subtype">An extension subtype, or a kind of definitions answer.</param>
    public Delivery(string subtype, Props content)
    {
        Props props = new Props(this).SetAll(content);
        props[ExtensionMessage.SubtypeKey] = subtype;
        props["ext_msg_subject_oid"] = ClientAPI.GetPlayerOid();
        props["ext_msg_target_oid"] = ClientAPI.GetPlayerOid();
        props["ext_msg_client_targeted"] = false;
        asked.Clear();
        reads = 0;
        Refusal = Record.Exception(() => HandlersOf(subtype).ForEach(handler => handler(props)));
    }

    /// <summary>Those that something handles now.</summary>
    public static IEnumerable<string> Subtypes => Tables.SelectMany(table => table.Keys.Where(key => table.Count(key) > 0));

    /// <summary>What the dispatcher would log.</summary>
    public Exception? Refusal { get; }

    public IEnumerable<string> AskedKeys => asked.Keys;

    public bool RanAway => reads > MostReads;

    static HandlerTable<string, ExtensionMessageHandler>[] Tables =>
        [NetworkAPI.ExtensionHandlers, ZuvanClient.Required.NetworkHelper.PrefabHandlers];

    public static List<ExtensionMessageHandler> HandlersOf(string subtype)
    {
        List<ExtensionMessageHandler> handlers = [];
        foreach (HandlerTable<string, ExtensionMessageHandler> table in Tables)
        {
            foreach (ExtensionMessageHandler handler in table.For(subtype))
                handlers.Add(handler);
        }

        return handlers;
    }

    public static bool IsEnvelope(string key) => key.StartsWith(EnvelopePrefix);

    bool IEqualityComparer<string>.Equals(string? x, string? y) => x == y;

    int IEqualityComparer<string>.GetHashCode(string key)
    {
        if (++reads > MostReads)
            throw new InvalidOperationException("The message is read without end.");
        if (!IsEnvelope(key))
            asked.TryAdd(key, true);
        return key.GetHashCode();
    }
}
