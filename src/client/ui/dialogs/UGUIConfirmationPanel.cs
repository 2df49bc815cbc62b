namespace Zuvan;

/// <summary>
/// The one yes-or-cancel dialog of the world, which is used through <see cref="Questions"/>. A newer question replaces the one
/// that shows.
/// </summary>
public sealed class UGUIConfirmationPanel : ZuvanWindow
{
    public Label confirmationText = null!, countdownText = null!;
    public Button yesButton = null!, cancelButton = null!;

    /// <summary>Stands for both under a notice, which leaves nothing to choose.</summary>
    public Button okButton = null!;

    /// <summary>What is centred on the screen; with none, the whole panel.</summary>
    public SceneObject? messagepanel;

    /// <summary>The player stands still while a question shows.</summary>
    public bool needLock;

    /// <summary>The game time at which the question declines itself.</summary>
    float? countdown;

    Question? question;

    public static UGUIConfirmationPanel? Instance => Singleton<UGUIConfirmationPanel>.Instance;

    public Component? Asker => question?.Asker;

    public bool cannotBeReplaced => question is { Asker.Alive: true } && question.Traits.HasFlag(QuestionTraits.CannotBeReplaced);

    protected override WindowTraits Traits => WindowTraits.ComesToFront | (needLock ? WindowTraits.LocksMovement : 0);

    /// <summary>False when the question is dropped.</summary>
    public bool ShowConfirmationBox(Question asked)
    {
        if (cannotBeReplaced && asked.Asker != Asker)
        {
            asked.GiveWay(question!);
            if (asked.Traits.HasFlag(QuestionTraits.IsInvitation))
                ClientAPI.Write(RichText.Escape($"Declined while you were busy: {asked.Message}"));
            return false;
        }

        if (End() is { Asker.Alive: true } replaced)
            replaced.GiveWay(asked);
        question = asked;
        countdown = Clock.Now + asked.Seconds;
        if (asked.Traits.HasFlag(QuestionTraits.Listed))
            ZuvanSettings.Instance?.OpenWindow(asked.Asker);
        Show();

        // It may come at any time, and the click that it comes under was for something else.
        Require<CanvasGroup>().GuardAgainstHaste();
        confirmationText.Text = asked.Message;
        bool isNotice = asked.Traits.HasFlag(QuestionTraits.NoCancel);
        cancelButton.Owner.Active = !isNotice;
        yesButton.Owner.Active = !isNotice;
        okButton.Owner.Active = isNotice;
        return true;
    }

    public void YesClicked() => Answer(true);

    public void CancelClicked() => Answer(false);

    public void Withdraw(Component asker)
    {
        if (asker == Asker)
            base.Hide();
    }

    public override void Hide()
    {
        if (!cannotBeReplaced)
            base.Hide();
    }

    protected override void OnShow() =>
        (messagepanel ?? Owner).Position = new(Screen.Middle, 0);

    protected override void OnHide() => Lose();

    protected override void OnDestroy()
    {
        // An asker on the same canvas is being destroyed too, with all that it holds.
        if (End() is { Asker.Alive: true } ended && ended.Asker.Owner.Root != Owner.Root)
            ended.Lost?.Invoke();
    }

    protected override void OnCreate()
    {
        if (!Singleton<UGUIConfirmationPanel>.Claim(this))
        {
            Owner.DestroyNow();
            return;
        }

        Owner.GetOrAdd<CanvasGroup>().SetVisible(false);
        titleBar?.SetOnPanelClose(CancelClicked);
    }

    protected override void OnUpdate()
    {
        countdownText.Text = countdown - Clock.Now is > 0 and float left ? $"({(int)left})" : "";
        if (Asker is { Alive: false })
            Hide();
        else if (Clock.Now > countdown)
            CancelClicked();
    }

    // The panel is free before the asker hears the answer, so that it can go on to another question.
    void Answer(bool accepted)
    {
        Question? answered = End();
        Hide();
        if (answered is { Asker.Alive: true })
            answered.Answered(accepted);
    }

    void Lose()
    {
        if (End() is { Asker.Alive: true } ended)
            ended.Lost?.Invoke();
    }

    Question? End()
    {
        Question? ended = question;
        question = null;
        countdown = null;
        if (ended?.Traits.HasFlag(QuestionTraits.Listed) == true)
            ZuvanSettings.Instance?.CloseWindow(ended.Asker);
        return ended;
    }
}
