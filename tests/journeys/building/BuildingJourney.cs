namespace Vorlesk.Journeys;

/// <summary>A hero on one of the two plots. Places are metres east and north of the middle of the one for sale.</summary>
public abstract class BuildingJourney : ControlJourney
{
    protected const float Floor = 0.3f;

    protected static WorldBuilder Builder => WorldBuilder.Required;

    protected static WorldBuilderInterface Placing => WorldBuilderInterface.Instance!;

    protected static List<ClaimObject> Built => [.. Builder.ActiveClaim!.claimObjects.Values];

    protected static int Timber => Items.GetCountOfItem(BuildingGoods.Timber);

    protected Plot ThePlot => StandIn.World.Feature<Claims>().Land.Plots.Single(plot => plot.Centre == ValleyPlaces.WestPlot);

    protected static Vector3 At(float east, float north, float height = 0) =>
        ValleyPlaces.WestPlot + new Vector3(east, height, north);

    protected static ClaimObject The(int template) => Built.Single(built => built.templateID == template);

    protected static SceneObject InBags(int template) =>
        UGUIInventory.Instance!.slots.First(slot => slot.UguiActivatable?.Item?.templateId == template).UguiActivatable!.Owner;

    protected void EnterNear(Vector3 point)
    {
        EnterAt(new(point.X, point.Z));
        StepUntil(() => Builder.Known.Claims.Count == 2 && Money > 0);
    }

    /// <summary>Stands at the south of the plot as its owner, with the window open and these pieces built.</summary>
    protected void EnterAsOwner(params (int Template, float East, float North)[] pieces)
    {
        EnterNear(At(0, -5));
        StepUntil(() => Builder.ActiveClaim is not null);
        Builder.Requests.PurchaseClaim();
        StepUntil(() => Builder.ActiveClaim is { playerOwned: true } && Timber > 0);
        foreach ((int template, float east, float north) in pieces)
        {
            bool isOnFloor = StandIn.World.Feature<BuildingTable>()[template].NeedsFloor;
            Builder.Requests.SendPlaceClaimObject(
                template, null, new SceneObject().At(At(east, north, isOnFloor ? Floor : 0)), -1);
            Step(2);
        }

        StepUntil(() => Built.Count == pieces.Length);
        FinishWork();
        LookDown();
        Player.Press(Key.U);
    }

    protected void FinishWork()
    {
        ThePlot.Pieces.ForEach(piece => piece.Work?.Done = piece.Work.Needed);
        StepUntil(() => Built.TrueForAll(built => built.totalTime == 0));
    }

    /// <summary>Draws the camera back and up, until most of the plot is in view.</summary>
    protected void LookDown(float pitch = 52)
    {
        while (Controller.cameraDist < 12)
            Player.Scroll(OpenView, -1);
        Player.DragBy(OpenView, new(0, (Controller.CameraPitch - pitch) / 0.35f), Key.Mouse1);
        StepSeconds(0.5f);
    }

    protected void Choose(string template)
    {
        List<UGUIBuildObject> rows = Player.Find<UGUIBuildObjectsList>("Object list").cells;
        Player.Click(Player.ScrollTo(rows.Single(row => row.nameText.Text == template)));
    }

    /// <summary>Chooses a template, turns it by notches of the wheel, and clicks.</summary>
    protected void Put(string template, Vector3 point, int notches = 0)
    {
        Choose(template);
        for (int i = 0; i < notches; i++)
            Player.Scroll(OnScreen(point), 1);
        Player.Click(OnScreen(point));
        AwaitAnswer();
    }

    protected void Select(Vector3 point)
    {
        Player.Click("Tools > Select");
        Player.Click(OnScreen(point));
        Step(3);
    }
}
