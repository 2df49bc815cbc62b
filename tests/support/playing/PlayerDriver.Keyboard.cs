namespace Vorlesk.Testing;

public sealed partial class PlayerDriver
{
    /// <summary>Presses keys in order and lets them go, so <c>Press(Key.LeftControl, Key.G)</c> is a chord.</summary>
    public void Press(params Key[] keys) => Holding(keys).Dispose();

    public void Hold(Key key, float seconds)
    {
        using (Holding(key))
            Host.StepSeconds(seconds);
    }

    /// <summary>Keeps keys or mouse buttons down until the result is disposed.</summary>
    public IDisposable Holding(params Key[] keys)
    {
        foreach (Key key in keys)
            Host.Input.Press(key);
        Settle();
        return new HeldKeys(this, keys);
    }

    /// <summary>
    /// Types into whatever has the keyboard. Letters, digits and spaces press their keys too, as they really would.
    /// </summary>
    public void Type(string text)
    {
        foreach (System.Text.Rune typed in text.EnumerateRunes())
        {
            var key = (Key)System.Text.Rune.ToLowerInvariant(typed).Value;
            if (key is Key.Space or (>= Key.A and <= Key.Z) or (>= Key.Digit0 and <= Key.Digit9))
                Host.Input.Tap(key);
            Host.Input.Type(typed.ToString());
        }

        Settle();
    }

    /// <summary>Clicks on an input field and replaces what it holds.</summary>
    public void Fill(Target field, string text)
    {
        Click(Find<InputField>(field));
        Press(Key.LeftControl, Key.A);
        if (text.Length == 0)
            Press(Key.Backspace);
        else
            Type(text);
    }

    sealed class HeldKeys(PlayerDriver player, Key[] keys) : IDisposable
    {
        public void Dispose()
        {
            foreach (Key key in Enumerable.Reverse(keys))
                player.Host.Input.Release(key);
            player.Settle();
        }
    }
}
