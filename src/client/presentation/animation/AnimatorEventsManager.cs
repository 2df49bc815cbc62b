namespace Zuvan;

/// <summary>Beside a figure's animator: does what its clips call for by name. Whatever is not set is skipped.</summary>
public sealed class AnimatorEventsManager : Component
{
    const float HitWindow = 0.1f;

    /// <summary>Of the weapons in the right and the left hand.</summary>
    public Trail? meleeWeaponTrail, meleeWeaponTrail2;

    /// <summary>The weapon's hit collider.</summary>
    public Collider? col;

    /// <summary>The body's hit collider.</summary>
    public Collider? character_col;
    public SoundSource? audioSource;

    /// <summary>Lets footsteps have a volume of their own; without it they play on <see cref="audioSource"/>.</summary>
    public SoundSource? footstepSource;
    public SoundClip? swing_01, swing_02, swing_03, swing_04;
    public SoundClip? combo1_sword, combo2_sword, combo3_sword, combo4_sword;
    public SoundClip? dig, footstep, bow_combo, normal_combo, staff_combo;
    public SoundClip? skill01_fan, skill04_fan, skill06_fan, skill03_bow;

    /// <summary>Switched on for the player's own character.</summary>
    public SoundListener? audioListener;
    public SceneObject? arrow_projectile, staff_projectile;

    /// <summary>Whom the animation that is playing is aimed at.</summary>
    [Transient]
    public OID? targetOid;

    bool IsPlayers => Get<ZuvanNode>()?.IsPlayer() == true;

    public void setMeleeWeaponTrail(Trail? trail) => meleeWeaponTrail = trail;
    public void setMeleeWeaponTrail2(Trail? trail) => meleeWeaponTrail2 = trail;

    public void StartTrail() => Emit(meleeWeaponTrail, true);
    public void StopTrail() => Emit(meleeWeaponTrail, false);
    public void StartTrail2() => Emit(meleeWeaponTrail2, true);
    public void StopTrail2() => Emit(meleeWeaponTrail2, false);

    public void PlayCombo1Swing() => Play(swing_01);
    public void PlayCombo2Swing() => Play(swing_02);
    public void PlayCombo3Swing() => Play(swing_03);
    public void PlayCombo4Swing() => Play(swing_04);
    public void PlayCombo1Sword() => Play(combo1_sword);
    public void PlayCombo2Sword() => Play(combo2_sword);
    public void PlayCombo3Sword() => Play(combo3_sword);
    public void PlayCombo4Sword() => Play(combo4_sword);
    public void PlayDig() => Play(dig);
    public void PlayBowCombo() => Play(bow_combo);
    public void PlayStaffCombo() => Play(staff_combo);
    public void PlayNormalCombo() => Play(normal_combo);
    public void PlaySkill01Fan() => Play(skill01_fan);
    public void PlaySkill04Fan() => Play(skill04_fan);
    public void PlaySkill06Fan() => Play(skill06_fan);
    public void PlaySkill03Bow() => Play(skill03_bow);

    // A crowd takes hundreds of steps a second, and few of them are near enough to be worth a voice.
    public void PlayFootstep()
    {
        if ((footstepSource ?? audioSource) is { IsInEarshot: true } source)
            source.PlayOnce(footstep);
    }

    public void EnableCollider() => col.OrNone?.Enabled = true;
    public void DisableCollider() => col.OrNone?.Enabled = false;

    public void EnableHit()
    {
        if (character_col.OrNone is not { } hit)
            return;
        hit.Enabled = true;
        RunAfter(HitWindow, () => hit.Enabled = false);
    }

    public void SpawnArrowProjectile() => Launch(arrow_projectile, "Main Hand");

    public void SpawnStaffProjectile() => Launch(staff_projectile, "Off Hand");

    protected override void OnStart()
    {
        if (audioListener is not null)
            StartRoutine(ListenIfPlayer(audioListener));
    }

    IEnumerator<Wait> ListenIfPlayer(SoundListener listener)
    {
        yield return Wait.Until(() =>
            !ClientAPI.InCharacterScene && Get<ZuvanNode>() is not null);
        if (!IsPlayers)
            yield break;
        Listen();
        Scenes.Loaded.Add(this, _ => Listen());

        // The last one enabled is heard from, and each scene brings a camera with one.
        void Listen()
        {
            listener.Enabled = false;
            listener.Enabled = true;
        }
    }

    void Emit(Trail? trail, bool emitting)
    {
        if (IsPlayers)
            trail.OrNone?.Emitting = emitting;
    }

    void Play(SoundClip? clip) => audioSource?.PlayOnce(clip);

    void Launch(SceneObject? projectile, string hand)
    {
        if (targetOid is null)
        {
            Log.Error("TARGET = NULL");
            return;
        }

        if (projectile is null || ClientAPI.GetObjectNode(targetOid)?.GameObject is not { } target)
            return;
        projectile.Clone(SocketOf(Owner, hand).Position, Owner.Rotation).Get<TargetProjectile>()
            ?.UpdateTarget(SocketOf(target, "Shoulder"));
    }

    static SceneObject SocketOf(SceneObject figure, string slot) =>
        figure.Get<ZuvanMobAppearance>()?.GetSocketTransform(slot) ?? figure;
}
