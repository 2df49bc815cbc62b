/*
 * Fills a guild roster to 500 members, opens its window, and counts the scene objects that appear
 * when one member changes. The tree is recorded after the window has been laid out, so only
 * objects made by the update count.
 */
namespace Vorlesk.Bench;

/// <summary>News of one member, in the open roster of a large guild.</summary>
sealed class GuildBenchmark : Benchmark
{
    const int Members = 500;

    public override void Run()
    {
        using var session = new Session(DataFolder);
        session.SignIn();
        session.EnterWorld();
        ZuvanGuild guild = ZuvanGuild.Instance!;
        guild.CreateGuild("Legion");
        session.Await(() => guild.Members.Count > 0);
        // Starts at 1 because the wait above has already seen the guild's first member.
        for (int number = 1; number < Members; number++)
            guild.HandleMemberUpdate(Member(number, "Add"));
        session.Host.Step();

        UGUIGuildPanel window = Scenes.Find<UGUIGuildPanel>()!;
        window.Show();
        session.Host.Step();
        HashSet<SceneObject> before = [.. window.Owner.Tree()];
        guild.HandleMemberUpdate(Member(Members / 2, "Update"));
        session.Host.Step();

        Report("roster_rows", window.cells.Count);
        Report("roster_objects_made", window.Owner.Tree().Count(element => !before.Contains(element)));
    }

    static Props Member(int number, string action) => new()
    {
        ["action"] = action,
        ["memberOid"] = OID.fromLong(-number),
        ["memberName"] = $"Member {number}",
        ["memberRank"] = 2,
        ["memberLevel"] = 1 + number % 30,
        ["memberZone"] = "",
        ["memberNote"] = "",
        ["memberStatus"] = action == "Add" ? 1 : 0,
    };
}
