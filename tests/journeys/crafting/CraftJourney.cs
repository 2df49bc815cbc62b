namespace Vorlesk.Journeys;

/// <summary>A journey in which things are gathered or made.</summary>
public abstract class CraftJourney : VillageJourney
{
    protected const string CraftRequest = "crafting.CRAFT_ITEM";

    protected static int Count(int template) => Items.GetCountOfItem(template);

    protected static int LevelIn(int skill) => Skills.Instance!.GetPlayerSkillLevel(skill);

    protected static Vector2 Middle(Component thing) => Camera.Main!.WorldToScreen(thing.Owner.Position + Vector3.Up * 0.7f).XY;

    /// <summary>Stands the hero to the south-west of something, where the camera sees both.</summary>
    protected void StandBy(Component thing, float distance = 2.2f)
    {
        Hero.Place(thing.Owner.Position - new Vector3(0.8f, 0, 0.6f) * distance, Quaternion.Identity);
        StepSeconds(1);
    }

    protected void UseStation()
    {
        CraftingStation station = Scenes.Find<CraftingStation>()!;
        StandBy(station);
        Player.Click(Middle(station));
        AwaitAnswer();
    }

    protected void Give(int template, int count)
    {
        StandIn.World.Feature<Bags>().Give(Hero, template, count);
        AwaitAnswer();
    }
}
