/*
 * Holds the quests as plain data: their texts, what must come first, what they ask and what they
 * pay. After builds a chain that Questing.CanTake enforces, from WordWithWat through Boars and
 * Wolves to Bandits, while Pelts names no forerunner. Questing.Done measures the tasks, and its
 * Exchange and Pay hand out the rewards.
 */
using static Vorlesk.StandIn.CurrencyTable;
using static Vorlesk.StandIn.ItemIds;

namespace Vorlesk.StandIn;

/// <summary>The quests of the sample world. Who gives and takes each is in <see cref="Villagers"/>.</summary>
public static class QuestRows
{
    /// <summary>
    /// These numbers are saved in quest books and form the low part of a quest's Oid, so each must
    /// be unique and stay as it is. A saved quest whose number has no row is dropped when its
    /// player joins. Zero is taken: in After it means that nothing must come first.
    /// </summary>
    public const int WordWithWat = 100, Boars = 101, Wolves = 1, Bandits = 102, Pelts = 103;
    /// <summary>
    /// The names are the keys of the saved standings. Under a new name a faction starts again at 0,
    /// and the old entry stays in the book.
    /// </summary>
    public const string Thornwick = "Thornwick", Watch = "The Watch";

    /// <summary>Everyone starts neutral with them.</summary>
    public static string[] Factions => [Thornwick, Watch];

    /// <summary>
    /// Builds new rows at each read. A Kill task's name must equal the creature's name exactly,
    /// since kills are counted by it; a Bring task is counted by Template, and its name is only
    /// shown. Where Choices has entries, the player must pick one to hand the quest in. As a
    /// finished quest cannot be taken again, these rows yield at most 650 with Thornwick and 550
    /// with the Watch.
    /// </summary>
    public static QuestRow[] All =>
    [
        new(WordWithWat, "A Word with Wat")
        {
            // This quest has no Tasks, so Questing.IsComplete holds from the moment it is taken,
            // and reaching a villager who ends it is all that is left to do.
            Description = "You have the look of someone who wants work. Wat the farmer has plenty, and nobody to do it. You will "
                + "find him by his turnips, down the road south of the square.",
            Objective = "Find Wat on the south road.",
            Progress = "Emrys sent you? Then he has more sense than I gave him.",
            Completion = "Here is a little for the walk. Talk to me again when you have your breath back: there is work.",
            Experience = 40,
            Money = [(Copper, 25)],
            Reputation = [(Thornwick, 50)],
        },
        new(Boars, "Boars in the Turnips")
        {
            After = WordWithWat,
            Description = "Every night they dig up a row. They sleep it off at the near edge of the meadow: take the east road "
                + "from the square, and come back to me when there are three fewer.",
            Objective = "Kill three boars on the east road.",
            Progress = "Three boars fewer, I said. Is it done? They sleep east of the square, where the meadow begins.",
            Completion = "That is my winter saved. Old Emrys was asking for you, back at the well.",
            Tasks = [new(QuestTask.Kill, "Wild Boar", 3)],
            Experience = 120,
            Money = [(Copper, 150)],
            Items = [(HealingDraught, 3)],
            Reputation = [(Thornwick, 100)],
        },
        new(Wolves, "Wolves at the Fold")
        {
            After = Boars,
            Description = "Wolves have come down from the hills, and the shepherds dare not sleep. They hunt in the meadow at "
                + "the end of the east road, beyond the boars. Come back to me at the well.",
            Objective = "Thin the pack in the east meadow.",
            Progress = "Well? Has the pack in the east meadow had enough?",
            Completion = "The fold is quiet again. Take one of these, with our thanks. Captain Berrin, up the north road, has "
                + "need of someone like you.",
            Tasks = [new(QuestTask.Kill, "Grey Wolf", 3)],
            Experience = 150,
            Money = [(Copper, 240)],
            Items = [(HealingDraught, 2)],
            Choices = [(Gauntlets, 1), (Sabatons, 1), (Earring, 1), (SapphireRing, 1)],
            Reputation = [(Thornwick, 200), (Watch, 50)],
        },
        new(Bandits, "The Old Gate")
        {
            After = Wolves,
            Description = "Two bandits hold the old gate at the end of the north road, and no caravan gets by. I cannot leave "
                + "my post. Take them one at a time, and report to me.",
            Objective = "Clear the gate on the north road.",
            Progress = "What news of the gate, at the end of the north road? Is it still theirs?",
            Completion = "The road is open. Thornwick will not forget this, and nor will the Watch. Sell your spoils at the "
                + "market down the south road, or settle on the land beyond it. If it is a fight you want, try the arenas.",
            Tasks = [new(QuestTask.Kill, "Bandit", 2)],
            Experience = 300,
            Money = [(Copper, 1_000), (Token, 10)],
            Items = [(Elixir, 1)],
            Reputation = [(Watch, 500), (Thornwick, 200)],
        },
        new(Pelts, "Pelts for Nessa")
        {
            Description = "My patients shiver. The beasts of the east meadow have warmer coats than they need: search what you "
                + "kill. I am here by the square, or on the west road to the pond.",
            Objective = "Bring pelts from the east meadow.",
            Progress = "Have you three thick pelts for me, dear? The boars and wolves east of the village wear them.",
            Completion = "Burrs and all! No matter. Take these, and keep warm yourself.",
            Tasks = [new(QuestTask.Bring, "Thick Pelt", 3) { Template = Pelt }],
            Experience = 80,
            Items = [(HealingDraught, 2), (ManaDraught, 2)],
            Reputation = [(Thornwick, 100)],
        },
    ];
}
