namespace Vorlesk.Journeys;

/// <summary>A journey among the people of Thornwick.</summary>
public abstract class VillageJourney : ItemWindowJourney
{
    protected static UGUIDialoguePanel Dialogue => Scenes.Find<UGUIDialoguePanel>()!;

    protected static bool NoWindowIsOpen => !ZuvanSettings.Required.isWindowOpened();

    protected Creature Villager(string name) => StandIn.World.Objects.OfType<Creature>().First(found => found.Name == name);

    protected void EnterVillage()
    {
        Populate();
        EnterWithStartingKit();
    }

    /// <summary>Stands the hero south of somebody, where the camera sees them.</summary>
    protected void GoTo(WorldObject other, float distance = 2) => WithoutLoss(() =>
    {
        Hero.Place(Valley.On(new(other.Position.X + 1, other.Position.Z - distance)), Quaternion.Identity);
        AwaitNode(other);
        StepSeconds(0.5f);
    });

    protected void ClickOn(WorldObject other)
    {
        Player.Click(PointOn(other));
        AwaitAnswer();
    }

    protected Vector2 PointOn(WorldObject other) =>
        Camera.Main!.WorldToScreen(World.GetObjectNode(other.Oid)!.GameObject!.Position + Vector3.Up * 1.3f).XY;

    /// <summary>Walks up to a villager, clicks on them and picks the options one after the other.</summary>
    protected void TalkTo(string name, params string[] options)
    {
        WithoutLoss(() =>
        {
            GoTo(Villager(name));
            ClickOn(Villager(name));
        });
        Assert.Equal(name, Player.TextOf("Dialogue > Title"));
        Array.ForEach(options, Choose);
    }

    protected void Choose(string option) => Click($"Dialogue > {option}");

    /// <summary>Or whoever strolls would be gone by then.</summary>
    void WithoutLoss(Action act)
    {
        float loss = StandIn.Loss;
        StandIn.Loss = 0;
        StepSeconds((float)StandIn.Backlog.TotalSeconds);
        act();
        StandIn.Loss = loss;
    }

    protected void WalkAway()
    {
        Hero.Place(Valley.On(new(Hero.Position.X, Hero.Position.Z - 6)));
        AwaitAnswer();
    }

    protected void ScreenshotAtBothSizes(string name)
    {
        Screenshot(name);
        UseSmallestScreen();
        Screenshot($"{name}-small");
        ResizeScreen(1280, 720);
    }
}
