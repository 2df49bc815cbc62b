/*
 * Describes, as graphs of states, which clip a person, horse, wolf or boar plays for given
 * parameters. A graph starts with its parameters, then gets a blend of gaits by speed, then states
 * that switches turn on. A person's graph adds a second layer from the spine up, so WithCombo,
 * which opens that layer, must come before WithActions. The small extension methods at the end
 * each extend the graph they are given and return it for chaining.
 */
using static Vorlesk.Content.HumanClips;
using static Zuvan.Engine.When;

namespace Vorlesk.Content;

/// <summary>Which clip plays when, by the parameters that the mob controller and the effects set.</summary>
public static class AnimatorGraphs
{
    /// <summary>
    /// Scales the playing speed of every state that goes through Quickened.
    /// </summary>
    const string CastingSpeed = "castingMod";

    /// <summary>The legs go by the motion, and the arms act over them.</summary>
    public static AnimatorGraph Person { get; } = Steered("Person").WithPostures().WithCombo().WithActions();

    /// <summary>Rests, walks and gallops by itself, as a mount must.</summary>
    public static AnimatorGraph Horse { get; } = new GraphBuilder("Horse")
        .Parameter("MovementState", ParameterKind.Int)
        .WithGaits(Beast.Horse.Clips, "Speed", walk: 1.6f, run: 5)
        .While(On("Jump"), Beast.Horse.Clips.Jump);

    /// <summary>
    /// Built from the clips of Beast.Wolf, which fit a wolf of any colours because the bones and
    /// proportions are the same.
    /// </summary>
    public static AnimatorGraph Wolf { get; } = Animal("Wolf", Beast.Wolf.Clips);

    public static AnimatorGraph Boar { get; } = Animal("Boar", Beast.Boar.Clips);

    /// <summary>
    /// All three attack switches play the one lunge, so whichever is set, the animal has an answer
    /// to it.
    /// </summary>
    static GraphBuilder Animal(string name, BeastClips clips) => Steered(name)
        .WithGaits(clips, "Speed2D", walk: 1.3f, run: 4).Behaviour(() => new MovementSpeedController())
        .While(On("Dead"), clips.Death)
        .While(On("Jump"), clips.Jump)
        .Strike("Attack", clips.Attack)
        .Strike("SpecialAttack", clips.Attack)
        .Strike("SpecialAttack2", clips.Attack)
        .Once(On("Wound"), clips.Flinch);

    /// <summary>Has every parameter that the mob controller writes, whether or not a state depends on it.</summary>
    static GraphBuilder Steered(string name)
    {
        // A graph begins walking and on the ground; the 1 stands for true.
        GraphBuilder graph = new GraphBuilder(name)
            .Parameter("MovementState", ParameterKind.Int, ZuvanMobController.MovementWalking)
            .Parameter("IsGrounded", ParameterKind.Bool, 1);
        foreach (string number in (string[])["Speed", "Speed2D", "GroundDistance", "Direction", "RotatingDirection"])
            graph.Parameter(number, ParameterKind.Float);
        foreach (string flag in (string[])["Mount", "playerShop", "Combat", "Combo", "Waving", "Mining", "Sword"])
            graph.Parameter(flag, ParameterKind.Bool);
        return graph;
    }

    /// <summary>
    /// The thresholds rise from rest to run and are speeds in the named parameter. For a wolf, 2.65
    /// lies halfway between Walk at 1.3 and Run at 4.
    /// </summary>
    static GraphBuilder WithGaits(this GraphBuilder graph, BeastClips clips, string speed, float walk, float run) =>
        graph.Blend("Move", speed, (0, clips.Idle), (walk, clips.Walk), (run, clips.Run));

    /// <summary>
    /// Dying is listed first and the combat stance last. Guard shares its Walk and Run thresholds
    /// with Move, so combat changes only how the person stands still.
    /// </summary>
    static GraphBuilder WithPostures(this GraphBuilder graph) => graph
        .Blend("Move", "Speed2D", (0, Idle), (1.5f, Walk), (4.5f, Run))
        .While(On("Dead"), Death)
        .While(On("Mount"), Ride)
        .Blend("Swim", "Speed2D", (0, Tread), (2, Swim)).While(Is("MovementState", ZuvanMobController.MovementSwimming))
        .Once(On("Dodge"), Dodge)
        .While(On("Jump"), Jump)
        .While(On("playerShop"), Sit)
        .While(On("Mining"), Mine)
        .Blend("Guard", "Speed2D", (0, Guard), (1.5f, Walk), (4.5f, Run)).While(On("Combat"));

    /// <summary>
    /// Starts the upper body's layer. A blade's combo is a round of four blows; a bow or a staff repeats its one.
    /// </summary>
    static GraphBuilder WithCombo(this GraphBuilder graph)
    {
        // The order here is the order of the round, and the array's length sets how many states
        // there are.
        MotionClip[] blows = [Slash, Backhand, Thrust, Cleave];
        // Bow and staff stand before "Combo 1", whose single condition they would meet as well.
        graph.Layer(Human.Spine).FromAny(On("Dead"))
            .To("Bow combo", On("Combo"), On("Bow"))
            .To("Staff combo", On("Combo"), On("Staff"))
            .To("Combo 1", On("Combo"))
            .ComboStep("Bow combo", Loose, next: "Bow combo")
            .ComboStep("Staff combo", Cast, next: "Staff combo");
        for (int i = 0; i < blows.Length; i++)
            graph.ComboStep($"Combo {i + 1}", blows[i], next: $"Combo {(i + 1) % blows.Length + 1}");
        return graph;
    }

    /// <summary>
    /// While Combo is on the step leads to the next; the way to Rest has no condition and so comes
    /// second, as the fallback.
    /// </summary>
    static GraphBuilder ComboStep(this GraphBuilder graph, string state, MotionClip clip, string next) =>
        graph.State(state, clip).Then(next, On("Combo")).Then("Rest").Quickened();

    /// <summary>
    /// The bow and staff attacks precede the plain "Attack", which needs only the switch they
    /// share. A wound makes a person flinch only while Combo is off, so a combo is not broken by
    /// it.
    /// </summary>
    static GraphBuilder WithActions(this GraphBuilder graph) => graph
        .Strike("Shoot", Shoot)
        .Strike("StaffBolt", StaffBolt)
        .Strike("Cast", Cast)
        .Strike("SpecialAttack", Cleave)
        .Strike("SpecialAttack2", Thrust)
        .Strike("Backhand", Backhand)
        .State("Bow attack", Loose).Once(On("Attack"), On("Bow")).Quickened()
        .State("Staff attack", Cast).Once(On("Attack"), On("Staff")).Quickened()
        .Strike("Attack", Slash)
        .While(On("Casting"), Channel)
        .State(Flinch).Once(On("Wound"), Off("Combo"))
        .While(On("Waving"), HumanClips.Wave)
        .While(On("Pointing"), Point);

    /// <summary>A state that is named after the switch that starts it.</summary>
    static GraphBuilder Strike(this GraphBuilder graph, string flag, MotionClip clip) =>
        graph.State(flag, clip).Once(On(flag)).Quickened();

    /// <summary>
    /// Applies to the state just added, so it belongs at the end of that state's chain. The
    /// controller is passed as a function that makes a new one.
    /// </summary>
    static GraphBuilder Quickened(this GraphBuilder graph) =>
        graph.Speed(CastingSpeed).Behaviour(() => new AttackSpeedController());
}
