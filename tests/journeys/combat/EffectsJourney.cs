/*
 * Checks what abilities do to the scene and to the player's body: the objects they spawn, the way
 * they carry the player, the drawn weapon, the poses and the shield. Where an ability is cast, it
 * goes out through Invoke or a key, the clock is stepped, and the scene tree or the body's flags
 * are read. The endurance test goes round abilities and starts the visuals directly in
 * PlayEveryEffect, then compares a Census taken before the rounds with one taken after them.
 */
namespace Vorlesk.Journeys;

public sealed class EffectsJourney : FightJourney
{
    Visuals Visuals => StandIn.World.Feature<Visuals>();

    static SceneObject Body => World.Player!.GameObject!;

    /// <param name="sight">The name of an object that the effect must put into the world.</param>
    /// <param name="moments">Seconds after the invocation at which it is looked at.</param>
    [Theory]
    [InlineData(Warrior, AbilityIds.Strike, 2.2f, "Slash", new[] { 0.3f, 0.38f, 0.46f })]
    [InlineData(Warrior, AbilityIds.Cleave, 2.5f, "Whirl", new[] { 0.36f, 0.46f, 0.6f })]
    [InlineData(Warrior, AbilityIds.Throw, 8, "Sword", new[] { 0.6f, 0.8f, 0.92f })]
    [InlineData(Warrior, AbilityIds.Might, 8, "Empowering", new[] { 0.15f, 0.4f, 0.7f })]
    [InlineData(Warrior, AbilityIds.Mend, 8, "Healing", new[] { 0.6f, 1.4f, 1.8f })]
    [InlineData(Warrior, AbilityIds.Leap, 12, "Take-off", new[] { 0.1f, 0.3f, 0.6f })]
    [InlineData(Warrior, AbilityIds.Dodge, 12, "Dust", new[] { 0.1f, 0.3f, 0.5f })]
    [InlineData(Wizard, AbilityIds.Firebolt, 8, "Fire burst", new[] { 1, 2.15f, 2.4f })]
    [InlineData(Wizard, AbilityIds.Spark, 8, "Discharge", new[] { 0.5f, 0.65f, 0.82f })]
    [InlineData(Wizard, AbilityIds.ArcaneLance, 8, "Shatter", new[] { 1, 1.7f, 1.9f })]
    [InlineData(Wizard, AbilityIds.Barrier, 8, "Bubble", new[] { 0.15f, 0.5f, 3 })]
    [InlineData(Wizard, AbilityIds.Firestorm, 7, "Blaze", new[] { 0.35f, 0.65f, 1.2f })]
    [InlineData(Shaman, AbilityIds.Spikes, 8, "Spikes", new[] { 0.62f, 0.9f, 1.3f })]
    [InlineData(Hunter, AbilityIds.QuickShot, 8, "Arrow", new[] { 0.4f, 0.62f, 0.85f })]
    public void AnAbilityShowsItsEffect(int aspect, int ability, float distance, string sight, float[] moments)
    {
        EnterAs(aspect);
        StandIn.World.Feature<Training>().Teach(Hero, ability);
        Creature wolf = WolfAt(0, distance);
        StepSeconds(0.5f);
        Vector3 middle = Near(0, distance / 2) + Vector3.Up;
        // The camera stands to the side and moves back as the distance grows, to keep both parties
        // in view: at 8 metres it is offset by 10.6 to the right, 3.3 up and 1.5 back from the
        // middle.
        Studio.Frame(middle + new Vector3(5 + distance * 0.7f, 2.5f + distance * 0.1f, -1.5f), middle, fieldOfView: 42);
        // Objects already in the scene are remembered, so that a clone of the same name from
        // earlier can't pass for this effect.
        HashSet<SceneObject> before = [.. Everything()];
        bool seen = false;
        // The result is kept in seen, so a sight that appears and vanishes between two screenshots
        // still counts.
        bool Look() => seen |= Everything().Any(shown => shown.Name == $"{sight}(Clone)" && !before.Contains(shown));

        Invoke(ability, wolf);
        float began = Clock.Now;
        foreach (var (index, moment) in moments.Index())
        {
            // Moments are measured from the one start time and not from the previous screenshot,
            // so overshooting a step doesn't add up.
            while (Clock.Now < began + moment)
            {
                Step();
                Look();
            }

            Screenshot($"{ability:00}-{sight.Replace(' ', '-')}-{index}");
            // The lance is sent again after its first screenshot, at 1 second; the moments 1.7 and
            // 1.9 still count from the first sending.
            if (ability == AbilityIds.ArcaneLance && index == 0)
                Invoke(ability, wolf);
        }

        // Passes at once if the sight was seen during the loop, and otherwise allows it half a
        // second more.
        StepUntil(Look, 0.5f, $"\"{sight}\" is shown");
    }

    [Theory]
    [InlineData(AbilityIds.Dodge, 5, false)]
    [InlineData(AbilityIds.Leap, 7, true)]
    public void AMoveCarriesThePlayerAndThenLetsGo(int ability, float metres, bool throughTheAir)
    {
        EnterAs(Warrior);
        StandIn.World.Feature<Training>().Teach(Hero, ability);
        Vector3 start = Body.Position;

        // The blows hold the player, until just after the key is up.
        using (Player.Holding(Key.Space))
            StepSeconds(1);
        if (ability == AbilityIds.Dodge)
            Player.Press(Key.V);
        else
            Invoke(ability, Hero);
        StepSeconds(AnswerDelay + 0.2f);
        // This looks in the middle of the move: a leap must be over half a metre above the ground
        // beneath it, a dodge must not.
        Assert.Equal(throughTheAir, Body.Position.Y > Valley.On(new(Body.Position.X, Body.Position.Z)).Y + 0.5f);
        StepSeconds(2);

        // Height is left out of the length, so slopes don't count; a leap of 7 metres may end
        // between 6.4 and 7.6.
        Assert.InRange((Body.Position - start).Flat.Length(), metres - 0.6f, metres + 0.6f);
        AssertFree();
    }

    [Fact]
    public void TheKeyDrawsTheWeaponUntilItIsPressedAgain()
    {
        EnterAs(Warrior);
        SceneObject? Holder() => World.Player!.Appearance!.GetWeaponObject()!.Parent;
        SceneObject? atRest = Holder();

        // The second press follows at once and must not put the weapon back: 8 seconds later it
        // still hangs from another parent than at rest. Only the later, separate press returns it.
        Player.Press(Key.X);
        Player.Press(Key.X);
        StepSeconds(8);
        Assert.NotSame(atRest, Holder());
        Player.Press(Key.X);
        StepSeconds(1);
        Assert.Same(atRest, Holder());
    }

    [Fact]
    public void ABlowMakesOneFlinchButDoesNotBreakACastersPose()
    {
        EnterAs(Wizard);
        Creature wolf = WolfAt(0, 22);
        Animator animator = Body.GetInChildren<Animator>()!;
        Combat.Strike(wolf, Hero);
        StepUntil(() => animator.StateName(layer: 1) == "Flinch");
        // The first flinch has to be over before the cast, or the pose read at the end could stem
        // from it.
        StepUntil(() => animator.StateName(layer: 1) == "Rest");

        Invoke(AbilityIds.ArcaneLance, wolf);
        StepSeconds(0.3f);
        Combat.Strike(wolf, Hero);
        StepSeconds(1);

        Assert.Equal("Channel", animator.StateName(layer: 1));
    }

    [Fact]
    public void AShieldHasOneBubbleUntilItIsUsedUp()
    {
        EnterAs(Wizard);
        Invoke(AbilityIds.Barrier, Hero);
        // The second cast comes 21 seconds after the first, and the check 5 seconds later must
        // find one listener, not one for each cast.
        StepSeconds(21);
        Invoke(AbilityIds.Barrier, Hero);
        StepSeconds(5);
        Assert.Single(Body.GetAllInChildren<ShieldEndListener>());
        Assert.Empty(CoordinatedEffectSystem.Running);

        Combat.Damage(WolfAt(0, 30), Hero, 45);
        StepUntil(() => Body.GetInChildren<ShieldEndListener>() is null, 1);
    }

    [Fact]
    public void NothingIsLeftOfTwoHundredEffectsOfEveryKind()
    {
        const int Rounds = 200;
        EnterAs(Warrior);
        StepSeconds(3);
        // The census is a sorted list of names with duplicates kept, so one leftover copy of an
        // object that was there before also makes the comparison fail.
        string[] atFirst = Census();

        for (int round = 0; round < Rounds; round++)
            PlayEveryEffect(round);
        // Effects may still be holding the player after the last round, so the count waits until
        // he can move again.
        StepUntil(() => !Body.Require<MobController3D>().noMove, withinSeconds: 120);
        Hero.Set("shield_Barrier", false);
        StepSeconds(8);

        Assert.Empty(CoordinatedEffectSystem.Running);
        Assert.Equal(atFirst, Census());
        AssertFree();
        Assert.All(Body.GetAllInChildren<WeaponManager>(includeInactive: true), blade => Assert.True(blade.IsRunning));
    }

    /// <summary>
    /// The query is lazy and walks the scene anew whenever it is read; a caller that needs a
    /// snapshot must copy it, as the set of earlier objects does.
    /// </summary>
    static IEnumerable<SceneObject> Everything() => Scenes.Roots.SelectMany(root => root.Tree());

    /// <summary>Everything in the world that an effect could have made.</summary>
    static string[] Census() =>
    [
        .. Everything().Where(shown => shown.Root.Get<Canvas>() is null && shown.Get<Decal>() is null)
            .Where(shown => shown.Get<CoordinatedEffect>() is not null || shown.Get<Renderer>() is not null ||
                shown.Get<SoundSource>() is not null || CoordinatedEffects.Names.Contains(shown.Name.Replace("(Clone)", "")))
            .Select(shown => shown.Name).Order(),
    ];

    static void AssertFree() =>
        Assert.True(Body.Require<MobController3D>() is { noMove: false, skillMove: false, dodgeMove: false });

    /// <summary>The rounds differ in who casts, in whether the effects are cancelled, and in when the other party goes.</summary>
    void PlayEveryEffect(int round)
    {
        Creature other = round % 2 == 0 ? Creature.Wolf(Near(3, 14)) : Creature.Bandit(Near(-3, 14));
        Show(other);
        // The hero casts in rounds 0, 5, 10 and so on; in the others the creature casts at him.
        var (caster, target) = round % 5 == 0 ? ((WorldObject)Hero, (WorldObject)other) : (other, Hero);
        Vector3 at = other.Position;
        // The same spot is given both as a vector and as three numbers, so that an effect finds it
        // under either form.
        Props place = new() { ["dpoint"] = at, ["locX"] = at.X, ["locY"] = at.Y, ["locZ"] = at.Z };
        // ToList starts the effects here and keeps their ids for cancelling; a lazy query would
        // play nothing until it was read.
        var ids = CoordinatedEffects.Names.Select(name => (name, id: Visuals.Play(name, caster, target, more: place))).ToList();

        // Before the launch, in flight, and now and then after the hit.
        StepSeconds(round % 23 == 0 ? 1.3f : round % 7 == 0 ? 0.6f : 0.05f);
        // Wait and cancelling follow different divisors, so they combine: round 21 waits 0.6
        // seconds and cancels, round 23 waits 1.3 and doesn't.
        if (round % 3 == 0)
            ids.ForEach(effect => Visuals.Cancel(effect.name, caster, effect.id));
        // In rounds without a cancel, the creature may go while effects still refer to it as
        // caster or target.
        StandIn.World.Remove(other);
    }

    void Invoke(int ability, WorldObject target) =>
        AbilityCommand.Send(target.Oid, ability, ability == AbilityIds.Firestorm ? target.Position : null);
}
