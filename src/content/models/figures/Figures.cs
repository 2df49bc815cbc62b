namespace Vorlesk.Content;

/// <summary>Turns bones and meshes into the template of something that lives in the world.</summary>
public static class Figures
{
    /// <summary>What a creature's hit reaction looks for on the collider that strikes it.</summary>
    public const string HitTag = "CharacterHit";

    const float NameClearance = 0.25f;
    const float VoiceReach = 35;
    const float BlowReach = 30;
    const float FootstepReach = 16;

    /// <summary>Gives an inert figure its mover, mob controller, animation and sounds, all on its root, and returns it.</summary>
    public static SceneObject Enliven(this SceneObject figure, Breed breed)
    {
        figure.Layer = GameLayers.Targetable;
        figure.Add<Mover>(body =>
            (body.Height, body.Radius, body.Center) = (breed.Height, breed.Radius, Vector3.Up * breed.Height / 2));

        MobController3D controller = breed.Clips is { } clips ? AddClips(figure, clips) : AddAnimator(figure, breed.Graph);
        controller.nameHeight = breed.Height + NameClearance;
        controller.friendlyTargetDecal = TargetDecals.Friendly;
        controller.neutralTargetDecal = TargetDecals.Neutral;
        controller.enemyTargetDecal = TargetDecals.Enemy;

        AddVoice(figure, breed.Voice, breed.FemaleVoice);
        AddClipEvents(figure, breed);
        figure.Add<ClickToMoveTargetableObject>(mark =>
            (mark.distanceToStopAt, mark.activateTarget) = (breed.Radius + 1, figure));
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
        (source.Group, source.Spatial, source.Rolloff, source.MaxDistance) = (group, true, Rolloff.Linear, reach));

    static ZuvanMecanimMobController3D AddAnimator(SceneObject figure, AnimatorGraph? graph)
    {
        figure.GetOrAdd<Animator>().Graph = graph;
        return figure.Add<ZuvanMecanimMobController3D>();
    }

    static ZuvanLegacyAnimationMobController3D AddClips(SceneObject figure, BeastClips clips)
    {
        figure.Add<ClipPlayer>().DefaultClip = clips.Idle;
        return figure.Add<ZuvanLegacyAnimationMobController3D>(controller =>
        {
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
        (set.responseSound, set.responseSoundFemale) = (usual.Response, female?.Response ?? []);
        (set.deathSound, set.deathSoundFemale) = (usual.Death, female?.Death ?? []);
        (set.aggroSound, set.aggroSoundFemale) = (usual.Aggro, female?.Aggro ?? []);
        (set.attackSound, set.attackSoundFemale) = (usual.Attack, female?.Attack ?? []);
        (set.jumpSound, set.jumpSoundFemale) = (usual.Jump, female?.Jump ?? []);
    });

    static void AddClipEvents(SceneObject figure, Breed breed)
    {
        AnimatorEventsManager events = figure.Add<AnimatorEventsManager>();
        events.audioSource = figure.AddSpeaker(GameMixer.Current.Effects, BlowReach);
        events.footstepSource = figure.AddSpeaker(GameMixer.Current.Footsteps, FootstepReach);
        (events.footstep, events.normal_combo) = (breed.Footstep, FigureSounds.Bite);
        if (!breed.BearsArms)
            return;

        (events.swing_01, events.swing_02) = (FigureSounds.Swings[0], FigureSounds.Swings[1]);
        (events.swing_03, events.swing_04) = (FigureSounds.Swings[2], FigureSounds.Swings[3]);
        (events.bow_combo, events.staff_combo, events.dig) = (FigureSounds.Bowstring, FigureSounds.Bolt, FigureSounds.Pick);
        (events.arrow_projectile, events.staff_projectile) = (Missiles.Arrow, Missiles.Bolt);
        events.character_col = AddHitCollider(figure, new(0, 1, 1.1f), radius: 0.9f);
        events.audioListener = figure.Add<SoundListener>(ears => ears.Enabled = false);
    }

    /// <summary>A trigger on a child of its own, closed until a blow opens it.</summary>
    internal static Collider AddHitCollider(SceneObject owner, Vector3 at, float radius)
    {
        var hit = new SceneObject("Hit") { Tag = HitTag, Layer = Layers.IgnoreRaycast, LocalPosition = at };
        owner.With(hit);
        return hit.Add<SphereCollider>(sphere => (sphere.Radius, sphere.IsTrigger, sphere.Enabled) = (radius, true, false));
    }
}
