using System.Runtime.InteropServices;

namespace Zuvan.Engine;

/// <summary>
/// Gives off particles, which wear its material. Playing, stopping and clearing also reach the emitters below it.
/// </summary>
public sealed class ParticleEmitter : EffectRenderer
{
    /// <summary>How many seconds of its flight a particle is drawn out by.</summary>
    const float StreakTime = 0.06f;

    /// <summary>Metres from the camera. A spark that drifts past it would be a star across the picture.</summary>
    const float Unseen = 0.6f, WhollySeen = 2;

    // Not the game's dice: how much smoke there is must not change what they roll.
    static readonly GameLocal<Random> chance = new(() => new(1));

    [Transient]
    readonly List<Particle> particles = [];

    [Transient]
    Bounds? extent;

    [Transient]
    float roundTime, owed;

    [Transient]
    Vector3 lastOrigin;

    public ParticleSettings Settings { get; set; } = new();

    public bool PlaysOnEnable { get; set; } = true;

    [field: Transient]
    public bool IsEmitting { get; private set; }

    /// <summary>Emitting, or with particles still in the air.</summary>
    public bool IsPlaying => IsEmitting || particles.Count > 0;

    public int ParticleCount => particles.Count;

    /// <summary>From the start of a round until its last particle is surely gone.</summary>
    public float Duration => (Settings.Rate > 0 ? Settings.Duration : 0) + Settings.Lifetime.Max;

    public override Bounds Bounds => extent ?? new(Owner.Position, Owner.Position);

    static float Roll => chance.Value.NextSingle();

    /// <summary>Starts a round, unless one is under way.</summary>
    public void Play() => ForTree(static emitter => emitter.Begin());

    /// <summary>The particles in the air live out their lives.</summary>
    public void Stop() => ForTree(static emitter => emitter.IsEmitting = false);

    public void Clear() => ForTree(static emitter => emitter.particles.Clear());

    protected override void OnEnable()
    {
        base.OnEnable();
        if (PlaysOnEnable)
            Begin();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        IsEmitting = false;
        particles.Clear();
    }

    private protected override void Advance(float seconds)
    {
        if (!IsEmitting && extent is null)
            return;
        Vector3 travel = Owner.Position - lastOrigin;
        lastOrigin = Owner.Position;
        Age(seconds, carried: Settings.Follows ? travel : default);
        if (IsEmitting && seconds > 0)
            Emit(seconds, travel);
        extent = Measure();
    }

    private protected override void Write(TriangleStream stream, in CameraView view)
    {
        bool facePosition = Quality.Current.BillboardsFaceCamera;
        foreach (ref readonly Particle particle in CollectionsMarshal.AsSpan(particles))
        {
            var (across, up) = AxesOf(particle, view, facePosition);
            Color tint = Settings.ColorAt(particle.Life);
            float presence = Maths.InverseLerp(Unseen, WhollySeen, Vector3.Distance(particle.Position, view.Position));
            Color32 color = tint.WithAlpha(tint.A * presence);
            stream.AddQuad(
                stream.Add(particle.Position - across - up, color, new(0, 1)),
                stream.Add(particle.Position - across + up, color, new(0, 0)),
                stream.Add(particle.Position + across + up, color, new(1, 0)),
                stream.Add(particle.Position + across - up, color, new(1, 1)));
        }
    }

    void ForTree(Action<ParticleEmitter> act) => Owner.GetAllInChildren<ParticleEmitter>().ForEach(act);

    void Begin()
    {
        if (!IsEmitting)
        {
            IsEmitting = true;
            roundTime = 0;
            owed = 0;
        }
    }

    void Age(float seconds, Vector3 carried)
    {
        Span<Particle> all = CollectionsMarshal.AsSpan(particles);
        int kept = 0;
        foreach (ref Particle particle in all)
        {
            particle.Position += carried;
            particle.Fly(seconds, Settings);
            if (particle.Life < 1)
                all[kept++] = particle;
        }

        CollectionsMarshal.SetCount(particles, kept);
    }

    void Emit(float seconds, Vector3 travel)
    {
        // The emitter may have been put in place since it was switched on; that jump leaves no trail.
        bool starting = roundTime == 0;
        for (int i = 0; starting && i < Settings.Burst; i++)
            Spawn(default, age: 0);

        owed += Settings.Rate * (Settings.Loops ? seconds : MathF.Min(seconds, Settings.Duration - roundTime));
        int due = (int)owed;
        owed -= due;
        for (int i = 0; i < Math.Min(due, Settings.MostParticles); i++)
        {
            // Spread over the frame, so that a fast missile leaves a line and not a row of puffs.
            float share = (float)i / due;
            Spawn(starting || Settings.Follows ? default : -travel * share, age: seconds * share);
        }

        roundTime += seconds;
        if (roundTime >= Settings.Duration || (Settings.Rate == 0 && !Settings.Loops))
        {
            roundTime = 0;
            IsEmitting = Settings.Loops;
        }
    }

    void Spawn(Vector3 offset, float age)
    {
        if (particles.Count >= Settings.MostParticles)
            return;
        var (place, direction) = RollStart();
        float scale = MathF.Abs(Owner.Scale.X);
        var particle = new Particle
        {
            Position = Owner.Position + offset + Owner.Rotation * place * (Settings.Radius * scale),
            Velocity = Owner.Rotation * direction * (Settings.Speed.At(Roll) * scale),
            Lifetime = MathF.Max(Settings.Lifetime.At(Roll), 0.001f),
            Size = Settings.Size.At(Roll) * scale,
            Angle = Settings.Spin == default ? 0 : Roll * MathF.Tau,
            Spin = Settings.Spin.At(Roll) * Maths.DegToRad,
        };
        particle.Fly(age, Settings);
        particles.Add(particle);
    }

    /// <summary>A place in the shape at a radius of 1, and the way that a particle flies from there.</summary>
    (Vector3 Place, Vector3 Direction) RollStart()
    {
        bool ball = Settings.Shape == EmitterShape.Ball;
        float turn = Roll * 360, tilt = ball ? MathF.Acos(2 * Roll - 1) * Maths.RadToDeg : Settings.Tilt.At(Roll);
        Vector3 direction = Quaternion.Euler(tilt, turn, 0) * Vector3.Up;
        if (ball)
            return (direction * MathF.Cbrt(Roll), direction);
        float reach = Settings.Shape == EmitterShape.Ring ? 1 : MathF.Sqrt(Roll);
        return (Quaternion.Euler(0, turn, 0) * Vector3.Forward * reach, direction);
    }

    float SizeOf(in Particle particle) => particle.Size * (Settings.Growth?.At(particle.Life) ?? 1);

    Bounds? Measure()
    {
        Bounds? whole = null;
        foreach (ref readonly Particle particle in CollectionsMarshal.AsSpan(particles))
        {
            float diagonal = 1.5f * SizeOf(particle) + particle.Velocity.Length() * StreakTime;
            var box = Bounds.Around(particle.Position, new(diagonal));
            whole = whole?.Including(box) ?? box;
        }

        return whole;
    }

    /// <summary>From a particle's centre to the middle of its right and its upper edge.</summary>
    (Vector3 Across, Vector3 Up) AxesOf(in Particle particle, in CameraView view, bool facePosition)
    {
        float half = SizeOf(particle) / 2;
        Vector3 sight = particle.Position - view.Position;
        if (Settings.Facing == ParticleFacing.Flight &&
            Vector3.Cross(particle.Velocity, sight).Normalized is { IsNearZero: false } side)
            return (side * half, particle.Velocity.Normalized * half + particle.Velocity * (StreakTime / 2));

        Quaternion facing = Settings.Facing == ParticleFacing.Level ? Quaternion.Euler(90, 0, 0)
            : facePosition ? Quaternion.Looking(sight, view.Rotation * Vector3.Up)
            : view.Rotation;
        var (sin, cos) = MathF.SinCos(particle.Angle);
        return (facing * new Vector3(cos, sin, 0) * half, facing * new Vector3(-sin, cos, 0) * half);
    }

    struct Particle
    {
        public Vector3 Position, Velocity;
        public float Lifetime, Size, Angle, Spin;

        /// <summary>From 0 at its birth to 1 at its end.</summary>
        public float Life;

        public void Fly(float seconds, ParticleSettings settings)
        {
            Vector3 before = Velocity;
            Velocity = Velocity * MathF.Exp(-settings.Drag * seconds) + Vector3.Down * (settings.Gravity * seconds);
            Position += (before + Velocity) * (seconds / 2);
            Angle += Spin * seconds;
            Life += seconds / Lifetime;
        }
    }
}
