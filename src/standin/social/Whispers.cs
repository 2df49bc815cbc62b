/*
 * Carries private lines between players and lets the make-believe ones reply after a pause.
 * Whisper finds the partner, shows the sender a copy, and then either delivers the text at once to
 * a real player or sets a timer for a canned answer. OnEntered uses the same delivery for a single
 * greeting, remembered in the saved Greeting.
 */
namespace Vorlesk.StandIn;

/// <summary>Passes whispers on. The make-believe players answer them, and one greets a newcomer.</summary>
public sealed class Whispers : Feature
{
    public const double SecondsToAnswer = 3, SecondsToGreet = 12;

    const string Greeter = "Ilsevet";

    static readonly string[] answers =
    [
        "Well met! What brings you to the valley?",
        "Ha, you may be right about that.",
        "If you have something to swap, open my menu and choose Trade.",
        "I must keep an eye on the road. Write me a letter some time!",
    ];

    /// <summary>What the greeter answers instead, having offered to show the way.</summary>
    static readonly string[] directions =
    [
        "Well met! Begin with Old Emrys, by the well. Whoever has a yellow exclamation mark overhead has work for you.",
        "Odda buys and sells, Torvald mends and forges, and Aldous keeps the bank. All three are on the square.",
        "The south road leads to the ore of the Old Diggings, to Maud's auctions on the Market Green, and to land for sale.",
        "Marshleaf grows west, by the pond. Boars and wolves are east, and bandits north. The rest is under More, in your menu.",
    ];

    /// <summary>
    /// Shared by all players, so a question from one moves the answers on for the next.
    /// </summary>
    int answersGiven, directionsGiven;

    protected internal override void SetUp() => OnCommand("/whisper", Whisper);

    protected internal override void OnEntered(Player player) => World.After(SecondsToGreet, () =>
    {
        Greeting greeting = player.Saved<Greeting>();
        WorldObject? greeter = World.Feature<Talk>().PersonNamed(Greeter);
        // Checked when the time is up, because the player may have left or be between scenes by
        // then. If any check fails, IsGiven stays false and the next entry tries again.
        if (greeting.IsGiven || greeter is null || !player.InScene || player.HasLeft)
            return;
        greeting.IsGiven = true;
        Deliver(greeter, player, $"Welcome, {player.Name}! Whisper to me if you lose your way.");
    });

    /// <summary>
    /// Going through Tell means that a hearer who has blocked the speaker gets nothing.
    /// </summary>
    static void Deliver(WorldObject speaker, Player hearer, string text) =>
        Talk.Tell(hearer, speaker, TalkChannel.Whisper, $"[from {speaker.Name}]: {text}");

    void Whisper(Player player, Command command)
    {
        // Cuts at the first space only: "Ilsevet where is Odda" gives the name "Ilsevet" and the
        // text "where is Odda". Without a space there is one piece, and the command is ignored.
        if (command.Text.Split(' ', 2) is not [var typed, var text])
            return;
        string name = typed.Trim('"');
        if (World.Feature<Talk>().PersonNamed(name) is not { } partner)
        {
            // Tells someone who exists but is offline from a name that nobody bears. The reply
            // then uses the name as it is stored, not as it was typed.
            string? absent = People.Named(name)?.Name ?? World.Accounts.FindCharacter(name)?.Name;
            Talk.Inform(
                player, absent is null ? $"{name} is not a valid character name." : $"{absent} is not available for chat.");
            return;
        }

        Talk.Tell(player, player, TalkChannel.Whisper, $"[to {partner.Name}]: {text}");
        // AnswerOf runs inside the timer, so the counters move when the answer is given, not when
        // the question is asked.
        if (partner is Player hearer)
            Deliver(player, hearer, text);
        else
            World.After(SecondsToAnswer, () => Deliver(partner, player, AnswerOf(partner)));
    }

    /// <summary>
    /// The remainder brings each list round again: with four lines, the fifth answer is the first
    /// once more.
    /// </summary>
    string AnswerOf(WorldObject partner) => partner.Name == Greeter
        ? directions[directionsGiven++ % directions.Length]
        : answers[answersGiven++ % answers.Length];

    sealed class Greeting
    {
        public bool IsGiven { get; set; }
    }
}
