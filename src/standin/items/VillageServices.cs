/*
 * Answers a player who activates a villager or sends the interaction command. Both ways lead to
 * Serve, which checks that the villager exists and is near, then picks one answer: the villager's
 * own service, a window for its trade, or a spoken line. Say keeps its place in the lines and its
 * pause in a Talker held by the villager, so all players share them.
 */
namespace Vorlesk.StandIn;

/// <summary>The smith opens the gear window and the banker the bank. Other villagers say a line, a new one each time.</summary>
public sealed class VillageServices : Feature
{
    /// <summary>A little more than the distance from which clients ask.</summary>
    const float Reach = 8;

    /// <summary>A click from within arm's length asks twice, and gets one answer.</summary>
    const double SecondsBetweenLines = 0.25;

    /// <summary>
    /// The keys must match a villager's subTitle exactly. A trade that is neither here nor handled
    /// in Serve gets no answer.
    /// </summary>
    static readonly Dictionary<string, string[]> linesByTrade = new()
    {
        ["Elder"] =
        [
            "Welcome to Thornwick, traveller.",
            "There is an old chest in the walled yard. Nobody will mind.",
            "The waystone on the north road leads to Pine Hollow. Go armed.",
        ],
        ["Merchant"] = ["Fine apples, fresh from the valley!", "No caravan since the bandits took the old gate."],
        ["Guard"] = ["All quiet on the north road.", "Wolves in the east meadow. Mind yourself."],
        ["Captain"] = ["Two bandits hold the old gate, and more camp beyond it. Take them one at a time."],
        ["Sentinel"] = ["We keep the north road.", "Move along, friend."],
        ["Farmer"] = ["Those boars have been at my turnips again.", "Good weather for hay."],
        ["Herbalist"] = ["The best herbs grow by the pond.", "Carry a healing draught, dear. Carry two."],
    };

    protected internal override void SetUp()
    {
        OnExtension("zv.OBJECT_ACTIVATED", (player, request) => Serve(player, request.Long("object")));
        OnCommand("/getNpcInteractions", (player, command) => Serve(player, command.Target));
    }

    /// <summary>
    /// Serve has already checked the distance. The lines must not be empty, as their number is the
    /// divisor that picks one.
    /// </summary>
    void Say(Creature villager, Player player, string[] lines)
    {
        Talker talker = villager.State<Talker>();
        // An ask during the pause is dropped without lengthening it, even if it comes from another
        // player.
        if (World.Now < talker.QuietUntil)
            return;
        talker.QuietUntil = World.Now + SecondsBetweenLines;
        // A villager on its round keeps its heading; one that stands turns to the player, with the
        // height difference left out so that it does not tilt.
        if (!villager.IsWalking)
            villager.Place(villager.Position, Quaternion.Looking((player.Position - villager.Position).Flat));
        player.Send(new CommMessage
        {
            Oid = villager.Oid,
            SenderName = villager.Name,
            ChannelId = (int)CommChannel.Say,
            Message = lines[talker.LinesSaid++ % lines.Length],
        });
    }

    void Serve(Player player, long villagerOid)
    {
        // An identifier of something other than a creature is ignored, as is a player out of
        // reach; at exactly 8 the villager still answers.
        if (World.Find(villagerOid) is not Creature villager || player.DistanceTo(villager.Position) > Reach)
            return;
        string trade = villager.Properties.String("subTitle", "");
        // A service set on the villager itself goes before its trade, so a smith with one does not
        // open the gear window.
        if (villager.Service is { } serve)
            serve(player);
        else if (trade == "Smith")
            player.Send("gearmod_start", []);
        else if (trade == "Banker")
            World.Feature<Bank>().Open(player);
        else if (linesByTrade.TryGetValue(trade, out string[]? lines))
            Say(villager, player, lines);
    }

    sealed class Talker
    {
        /// <summary>
        /// Grows with each line said, and the remainder picks the line: an elder with three lines
        /// says 0, 1, 2, then 0 again.
        /// </summary>
        public int LinesSaid { get; set; }
        /// <summary>
        /// A moment on the clock of World.Now, not a length of time.
        /// </summary>
        public double QuietUntil { get; set; }
    }
}
