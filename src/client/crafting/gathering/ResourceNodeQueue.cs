namespace Zuvan;

/// <summary>What the server says of a resource node, in seconds and metres. It waits if the node is not there yet.</summary>
public sealed record ResourceNodeQueue(
    bool active, int settingId, string activeCoordinatedEffect, string deactiveCoordinatedEffect,
    float maxDistanceInteraction, float cooldown, float deactivateDelay)
{
    const float Thousand = 1000;

    public static ResourceNodeQueue Read(Props props) => new(
        props.Bool("active"), props.Int("set"), props.String("ac"), props.String("dc"),
        props.Int("dist") / Thousand, props.Int("cool") / Thousand, props.Int("del") / Thousand);
}
