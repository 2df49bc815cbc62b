namespace Zuvan;

public delegate void ConfirmationResponse(object? confirmObject, bool accepted);

public delegate void ConfirmationResponseMulti(object?[] confirmObject, bool accepted);

/// <summary>The one yes-or-cancel dialog of the world. A newer question replaces the one that shows.</summary>
public sealed class UGUIConfirmationPanel : ZuvanWindow
{
    public Label? confirmationText, countdownText;
    public Button? yesButton, cancelButton;

    /// <summary>What is centred on the screen; with none, the whole panel.</summary>
    public SceneObject? messagepanel;

    /// <summary>The player stands still while a question shows.</summary>
    public bool needLock;

    /// <summary>
    /// Set after asking, it keeps the question from being replaced or hidden. The answer's callback must clear it.
    /// </summary>
    public bool cannotBeReplaced;

    /// <summary>The game time at which the question declines itself; 0 for never.</summary>
    float countdown;

    Action<bool>? answer;
    Component? listed;

    public static UGUIConfirmationPanel? Instance => Singleton<UGUIConfirmationPanel>.Instance;

    protected override WindowTraits Traits => WindowTraits.ComesToFront | (needLock ? WindowTraits.LocksMovement : 0);

    /// <summary>Without <paramref name="needCancel"/> it is a message that can only be acknowledged.</summary>
    public void ShowConfirmationBox(
        string message, object? confirmObject, ConfirmationResponse? responseMethod, bool needCancel = true) =>
        Ask(message, Answering(responseMethod, confirmObject), needCancel: needCancel);

    /// <summary>A question that declines itself after <paramref name="c"/> seconds.</summary>
    /// <param name="listedAsker">Counts as an open window for just as long as this question shows.</param>
    public void ShowConfirmationBox(
        string message, object? confirmObject, ConfirmationResponse? responseMethod, float c, Component? listedAsker = null) =>
        Ask(message, Answering(responseMethod, confirmObject), Clock.Now + c, listedAsker: listedAsker);

    public void ShowConfirmationBox(string message, ConfirmationResponseMulti? responseMethod, object?[] confirmObjects) =>
        Ask(message, Answering(responseMethod, confirmObjects));

    /// <summary>A question that declines itself after <paramref name="c"/> seconds.</summary>
    public void ShowConfirmationBox(
        string message, ConfirmationResponseMulti? responseMethod, float c, object?[] confirmObjects) =>
        Ask(message, Answering(responseMethod, confirmObjects), Clock.Now + c);

    public void YesClicked() => Answer(true);

    public void CancelClicked() => Answer(false);

    public override void Hide()
    {
        if (!cannotBeReplaced)
            base.Hide();
    }

    protected override void OnShow() =>
        (messagepanel ?? Owner).Position = new(Screen.Width / 2, Screen.Height / 2, 0);

    protected override void OnHide()
    {
        countdown = 0;
        ListAsOpen(null);
    }

    protected override void OnDestroy() => ListAsOpen(null);

    protected override void OnCreate()
    {
        cannotBeReplaced = false;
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
        countdownText?.Text = Clock.Now < countdown ? $"({(int)(countdown - Clock.Now)})" : "";
        if (countdown > 0 && Clock.Now > countdown)
            CancelClicked();
    }

    static Action<bool> Answering(ConfirmationResponse? response, object? subject) => accepted =>
    {
        if (response.Alive)
            response(subject, accepted);
    };

    static Action<bool> Answering(ConfirmationResponseMulti? response, object?[] subjects) => accepted =>
    {
        if (response.Alive)
            response(subjects, accepted);
    };

    void Ask(string message, Action<bool> answered, float deadline = 0, bool needCancel = true, Component? listedAsker = null)
    {
        if (cannotBeReplaced)
            return;
        (countdown, answer) = (deadline, answered);
        ListAsOpen(listedAsker);
        Show();
        confirmationText?.Text = message;
        cancelButton?.Owner.Active = needCancel;
    }

    void ListAsOpen(Component? asker)
    {
        if (listed is not null)
            ZuvanSettings.Instance?.CloseWindow(listed);
        listed = asker;
        if (asker is not null)
            ZuvanSettings.Instance?.OpenWindow(asker);
    }

    void Answer(bool accepted)
    {
        countdown = 0;
        answer?.Invoke(accepted);
        Hide();
    }
}
