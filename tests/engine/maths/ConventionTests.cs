/*
 * Pins down the conventions of rotations, angles, rounding and curves that other code relies on.
 * Expected values are worked out by hand, and degenerate input must give a defined result instead
 * of NaN.
 */
namespace Zuvan.Engine.Tests;

public sealed class ConventionTests
{
    [Theory]
    [InlineData(0, 90, 0, new float[] { 1, 0, 0 }, new float[] { 0, 1, 0 })]
    [InlineData(90, 0, 0, new float[] { 0, -1, 0 }, new float[] { 0, 0, 1 })]
    [InlineData(0, 0, 90, new float[] { 0, 0, 1 }, new float[] { -1, 0, 0 })]
    [InlineData(30, 90, 0, new[] { 0.8660254f, -0.5f, 0 }, new[] { 0.5f, 0.8660254f, 0 })]
    [InlineData(30, 90, 90, new[] { 0.8660254f, -0.5f, 0 }, new float[] { 0, 0, 1 })]
    public void EulerAnglesRollThenPitchThenYaw(float pitch, float yaw, float roll, float[] forward, float[] up)
    {
        // The last case fixes the order: roll takes up to -X, pitch turns about X and leaves it
        // there, and yaw takes it to +Z.
        var rotation = Quaternion.Euler(pitch, yaw, roll);

        AssertNear(new(forward), rotation * Vector3.UnitZ);
        AssertNear(new(up), rotation * Vector3.UnitY);
        AssertNear(new(pitch, yaw, roll), Quaternion.Looking(new(forward), new(up)).Angles);
    }

    [Theory]
    [InlineData(new float[] { -10, -90, 370 }, new float[] { 350, 270, 10 })]
    [InlineData(new float[] { 120, 0, 0 }, new float[] { 60, 180, 180 })]
    [InlineData(new float[] { 90, 50, 20 }, new float[] { 90, 30, 0 })]
    [InlineData(new float[] { -90, 50, 20 }, new float[] { 270, 70, 0 })]
    [InlineData(new float[] { 0, 360, 0 }, new float[] { 0, 0, 0 })]
    public void AnglesReadBackBetween0And360(float[] set, float[] read) =>
        AssertNear(new(read), Quaternion.Euler(new Vector3(set)).Angles);

    [Fact]
    public void WhatHasNoDirectionGivesZeroOrTheIdentity()
    {
        Assert.Equal(Vector3.Zero, new Vector3(1e-5f, 0, 0).Normalized);
        Assert.Equal(Quaternion.Identity, Quaternion.Looking(Vector3.Zero));
        Assert.Equal(Quaternion.Identity, new SceneObject { Rotation = default }.Rotation);
        Assert.Equal(0, Maths.Wrap(3, 0));
        AssertNear(Vector3.Down, Quaternion.Looking(Vector3.Down) * Vector3.Forward);
        // Opposite directions have no single axis between them, yet a half turn must result.
        AssertNear(Vector3.Back, Quaternion.Between(Vector3.Forward, Vector3.Back) * Vector3.Forward);
    }

    [Fact]
    public void HalvesRoundToEvenAndCurvesAreLevelPastTheirEnds()
    {
        Assert.Equal([0, 2, 2, -2], new[] { 0.5f, 1.5f, 2.5f, -2.5f }.Select(Maths.RoundToInt));
        // At 2.5 the curve is three quarters of the way from 4 to 0, which is 1.
        Assert.Equal([2, 2.5f, 4, 1, 0], new[] { -5, 0.25f, 1, 2.5f, 9 }.Select(Curve.Linear((0, 2), (1, 4), (3, 0)).At));
    }
}
