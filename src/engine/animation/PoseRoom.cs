namespace Zuvan.Engine;

/// <summary>Where poses are blended. Rigs take turns at it, so a crowd works in memory that the processor has at hand.</summary>
sealed class PoseRoom
{
    public SlotPose[] Pose { get; private set; } = [];

    public SlotPose[] Mixed { get; private set; } = [];

    public SlotPose[] Sample { get; private set; } = [];

    public SlotPose[] OtherSample { get; private set; } = [];

    public void Fit(int slots)
    {
        if (slots > Pose.Length)
        {
            Pose = NewPose();
            Mixed = NewPose();
            Sample = NewPose();
            OtherSample = NewPose();
        }

        SlotPose[] NewPose() => new SlotPose[slots];
    }
}
