/*
 * Feeds three rankings of a hundred rows to the open rankings window and counts the scene objects
 * they create. Objects present before the first ranking are left out.
 */
namespace Vorlesk.Bench;

/// <summary>The shipped rankings window, drawing rankings of a hundred rows. The first of them counts too.</summary>
sealed class RankingsBenchmark : Benchmark
{
    const int Rows = 100;

    public override void Run()
    {
        using var session = new Session(DataFolder);
        session.SignIn();
        session.EnterWorld();
        UGUIRanking window = Scenes.Find<UGUIRanking>()!;
        window.Show();
        session.Await(() => window.menus.Count > 0);
        session.Play(seconds: 1);

        HashSet<SceneObject> known = [.. window.Owner.Tree()];
        int created = 0;
        for (int id = 1; id <= 3; id++)
        {
            window.handleRankingUpdate(Ranking(id));
            session.Host.Step();
            // Add is true only for an object not seen before, so each new one counts once over the
            // three rankings.
            created += window.Owner.Tree().Count(known.Add);
        }

        Report("rows", window.slots.Count);
        Report("new_objects", created);
    }

    static Props Ranking(int id) => new Props { ["id"] = id }.SetList("num", Enumerable.Range(1, Rows), (list, i, position) =>
    {
        // Names and values depend on the id, so each ranking brings new text to the rows.
        list[$"name{i}"] = $"Player {id * position}";
        list[$"value{i}"] = id * (Rows - i);
        list[$"pos{i}"] = position;
    });
}
