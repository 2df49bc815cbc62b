/*
 * Turns an inert figure into a targetable, animated and audible mob. Enliven does the work: it
 * sizes the mover from the breed, lets AddClips or AddAnimator choose the kind of mob controller,
 * and then fills in that controller's fields whichever kind it is. AddVoice and AddClipEvents
 * follow with the sounds, and only a breed that bears arms also gets a striking collider, on a
 * child made by AddHitCollider. Sizes and positions are mostly derived from the breed's height and
 * radius, so a change there moves the collider, name, prompt and stopping distance together.
 */
namespace Vorlesk.Content;

/// <summary>Turns bones and meshes into the template of something that lives in the world.</summary>
public static class Figures
{
    /// <summary>What a creature's hit reaction looks for on the collider that strikes it.</summary>
    public const string HitTag = "CharacterHit";

    /// <summary>
    /// Added to the breed's height, so a person of 1.8 has the name at 2.05.
    /// </summary>
    const float NameClearance = 0.25f;
    /// <summary>
    /// Keep this a whole number: AddVoice casts it to int, which would drop a fraction.
    /// </summary>
    const float VoiceReach = 35;
    const float BlowReach = 30;
    const float FootstepReach = 16;

    /// <summary>Gives an inert figure its mover, mob controller, animation and sounds, all on its root, and returns it.</summary>
    public static SceneObject Enliven(this SceneObject figure, Breed breed)
    {
        // The layer goes on the root alone; the striking collider's child has a different one.
        figure.Layer = GameLayers.Targetable;
        figure.Add<Mover>(body =>
        {
            body.Height = breed.Height;
            body.Radius = breed.Radius;
            // Half the height up, so that the body stands on the figure's origin: a height of 1.8
            // is centred at 0.9 and spans 0 to 1.8.
            body.Center = Vector3.Up * breed.Height / 2;
        });

        // Clips win if a breed has both. A breed with neither goes to AddAnimator and gets a null
        // graph.
        MobController3D controller = breed.Clips is { } clips ? AddClips(figure, clips) : AddAnimator(figure, breed.Graph);
        controller.nameHeight = breed.Height + NameClearance;
        controller.friendlyTargetDecal = TargetDecals.Friendly;
        controller.neutralTargetDecal = TargetDecals.Neutral;
        controller.enemyTargetDecal = TargetDecals.Enemy;
        // Fallen is in multiples of height, so both parts are scaled: a wolf of 1.1 with a centre
        // at z -0.92 lies at about -1.01. The box starts disabled, so it does not overlap the
        // living body, and the controller keeps the reference to it.
        controller.fallenShape = figure.Add<BoxCollider>(shape =>
        {
            shape.Center = breed.Fallen.Center * breed.Height;
            shape.Size = breed.Fallen.Size * breed.Height;
            shape.IsTrigger = shape.IsPassive = true;
            shape.Enabled = false;
        });

        AddVoice(figure, breed.Voice, breed.FemaleVoice);
        AddClipEvents(figure, breed);
        figure.Add<ClickToMoveTargetableObject>(mark =>
        {
            // One unit beyond the body's edge, so wider breeds are approached less closely: 1.35
            // for a person, 1.5 for a wolf.
            mark.distanceToStopAt = breed.Radius + 1;
            mark.activateTarget = figure;
        });
        figure.Add<ContextInfo>(prompt => prompt.targetPosition = Vector3.Up * breed.Height / 2);
        Plates.AddTo(figure, breed.Height);
        FigureEffects.AddTo(figure, breed);
        return figure;
    }

    /// <summary>Tags the object that has the figure's collider.</summary>
    public static SceneObject Tagged(this SceneObject figure, string tag)
    {
        figure.Tag = tag;
        return figure;
    }

    /// <summary>A source in the world that is silent from so many metres away.</summary>
    public static SoundSource AddSpeaker(this SceneObject owner, MixerGroup group, float reach) =>
        owner.Add<SoundSource>(source =>
        {
            source.Group = group;
            source.Spatial = true;
            source.Rolloff = Rolloff.Linear;
            source.MaxDistance = reach;
        });

    static ZuvanMecanimMobController3D AddAnimator(SceneObject figure, AnimatorGraph? graph)
    {
        // A figure may arrive with an animator already; that one is reused and its graph replaced,
        // where a plain Add would put a second beside it.
        figure.GetOrAdd<Animator>().Graph = graph;
        return figure.Add<ZuvanMecanimMobController3D>();
    }

    static ZuvanLegacyAnimationMobController3D AddClips(SceneObject figure, BeastClips clips)
    {
        figure.Add<ClipPlayer>().DefaultClip = clips.Idle;
        return figure.Add<ZuvanLegacyAnimationMobController3D>(controller =>
        {
            // Walk fills both swimming entries, so the figure keeps paddling even when it floats
            // in one place.
            controller.gaits = new()
            {
                idleAnimation = clips.Idle,
                walkAnimation = clips.Walk,
                runAnimation = clips.Run,
                jumpPoseAnimation = clips.Jump,
                swimIdleAnimation = clips.Walk,
                swimAnimation = clips.Walk,
                walkMaxAnimationSpeed = 1.2f,
            };
            controller.unarmedAttackedAnimation = controller.specialAttack = clips.Attack;
            controller.deathAnimation = clips.Death;
        });
    }

    static void AddVoice(SceneObject figure, Voice usual, Voice? female) => figure.Add<MobSoundSet>(set =>
    {
        set.maxDistance = (int)VoiceReach;
        set.responseSound = usual.Response;
        // A breed without a female voice gets empty lists here and below, not null and not the
        // usual voice.
        set.responseSoundFemale = female?.Response ?? [];
        set.deathSound = usual.Death;
        set.deathSoundFemale = female?.Death ?? [];
        set.aggroSound = usual.Aggro;
        set.aggroSoundFemale = female?.Aggro ?? [];
        set.attackSound = usual.Attack;
        set.attackSoundFemale = female?.Attack ?? [];
        set.jumpSound = usual.Jump;
        set.jumpSoundFemale = female?.Jump ?? [];
    });

    static void AddClipEvents(SceneObject figure, Breed breed)
    {
        AnimatorEventsManager events = figure.Add<AnimatorEventsManager>();
        // Blows and footsteps need a source each, because their mixer groups and reaches differ:
        // steps fade out at 16, blows at 30.
        events.audioSource = figure.AddSpeaker(GameMixer.Current.Effects, BlowReach);
        events.footstepSource = figure.AddSpeaker(GameMixer.Current.Footsteps, FootstepReach);
        events.footstep = breed.Footstep;
        events.normal_combo = FigureSounds.Bite;
        // What is set above applies to any breed. A beast stops here, with its bite and footsteps
        // but no swings, projectiles, striking collider or listener.
        if (!breed.BearsArms)
            return;

        // Swings must hold at least four sounds, or this throws while the figure is being made.
        events.swing_01 = FigureSounds.Swings[0];
        events.swing_02 = FigureSounds.Swings[1];
        events.swing_03 = FigureSounds.Swings[2];
        events.swing_04 = FigureSounds.Swings[3];
        events.bow_combo = FigureSounds.Bowstring;
        events.staff_combo = FigureSounds.Bolt;
        events.dig = FigureSounds.Pick;
        events.arrow_projectile = Missiles.Arrow;
        events.staff_projectile = Missiles.Bolt;
        // The sphere covers 0.2 to 2 along +Z and 0.1 to 1.9 in height. These numbers are fixed
        // and do not follow the breed's size.
        events.character_col = AddHitCollider(figure, new(0, 1, 1.1f), radius: 0.9f);
        // Added switched off, so that making another armed figure does not bring another active
        // listener into the world.
        events.audioListener = figure.Add<SoundListener>(ears => ears.Enabled = false);
    }

    /// <summary>A trigger on a child of its own, closed until a blow opens it.</summary>
    internal static Collider AddHitCollider(SceneObject owner, Vector3 at, float radius)
    {
        // Tag and layer belong to a whole object, hence the child: the root stays targetable,
        // while the sphere carries HitTag and is ignored by raycasts.
        var hit = new SceneObject("Hit") { Tag = HitTag, Layer = Layers.IgnoreRaycast, LocalPosition = at };
        owner.With(hit);
        return hit.Add<SphereCollider>(sphere =>
        {
            sphere.Radius = radius;
            sphere.IsTrigger = true;
            sphere.Enabled = false;
        });
    }
}
