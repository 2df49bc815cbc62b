/*
 * Founds a guild and fills in its members, ranks, resources and level.
 */
namespace Vorlesk.Journeys;

public sealed class GuildTwoCharactersJourney : TwoCharactersJourney
{
    static ZuvanGuild Guild => ZuvanGuild.Instance!;

    protected override void PlayFirst()
    {
        Guild.CreateGuild("Thornwatch");
        LeavesWord("Thornwatch");
        Push("guildResource", new() { ["resource"] = "4|2", ["req"] = "4|10", ["level"] = 7, ["memberNum"] = 20 });
        Guild.SelectedMember = Guild.Members[0];
        Leaves(() => Guild.Members.Count + Guild.Ranks.Count > 0 || Guild.SelectedMember is not null);
        // The sum and the level form one trace, so a single leftover among them fails the second
        // character.
        Leaves(() => Guild.Items.Count + Guild.RequiredItems.Count + Guild.MemberNum > 0 || Guild.Level == "7");
    }
}
