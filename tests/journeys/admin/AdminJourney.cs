namespace Vorlesk.Journeys;

/// <summary>A journey with the staff's tools.</summary>
public abstract class AdminJourney : VillageJourney
{
    protected const string Refusal = "You do not have the right to do that.";

    protected static List<SpawnMarker> Markers => Scenes.FindAll<SpawnMarker>(includeInactive: true);

    protected Spawns Spawns => StandIn.World.Feature<Spawns>();

    protected static int CopiesOf(string template) => Scenes.Roots.Count(root => root.Name == $"{template}(Clone)");

    protected void EnterAs(StaffRole role)
    {
        // The role is set before entering, so that it already holds when the character comes in.
        TheAccount().Role = role;
        EnterVillage();
    }

    protected void Say(string line)
    {
        // Return opens the chat line. If that already has the focus, the key is left out, as it
        // would submit instead.
        if (!UGUIChatController.Instance!.input.IsFocused)
            Player.Press(Key.Return);
        Player.Type(line);
        Player.Press(Key.Return);
        AwaitAnswer();
    }

    protected void StandAt(float x, float z)
    {
        Hero.Place(new(x, 0, z), Quaternion.Identity);
        StepSeconds(0.4f);
    }

    protected Spawn SpawnOf(string name) => Spawns.All.Values.Single(spawn => spawn.Creature?.Name == name);

    protected SceneObject MarkerOf(string name) => Markers.Single(marker => marker.MarkerID == SpawnOf(name).Id).Owner;

    protected Vector2 PointAtMarkerOf(string name) => Camera.Main!.WorldToScreen(MarkerOf(name).Position + Vector3.Up * 2.8f).XY;

    protected void ClickMarkerOf(string name)
    {
        Player.Click(PointAtMarkerOf(name));
        AwaitAnswer();
    }

    protected void ScrollAndClick(string target)
    {
        Player.Click(Player.ScrollTo(target));
        AwaitAnswer();
    }

    protected string TemplateRow(string name) => $"{Spawns.IdOfTemplate(name)}. {name}";
}
