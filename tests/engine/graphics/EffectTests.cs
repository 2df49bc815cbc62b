/*
 * Runs particle emitters, trails and decals over simulated time and checks particle counts, bounds
 * and the geometry that is drawn. Emitter builds an emitter 10 units in front of the camera, where
 * its particles can be seen. Frame length matters here, since particles are born and die by
 * elapsed time.
 */
namespace Zuvan.Engine.Tests;

public sealed class EffectTests : GraphicsTest
{
    [Theory]
    [InlineData(4)]
    [InlineData(144)]
    public void ARoundGivesItsBurstAndItsRateAtAnyFrameRateAndThenEnds(int framesASecond)
    {
        Host.FrameSeconds = 1f / framesASecond;
        ParticleEmitter emitter = Emitter(new() { Burst = 5, Rate = 20.5f, Duration = 1, Lifetime = 3 });

        StepSeconds(2);
        // The burst of 5 and 20 whole particles from a rate of 20.5 over one second. Emission has
        // ended, but with a lifetime of 3 they all still live, so the emitter counts as playing.
        Assert.Equal((25, false, true), (emitter.ParticleCount, emitter.IsEmitting, emitter.IsPlaying));
        StepSeconds(emitter.Duration - 2);
        // One more step, so that the end has surely been passed.
        Step();
        Assert.False(emitter.IsPlaying);
    }

    [Fact]
    public void StoppingReachesTheTreeAndLetsParticlesLiveOn()
    {
        ParticleEmitter top = Emitter(new()), below = Emitter(new() { Loops = true, Rate = 100, MostParticles = 30 });
        below.Owner.SetParent(top.Owner);
        // Long enough to reach the limit of 30 at a rate of 100.
        StepSeconds(3);
        // A clone starts without the particles of the emitter it was copied from.
        Assert.Equal(0, below.Clone().ParticleCount);

        top.Stop();
        // Stopping the parent ends emission below it but leaves the living particles until their
        // time is up.
        Assert.Equal((false, 30), (below.IsEmitting, below.ParticleCount));
        StepSeconds(1.1f);
        Assert.False(below.IsPlaying);
        top.Play();
        Assert.True(below.IsEmitting);
    }

    [Theory]
    [InlineData(true, 3)]
    [InlineData(false, 0)]
    public void ParticlesAreCarriedOrLeftBehind(bool follows, float x)
    {
        ParticleEmitter emitter = Emitter(new() { Burst = 1, Speed = 0, Follows = follows });
        // The particle has to be born before the emitter moves. With a speed of 0 it can then move
        // only by being carried.
        Step();
        emitter.Owner.Position += new Vector3(3, 0, 0);
        Step();

        AssertNear(new(x, 0, 10), emitter.Bounds.Center);
        // One particle is a square of two triangles, thus 6 indices.
        Assert.Equal(6, Collect().SeeThrough[0].Section.IndexCount);
    }

    [Fact]
    public void ATrailReachesBackItsLifetime()
    {
        Host.FrameSeconds = 0.25f;
        Trail trail = Spawn<Trail>(t =>
        {
            t.Lifetime = 1;
            // No width at the head, so the bounds end exactly at the last position.
            t.StartWidth = 0;
        });
        for (int x = 1; x <= 20; x++)
        {
            trail.Owner.Position = new(x, 0, 50);
            Step();
        }

        // At 0.25 seconds a step, a lifetime of 1 reaches back four positions, from 20 to 16.
        Assert.Equal((16, 20), (trail.Bounds.Min.X, trail.Bounds.Max.X));
        trail.Emitting = false;
        StepSeconds(1.5f);
        Assert.Equal(0, Collect().SeeThrough.Count);
    }

    [Fact]
    public void ADecalLiesOnTheSlopeUnderIt()
    {
        // One cell of 20 units whose height rises by 10 along X. Starting at (-10, -5), its
        // surface is y = x / 2.
        SceneObject.Create("Slope").At(new(-10, -5, 0)).Add<TerrainCollider>().Data = new(1, 1, 20, [0, 10, 0, 10]);
        SceneObject.Create("Mark").At(new(0, 0, 10), yaw: 30)
            .Add<Decal>(mark =>
            {
                mark.Size = new(2);
                mark.Material = new(Shader.Blended);
            });

        StreamVertex[] points = Collect().Stream.Vertices.ToArray();

        Assert.NotEmpty(points);
        // The points lie on that plane, raised slightly so that the decal does not coincide with
        // the ground.
        Assert.All(points, point => Assert.InRange(point.Position.Y - point.Position.X / 2, 0.001f, 0.1f));
    }

    static ParticleEmitter Emitter(ParticleSettings settings) => SceneObject.Create("Emitter").At(new(0, 0, 10))
        .Add<ParticleEmitter>(emitter =>
        {
            emitter.Settings = settings;
            emitter.Material = new(Shader.Additive);
        });
}
