namespace Zuvan;

/// <summary>A kind of request between the game and a wallet. Its answer goes under the next tag.</summary>
/// <param name="Lifetime">The seconds for which the relay keeps it.</param>
/// <param name="Prompts">The relay is asked to wake the wallet.</param>
public sealed record PeerMethod(string Name, int Tag, int Lifetime, bool Prompts = false)
{
    const int FiveMinutes = 300, Day = 86_400, HalfMinute = 30;

    public static PeerMethod Propose { get; } = new("wc_sessionPropose", 1100, FiveMinutes, Prompts: true);
    public static PeerMethod Settle { get; } = new("wc_sessionSettle", 1102, FiveMinutes);
    public static PeerMethod Update { get; } = new("wc_sessionUpdate", 1104, Day);
    public static PeerMethod Extend { get; } = new("wc_sessionExtend", 1106, Day);
    public static PeerMethod Request { get; } = new("wc_sessionRequest", 1108, FiveMinutes, Prompts: true);
    public static PeerMethod Event { get; } = new("wc_sessionEvent", 1110, FiveMinutes);
    public static PeerMethod Delete { get; } = new("wc_sessionDelete", 1112, Day);
    public static PeerMethod Ping { get; } = new("wc_sessionPing", 1114, HalfMinute);
    public static PeerMethod PairingDelete { get; } = new("wc_pairingDelete", 1000, Day);
    public static PeerMethod PairingPing { get; } = new("wc_pairingPing", 1002, HalfMinute);

    static PeerMethod[] All => [Propose, Settle, Update, Extend, Request, Event, Delete, Ping, PairingDelete, PairingPing];

    public int AnswerTag => Tag == 0 ? 0 : Tag + 1;

    /// <summary>An unknown one has the tag 0.</summary>
    public static PeerMethod Named(string name) => Array.Find(All, method => method.Name == name) ?? new(name, 0, Day);
}
