/*
 * Reads a counted run of add and clear operations and folds them, in order, into one list. What
 * remains in Animations is the outcome of the run, not a record of it.
 */
namespace Zuvan;

public sealed class AnimationMessage() : BaseWorldMessage(WorldMessageType.Animation)
{
    public bool Clear { get; private set; }

    public List<AnimationEntry> Animations { get; } = [];

    public override void ParseMessage(ZuvanIncomingMessage reader) => reader.ReadEach(() =>
    {
        switch (reader.ReadString())
        {
            case "add":
                // A looping entry would never give way to its successor, so the new one replaces
                // it: a looping "walk" followed by "strike" leaves only "strike".
                if (Animations is [.., { Loop: true }])
                    Animations.RemoveAt(Animations.Count - 1);
                Animations.Add(new AnimationEntry(reader.ReadString(), AnimationSpeed: 1, reader.ReadBool()));
                break;
            case "clear":
                Animations.Clear();
                Clear = true;
                break;
        }
    });
}

public sealed record AnimationEntry(string AnimationName, float AnimationSpeed, bool Loop);
