/*
 * Checks the shapes and lines that the server's debug reports draw in the scene. One test lets
 * /debug produce real reports and watches which drawings expire; the other pushes a handmade
 * message and measures what is built from it. Obstacles are read from the list in
 * DebugDynamidNavMesh, everything else is counted in the scene.
 */
namespace Vorlesk.Journeys;

public sealed class DebugDrawingsJourney : AdminJourney
{
    static List<SceneObject> Obstacles => Scenes.Find<DebugDynamidNavMesh>()!.objects;

    static int Lines => Scenes.Roots.Count(root => root.Name == "LineObj");

    [Fact]
    public void ReportsAppearAndExpireAndObstaclesStayUntilCleared()
    {
        EnterAs(StaffRole.Administrator);
        StandAt(0, -28);
        AwaitNode(Villager("Wat"));
        Say("/debug");
        string[] shapes = ["Disc", "Spike", "Arrow", "Bead", "Dot"];
        StepUntil(() => Lines > 0 && shapes.All(shape => CopiesOf(shape) > 0), 30);
        Screenshot("reports");

        Hero.Place(ValleyPlaces.WestPlot);
        StepUntil(() => Lines + CopiesOf("Spike") + CopiesOf("Disc") == 0, 15);
        Assert.NotEmpty(Obstacles);
        NetworkAPI.SendTargetedCommand(Hero.Oid, $"/ability {AbilityIds.Cleave}");
        StepUntil(() => Lines == 3);
        // The second /debug has to clear the obstacles, which outlived the other drawings above.
        Say("/debug");
        Assert.Equal((0, 0), (Obstacles.Count, CopiesOf("Capsule")));
    }

    [Fact]
    public void ShapesTakeTheirSizeAndTurnAndAHugeCountCostsNothing()
    {
        EnterWorld();
        // The count claims two billion shapes, but only numbers 0 and 2 are described. Reading
        // must neither run through the whole count nor stop at the missing 1.
        var report = new Props { ["clear"] = false, ["num"] = 1, ["o0num"] = 2_000_000_000 };
        report["t0_0"] = "Box";
        report["t0_2"] = "Capsule";
        // The question mark stands for the axis: "p0_0?1" becomes p0_0X1, p0_0Y1 and p0_0Z1.
        void Write(string key, Vector3 point) =>
            report.SetAll("XYZ".Select((axis, i) => KeyValuePair.Create(key.Replace('?', axis), (object?)point[i])));
        Write("p0_0?", default);
        Write("p0_0?0", new(0, 3, 0));
        Write("p0_0?1", new(0, 0, -1));
        Write("p0_0?2", new(4, 0, 0));
        Write("p0_2?0", default);
        Write("p0_2?1", new(0, 0, 4));
        report["r0_2"] = 0.5f;
        Logged.AllowError("missing t0_");
        Push("DNM_colliders", report);

        Assert.InRange(Logged.Errors.Count, 1, 2 * report.Count);
        // The three points are half edges of lengths 1, 3 and 4, which doubled give 2, 6 and 8.
        // The third points along X, so forward is right.
        Assert.True(Obstacles[0].Scale.Near(new(2, 6, 8)) && Obstacles[0].Forward.Near(Vector3.Right));
        CapsuleShape capsule = Obstacles[1].Require<CapsuleShape>();
        // The ends lie at 0 and 4, and the radius of 0.5 moves each centre inwards, to 0.5 and
        // 3.5.
        Assert.True(capsule.top.Position.Near(new(0, 0, 3.5f)) && capsule.bottom.Position.Near(new(0, 0, 0.5f)));
    }
}
