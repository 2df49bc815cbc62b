namespace Zuvan;

public delegate void ConfirmationResponse(object? confirmObject, bool accepted);

/// <summary>What the confirmation panel shows. It ends in exactly one way: answered, or lost.</summary>
public sealed record Question(Component Asker, string Message, Action<bool> Answered)
{
    public Action? Lost { get; init; }

    /// <summary>After this long it declines itself.</summary>
    public float? Seconds { get; init; }

    public QuestionTraits Traits { get; init; }

    /// <summary>An invitation that is only repeated is still to be answered.</summary>
    public void GiveWay(Question other)
    {
        if (Traits.HasFlag(QuestionTraits.IsInvitation) && (other.Asker != Asker || other.Message != Message))
            Answered(false);
        else
            Lost?.Invoke();
    }
}

[Flags]
public enum QuestionTraits
{
    None = 0,

    /// <summary>A message that can only be acknowledged.</summary>
    NoCancel = 1,

    /// <summary>Nobody but its asker can replace or hide it.</summary>
    CannotBeReplaced = 2,

    /// <summary>Its asker counts as an open window while it shows.</summary>
    Listed = 4,

    /// <summary>Somebody waits for the answer, so it declines when another question takes its place.</summary>
    IsInvitation = 8,
}

/// <summary>How a component asks the player for a yes or a no.</summary>
public static class Questions
{
    extension(Component asker)
    {
        /// <summary>The question that shows is this component's.</summary>
        public bool IsAsking => UGUIConfirmationPanel.Instance?.Asker == asker;

        /// <summary>False when the question is dropped, because the one that shows cannot be replaced.</summary>
        /// <param name="subject">All that a yes acts on. The selection may have changed by then.</param>
        /// <param name="lost">
        /// Called in place of an answer when the question is replaced, hidden, withdrawn or dropped. It frees what the asker
        /// holds, and sends nothing. The asker's last question is lost during this call, so take hold of things after it.
        /// </param>
        public bool Ask<T>(string message, T subject, Action<T, bool> answered,
            Action? lost = null, float? seconds = null, QuestionTraits traits = QuestionTraits.None)
        {
            if (UGUIConfirmationPanel.Instance is not { } panel)
            {
                lost?.Invoke();
                return false;
            }

            return panel.ShowConfirmationBox(new(asker, message, accepted => answered(subject, accepted))
            {
                Lost = lost,
                Seconds = seconds,
                Traits = traits,
            });
        }

        /// <summary>
        /// Asks about a price or a stack that can change until the answer. If the question would read otherwise by then, its yes
        /// is lost, and the player is asked again.
        /// </summary>
        public bool AskAsItStands<T>(Func<string> message, T subject, Action<T, bool> answered, Action? lost = null)
        {
            string asked = message();
            return asker.Ask(asked, subject, (about, accepted) =>
            {
                if (accepted && message() != asked)
                    asker.AskAsItStands(message, about, answered, lost);
                else
                    answered(about, accepted);
            }, lost);
        }

        /// <summary>Hides the component's own question, unanswered, and leaves anyone else's.</summary>
        public void WithdrawQuestion() => UGUIConfirmationPanel.Instance?.Withdraw(asker);
    }
}
