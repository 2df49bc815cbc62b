namespace Vorlesk.Journeys;

/// <summary>
/// A journey against a server that talks nonsense. The client may refuse it with an error, but must not work on and on, nor
/// leave behind anything that fails later.
/// </summary>
public abstract class HostileJourney : FightJourney
{
    const string EndedRoutine = "Routine.RunToNextWait";

    // A loop over a count that nobody checked makes far more garbage than this, whatever the machine's speed.
    const long MostBytesForOneMessage = 100_000_000;

    protected SortedSet<string> Faults { get; } = [];

    /// <summary>The hero's target, three metres ahead.</summary>
    protected Creature Wolf { get; private set; } = null!;

    protected OID HeroOid => OID.fromLong(Hero.Oid)!;

    protected OID WolfOid => OID.fromLong(Wolf.Oid)!;

    public override void Dispose()
    {
        GC.SuppressFinalize(this);
        Logged.Clear();
        base.Dispose();
    }

    protected void Arrive()
    {
        EnterAs(Warrior);
        Wolf = WolfAt(0, 3);
        ClientAPI.SetTarget(Wolf.Oid);
        Step();
    }

    protected void Survive(string what, Action send)
    {
        long before = GC.GetAllocatedBytesForCurrentThread();
        send();
        Step();
        if (GC.GetAllocatedBytesForCurrentThread() - before > MostBytesForOneMessage)
            Faults.Add($"{what} is worked through without a limit.");
        Faults.UnionWith(Logged.Errors.Where(error => error.Contains(EndedRoutine))
            .Select(error => $"{what} ends a routine: {error}"));
        Logged.Clear();
    }

    protected void ExpectQuiet(string after)
    {
        StepSeconds(AnswerDelay);
        Step();
        Logged.Clear();
        Step();
        Faults.UnionWith(Logged.Errors.Take(1).Select(error => $"Frames fail after {after}: {error}"));
    }

    protected void PlayOn()
    {
        StepSeconds(1);
        Faults.UnionWith(Scenes.Roots.SelectMany(root => root.Tree())
            .Where(each => !float.IsFinite(each.Position.Length() + each.Rotation.Length()))
            .Take(1).Select(lost => $"{lost} has no place or no rotation any more."));
        Assert.True(Faults.Count == 0, string.Join("\n\n", Faults.Take(20)));
        Logged.Clear();

        Hero.Travel(WorldScene.Hollow);
        AwaitScene(WorldScene.Hollow.Name);

        // The health itself grows back at once.
        Hero.Set(Stats.HealthMax, 337);
        Player.WaitFor("/ 337");
        Logged.AssertNoUnexpectedErrors();
    }
}
