using Zuvan;

namespace Dornwix;

// Emoji, from their buttons and from Control with a digit.
public sealed partial class InputControllerExtension
{
    const int EmojiPauseSeconds = 3;
    const int EmojiKeys = 9;

    /// <summary>The Unix time of the last emoji, in seconds.</summary>
    long lastActivate;

    static long UnixNow => Clock.Wall.ToUnixTimeSeconds();

    /// <summary>Those who stand near see it, whatever channel the player is typing on.</summary>
    /// <param name="code">What stands between the brackets.</param>
    public void PlayEmoji(string code)
    {
        lastActivate = UnixNow;
        if (ClientAPI.GetPlayerObject() is not null)
            NetworkAPI.SendCommMessage($"({code})");
    }

    void ReadEmojiKeys()
    {
        // With Alt it may be AltGr, which types a character.
        bool isControl = (Input.Modifiers & (Modifiers.Control | Modifiers.Alt)) == Modifiers.Control;
        if (!isControl || Math.Abs(UnixNow - lastActivate) < EmojiPauseSeconds)
            return;
        for (int i = 0; i < EmojiKeys; i++)
        {
            if (!Input.WasPressed(Key.Digit1 + i))
                continue;
            PlayEmoji($"{i + 1}");
            return;
        }
    }
}
