namespace Zuvan;

/// <summary>
/// A button that agrees to what the server is asked for first, such as a price. It is grey until that has come, but not for ever, as
/// the answer may not come.
/// </summary>
sealed class AgreeButton(Component window, Button button)
{
    /// <summary>So many questions wait for an answer. Only the last one is about what the player has chosen by now.</summary>
    int unanswered;

    Routine? wait;

    /// <summary>The button's own state is left to others, such as a <see cref="UsableWhile"/>.</summary>
    CanvasGroup Group => button.Owner.GetOrAdd<CanvasGroup>();

    public void AwaitTerms()
    {
        unanswered++;
        Group.Interactable = false;
        wait?.Stop();
        wait = window.RunAfter(NetworkAPI.MostSecondsToAnswer, Allow);
    }

    /// <summary>The server has answered a question.</summary>
    public void TakeTerms()
    {
        if (--unanswered <= 0)
            Allow();
    }

    /// <summary>The terms have changed under the pointer, and are not agreed to before the player can have seen that.</summary>
    public void GuardNews() => Group.GuardAgainstHaste();

    void Allow()
    {
        unanswered = 0;
        Group.Interactable = true;
    }
}
