/*
 * Holds the starting content for conversations and trade as plain data. Conversations loads the
 * dialogues and roles into its own dictionaries, and Merchants does so with the goods. The parts
 * refer to each other by number or name: a role names its first dialogue nodes and its table of
 * goods, and a reply names the node that it leads to. Each read builds new objects, so later
 * changes to the loaded data do not come back here.
 */
using static Vorlesk.StandIn.ItemIds;
using static Vorlesk.StandIn.QuestRows;

namespace Vorlesk.StandIn;

/// <summary>What the people of Thornwick say and sell. Where they stand is in <see cref="Inhabitants"/>.</summary>
static class Villagers
{
    /// <summary>
    /// It may equal a dialogue's number, since tables and dialogues are kept in separate
    /// dictionaries.
    /// </summary>
    const int OddasGoods = 100;
    /// <summary>
    /// Each node needs a number of its own, or filling the dictionary in Conversations throws.
    /// </summary>
    const int Valley = 100, Gate = 101, Star = 102, Draught = 103;
    const int Silver = 2, Gold = 3;

    /// <summary>
    /// A reply is paid for before its node is said. At the gate, the answer "101 dialogue 103"
    /// takes 20 copper and gives the draught, and only then does node 103 follow; with full bags or
    /// too little money the player stays at node 101. A reply to a number that has no node closes
    /// the conversation.
    /// </summary>
    public static DialogueRow[] Dialogues =>
    [
        new(Valley, "Tell me of the valley",
            "Sixty winters I have sat by this well, and the valley has told me a thing or two. What would you hear?",
            Reply.To(Gate, "What lies beyond the old gate?"),
            Reply.To(Star, "What glows in the east at night?"),
            Reply.Farewell("Another time.", "elder_farewell")) { Audio = "elder_question" },
        new(Gate, "The old gate",
            "Pine Hollow, and worse men than the two who guard the way. Follow the north road to its end, but not without "
            + "something for your wounds. I could spare a draught of my own.",
            Reply.To(Draught, "I will take it, for 20 copper.") with { Price = 20, Item = HealingDraught },
            Reply.To(Valley, "Let me ask something else.")) { Audio = "elder_tale" },
        new(Star, "The fallen star",
            "A star, child. It came down past the wolves' meadow when my father was a boy, and it has not cooled since.",
            Reply.To(Valley, "Let me ask something else."),
            Reply.Farewell("I will go and see.", "elder_farewell")) { Audio = "elder_tale" },
        new(Draught, "A draught",
            "Drink it before you need it, not after. And there is an old chest in the walled yard: nobody will mind.",
            Reply.Farewell("Thank you, Emrys.", "elder_farewell")) { Audio = "greeting_male" },
    ];

    /// <summary>
    /// A cost counts in the ware's own currency, which is copper unless another is named, so the
    /// pouch costs 3 silver. A stock of 0 keeps the elixir on the list, but it cannot be bought.
    /// The backpack can be bought twice from each merchant creature that uses the table.
    /// </summary>
    public static MerchantTable[] Goods =>
    [
        new(OddasGoods, "Odda's stall",
        [
            new(HealingDraught, 25), new(ManaDraught, 25), new(Arrows, 4), new(Pouch, 3, Silver), new(Satchel, 6, Silver),
            new(Elixir, 120) { Stock = 0 },
            new(Pickaxe, 90), new(Axe, 1_450), new(Greatsword, 3_250), new(Helm, 12, Silver), new(Gauntlets, 1_150),
            new(Backpack, 15, Silver) { Stock = 2 },
            new(Emerald, 20, CurrencyTable.Token), new(Amulet, 25, Gold),
        ]),
    ];

    /// <summary>
    /// The key must match the creature's name exactly. A name that is not here gets an empty role,
    /// and with it the default greeting and no options of its own. Creatures with the same name
    /// share a role unless one is assigned to them. Kinds in OtherActions must be registered as
    /// services, as "Repair" is by Repairs, or the option is left out of the list.
    /// </summary>
    public static Dictionary<string, VillagerRole> Roles() => new()
    {
        ["Old Emrys"] = new()
        {
            Lines = ["Welcome to Thornwick, traveller.", "The waystone on the north road leads to Pine Hollow. Go armed."],
            StartsQuests = [WordWithWat, Wolves],
            EndsQuests = [Wolves],
            StartsDialogues = [Valley],
        },
        ["Wat"] = new()
        {
            Lines = ["Those boars have been at my turnips again.", "Good weather for hay."],
            StartsQuests = [Boars],
            EndsQuests = [WordWithWat, Boars],
        },
        ["Berrin"] = new()
        {
            Lines = ["Drive the bandits from the old gate, and more come up from the Hollow. Take them one at a time."],
            StartsQuests = [Bandits],
            EndsQuests = [Bandits],
        },
        ["Nessa"] = new()
        {
            Lines = ["The best herbs grow by the pond.", "Carry a healing draught, dear. Carry two."],
            StartsQuests = [Pelts],
            EndsQuests = [Pelts],
        },
        ["Odda"] = new()
        {
            Lines = ["I buy what you find, and sell what you need.", "Caravans are rare, with bandits on the north road."],
            MerchantTable = OddasGoods,
        },
        ["Aldous"] = new() { Lines = ["Your belongings are safer with me than with you."], OtherActions = ["Bank"] },
        ["Torvald"] = new()
        {
            Lines =
            [
                "Every fight takes the edge off good steel. Bring it here before it breaks.",
                "Most weapons and jerkins have a socket for a gem. Take yours off first: I need it on the anvil.",
            ],
            OtherActions = ["Repair", "GearModification"],
        },
        ["Tilde"] = new() { Lines = ["Mind the sawdust. Your account is as good here as anywhere."], OtherActions = ["Bank"] },
        ["Hadrick"] = new() { Lines = ["All quiet on the north road.", "Wolves in the east meadow. Mind yourself."] },
        ["Corvane"] = new() { Lines = ["We keep the north road."] },
        ["Ulfric"] = new() { Lines = ["Move along, friend. The captain does the talking."] },
    };
}
