namespace Zuvan;

/// <summary>
/// A button that agrees to what the server is asked for first, such as a price. It is grey until that can have been read, but not
/// for ever, as the answer may not come.
/// </summary>
sealed class AgreeButton(Component window, Button button)
{
    /// <summary>So many questions wait for an answer. Only the last one is about what the player has chosen by now.</summary>
    int unanswered;

    float greyUntil;
    Routine? wait;

    /// <summary>The button's own state is left to others, such as a <see cref="UsableWhile"/>.</summary>
    CanvasGroup Group => button.Owner.GetOrAdd<CanvasGroup>();

    public void AwaitTerms()
    {
        unanswered++;
        Grey(NetworkAPI.MostSecondsToAnswer);
    }

    /// <summary>The server has answered a question.</summary>
    public void TakeTerms()
    {
        if (--unanswered <= 0)
            Allow();
    }

    /// <summary>The terms have changed under the pointer, and are not agreed to before the player can have seen that.</summary>
    public void GuardNews()
    {
        Grey(CanvasGroup.ReactionSeconds);
        Group.GuardAgainstHaste();
    }

    void Allow()
    {
        unanswered = 0;
        greyUntil = 0;
        Group.Interactable = true;
    }

    void Grey(float seconds)
    {
        greyUntil = Math.Max(greyUntil, Clock.Now + seconds);
        Group.Interactable = false;
        wait?.Stop();
        wait = window.RunAfter(greyUntil - Clock.Now, Allow);
    }
}
