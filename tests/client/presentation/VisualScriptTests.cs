/*
 * Checks two small scripts that drive visuals: one lets particles out only in frames where its
 * object has moved, the other writes a water volume's position into a shared material.
 */
namespace Zuvan.Tests;

public sealed class VisualScriptTests : GameTest
{
    [Fact]
    public void ARunningEffectPlaysOnlyWhileItsObjectMoves()
    {
        ParticleEmitter dust = Spawn<ParticleEmitter>(emitter => emitter.Settings = new() { Loops = true, Rate = 1 });
        dust.Owner.Add<ActivateOnRun>();
        Step();
        Assert.False(dust.IsEmitting);

        // One move counts for one step only; the next step finds the object at rest and stops the
        // dust.
        dust.Owner.Position += Vector3.UnitX;
        Step();
        Assert.True(dust.IsEmitting);
        Step();
        Assert.False(dust.IsEmitting);
    }

    [Fact]
    public void TheWaterVolumeHangsBelowItsSurface()
    {
        Material volume = new(Shader.Underwater), water = new(Shader.Water);
        volume.SetVector("bounds", new(1, 4, 1, 0));
        water.SetFloat("_Displacement_Amount", 0.6f);
        Resources.Add("Water_Volume", () => volume);
        SceneObject.Create("Pond").At(new(5, 10, 5)).With<MeshRenderer>(pond => pond.Material = water).Add<Water_Settings>();
        Step();
        // Only the height is carried over: the pond's 10 becomes 8.2, while x and z stay 0.
        Assert.Equal(new(0, 8.2f, 0, 0), volume.GetVector("pos"));
    }
}
