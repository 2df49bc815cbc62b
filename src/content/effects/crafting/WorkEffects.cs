/*
 * Registers the effects of mining, hammering, picking and stirring, and of nodes that crumble,
 * wilt or return. They are built in layers: Heard makes a self-removing effect with a sound,
 * Working adds a pose that faces the target and stops on movement, and Swinging adds a tool in the
 * hand. OnNode starts from Heard directly, since a node has no pose. Named finds an effect only
 * after AddResources has run.
 */
namespace Vorlesk.Content;

/// <summary>The coordinated effects of a player at work, and of resource nodes as they go and return.</summary>
static class WorkEffects
{
    public const string Hammering = "Hammering", Stirring = "Stirring";

    const string Folder = "Content/CoordinatedEffects/";

    /// <summary>How long the server lets a harvest and a craft take, and so how long the weapon is put away.</summary>
    const float HarvestSeconds = 3, CraftSeconds = 2;

    static readonly SoundClip clink = Synth.Sound("Clink",
        new Tone(Wave.Sine, 1650, 0.3f, 0.14f), new Tone(Wave.Sine, 2480, 0.18f, 0.07f),
        new Tone(Wave.Noise, 3000, 0.04f, 0.12f));

    static readonly SoundClip rumble = Synth.Sound("Rumble", new Tone(Wave.Noise, 220, 0.7f, 0.4f) { SlideTo = 90 });
    static readonly SoundClip rustle = Synth.Sound("Rustle", new Tone(Wave.Noise, 3400, 0.35f, 0.1f) { Attack = 0.1f });

    static readonly SoundClip bubbling = Synth.Sound("Bubbling",
        new Tone(Wave.Sine, 260, 0.8f, 0.12f) { SlideTo = 420, Vibrato = 5, VibratoHertz = 9, Attack = 0.1f });

    static readonly SoundClip chime =
        Synth.Sound("Regrowth", new Tone(Wave.Sine, 660, 0.5f, 0.08f) { SlideTo = 990, Attack = 0.1f });

    public static void AddResources()
    {
        Add("Mining", () => Swinging(Pick(), HarvestSeconds));
        Add(Hammering, () => Swinging(Landscape.Drawn(Workings.Hammer), CraftSeconds));
        Add("Picking", () => Working("Pointing", rustle));
        Add(Stirring, () => Working("Pointing", bubbling));
        // Smoke and motes are turned into a single puff by Loops = false, Rate = 0 and a burst;
        // with a rate left in, they would go on coming after the node has changed.
        Add("VeinCrumbles", () => OnNode(
            (Particles.Smoke(Palette.Path) with { Loops = false, Rate = 0, Burst = 14, Radius = 0.8f, Lifetime = 1.3f }).Cloud(),
            rumble));
        Add("HerbWilts", () => OnNode(Particles.Sparks(Workings.Leaf).Emitter(), rustle));
        Add("NodeReturns", () => OnNode(
            (Particles.Motes(Palette.Brass) with { Loops = false, Rate = 0, Burst = 24, Radius = 0.9f })
                .Emitter(EffectTextures.Star),
            chime));
    }

    public static SceneObject? Named(string name) => Resources.Load<SceneObject>(Folder + name);

    /// <summary>
    /// Adding a component returns the component, so Owner steps back to the object that carries it,
    /// which is what Named loads.
    /// </summary>
    static void Add(string name, Func<CoordAnimation> effect) =>
        Resources.Add(Folder + name, () => new SceneObject(name).Add(effect()).Owner);

    /// <summary>The fallen star knows a pick's head by its tag.</summary>
    static SceneObject Pick() => Landscape.Drawn(Workings.Pick).With(
        new SceneObject("Head") { Tag = AsteroidManager.PickAxeTag, Layer = Layers.IgnoreRaycast }
            .With<SphereCollider>(head =>
            {
                // A trigger reports contact without pushing anything, and its object sits at the
                // far end of the handle, one PickLength up.
                head.Radius = 0.4f;
                head.IsTrigger = true;
            })
            .At(Vector3.Up * Workings.PickLength));

    /// <summary>The sound falls on the blows of the clip.</summary>
    static CoordAnimation Swinging(SceneObject tool, float seconds)
    {
        CoordAnimation work = Working("Mining", clink);
        // The tool is passed as the effect's particle, which puts it in the main hand for this
        // work without touching the player's own equipment.
        work.particle = tool.AsTemplate();
        work.slot = HumanSockets.MainHand.Name;
        work.hideWeapons = true;
        work.hideTime = seconds;
        // Clinks fall at 0.72, 1.82 and 2.92 seconds: three within a harvest of 3 seconds, two
        // within a craft of 2. If the pace of the clip changes, both numbers must change with it.
        work.soundDelay = 0.72f;
        work.soundRepeatTime = 1.1f;
        return work;
    }

    static CoordAnimation Working(string pose, SoundClip sound)
    {
        CoordAnimation work = Heard(sound);
        work.animationName = pose;
        work.lookAtTarget = true;
        work.interruptWhenMoving = true;
        return work;
    }

    /// <summary>The particles stand by themselves, since the node may be gone before they are.</summary>
    static CoordAnimation OnNode(SceneObject particles, SoundClip sound)
    {
        CoordAnimation change = Heard(sound);
        change.objectType = CoordSubject.WorldObject;
        // Long enough for the crumbling smoke, whose particles live 1.3 seconds.
        change.duration = 1.6f;
        change.particle = particles.AsTemplate();
        change.attachParticleToSocket = false;
        change.additionalSlotY = 0.4f;
        return change;
    }

    static CoordAnimation Heard(SoundClip sound) =>
        new() { destroyWhenFinished = true, genderIds = [VoicedEffect.AnyGender], genderClips = [new() { soundClip = [sound] }] };
}
