namespace Vorlesk.Journeys;

/// <summary>A hero on the open meadow, whose blows neither miss nor strike critically.</summary>
public abstract class FightJourney : GameJourney
{
    protected FightJourney() => PacketLoss = 0;

    protected static Abilities Manager => Abilities.Required;

    protected Combat Combat => StandIn.World.Feature<Combat>();

    protected static int Own(string stat) => World.Player!.Properties.Int(stat);

    protected static Vector2 OnScreen(Vector3 point) => Camera.Main!.WorldToScreen(point).XY;

    protected static bool Use(int ability) => Manager.GetAbility(ability)!.Activate();

    protected void EnterAs(int aspect)
    {
        PlayAs(aspect);
        TheCharacter().Position = Valley.On(Valley.Meadow);
        Combat.HasLuck = false;
        EnterWorld();
        StepUntil(() => Actions.Instance!.PlayerActions.Count > 0 && Manager.PlayerAbilities.Count > 0);
        StepSeconds(0.5f);
    }

    /// <summary>A point on the ground, so far to the hero's right and ahead.</summary>
    protected Vector3 Near(float right, float ahead) => Valley.On(new(Hero.Position.X + right, Hero.Position.Z + ahead));

    protected Creature WolfAt(float right, float ahead) => ShowWolf(Near(right, ahead));
}
