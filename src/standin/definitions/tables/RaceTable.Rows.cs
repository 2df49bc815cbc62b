/*
 * Builds the races that RaceTable passes to its base. Each race gets the same five classes, and
 * each class two genders, all made by the local functions in Race. Names double as parts of paths,
 * so changing one also changes which icon or model is asked for.
 */
namespace Vorlesk.StandIn;

public sealed partial class RaceTable
{
    /// <summary>
    /// Static because it runs as an argument of the base constructor, before there is an instance
    /// to call it on.
    /// </summary>
    static RaceRow[] Shipped() =>
    [
        Race(22, "Human", "The hardy folk of the valley: farmers, smiths and soldiers, at home wherever there is work to do."),
        Race(143, "Beast", "Tusked clans from beyond the peaks. They are slow to trust, and never forget a debt."),
        Race(448, "Undead", "The barrows gave them back. They no longer fear the dark, and have all the time in the world."),
        Race(454, "Elf", "Wardens of the old pine woods, who remember the land from before it had roads."),
    ];

    static RaceRow Race(int id, string name, string description)
    {
        // Class identifiers repeat in each race, so 24 alone does not tell whose Warrior is meant.
        ClassRow Class(int classId, string calling, string icon, string text) =>
            new(classId, calling, text, [Gender(1, "Male", calling), Gender(2, "Female", calling)])
            {
                Icon = DefinitionIcon.Shipped($"Icons/{icon}"),
            };

        // Uses the name of the enclosing race: Human, Male and Warrior give
        // "Human_Male_Warrior.prefab".
        GenderRow Gender(int genderId, string gender, string calling) =>
            new(genderId, gender, $"Assets/Resources/Characters/{name}_{gender}_{calling}.prefab")
            {
                Icon = DefinitionIcon.Shipped($"Icons/Genders/{gender}"),
            };

        ClassRow[] classes =
        [
            Class(24, "Warrior", "Sword", "Stands at the front in heavy plate, and meets trouble with sword and shield."),
            Class(25, "Assassin", "Dagger", "Quick blades and slow poisons. The fight is best over before it is noticed."),
            Class(455, "Wizard", "EmberStaff", "Frail in the arm and terrible from afar, with fire and lightning at command."),
            Class(456, "Shaman", "Staff", "Calls on the earth and its spirits to mend a friend or to break a foe."),
            Class(502, "Hunter", "Bow", "Reads every track, and keeps the quarry at bowshot with snares and a wolf."),
        ];
        return new(id, name, description, classes) { Icon = DefinitionIcon.Shipped($"Icons/Races/{name}") };
    }
}
