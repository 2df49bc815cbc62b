using Dornwix;

namespace Zuvan;

/// <summary>Drives the character scene: the account's characters on one screen, and the making of a new one on another.</summary>
public sealed partial class CharacterSelectionCreationManager : Component
{
    const string UnknownError = "Unknown Error";

    // What is shown on one screen and hidden on the other.
    public List<SceneObject> createUI = [], selectUI = [];

    public CharacterPreview preview = null!;
    public PreviewCamera view = null!;
    public UGUIDialogPopup dialogWindow = null!;

    /// <summary>The frames of a slot that is not chosen, and of the one that is.</summary>
    public Sprite defaultButtonTextSprite = null!, selectedButtonTextSprite = null!;

    public static CharacterSelectionCreationManager? Instance => Singleton<CharacterSelectionCreationManager>.Instance;

    public LoginState State { get; private set; } = LoginState.CharacterSelect;

    /// <summary>What the screen is waiting for. It shows, without a button, until it is emptied.</summary>
    public string DialogMessage
    {
        get;
        set
        {
            if (value != "")
                ShowDialog(value, showButton: false);
            else if (field != "")
                DialogNoClicked();
            field = value;
        }
    } = "";

    /// <summary>Why the last attempt to create a character failed.</summary>
    public string ErrorMessage { get; set; } = "";

    public Sprite FrameSprite(bool selected) => selected ? selectedButtonTextSprite : defaultButtonTextSprite;

    public void ShowDialog(string message, bool showButton) => OpenDialog().ShowDialogPopup(message, showButton);

    public void DialogYesClicked()
    {
        DialogNoClicked();
        DeleteCharacterConfirmed();
    }

    public void DialogNoClicked() => dialogWindow.Owner.Active = false;

    /// <summary>One step back: from the creation screen to the selection, and from there to the sign-in.</summary>
    public void CancelCharacterCreation()
    {
        if (State == LoginState.CharacterSelect)
        {
            GameServices.ForgetAllCredentials();
            ZuvanClient.Required.Disconnected();
        }
        else
        {
            StartCharacterSelection(fromCreate: false);
        }
    }

    public void ChangeScene(string sceneName) => Scenes.Load(sceneName);

    public void Quit() => ClientAPI.Quit();

    protected override void OnStart()
    {
        if (!Singleton<CharacterSelectionCreationManager>.Claim(this))
            return;
        this.Listen(ClientEvents.WorldError, arguments => OnEntryRefused(arguments[0]));

        // The queue has a notice of its own.
        this.Listen(ClientEvents.LoginQueue, () => DialogMessage = "");
        choice.Changed.Add(ResetModel);
        StartCharacterSelection(fromCreate: false);
        if (characterEntries.Count == 0)
            StartCharacterCreation();
    }

    static void ShowPresence(string details) => DiscordPresenceController.Instance?.Show(details);

    static void Swap(List<SceneObject> hidden, List<SceneObject> shown)
    {
        hidden.ForEach(element => element.Active = false);
        shown.ForEach(element => element.Active = true);
    }

    void ShowError(string text)
    {
        DialogMessage = "";
        ShowDialog(text, showButton: true);
    }

    /// <summary>Asks the world-login server. Until it has answered, the dialog keeps the screen as it is.</summary>
    IEnumerator<Wait> Ask<T>(string purpose, Func<T> request, Action<T> answered)
    {
        DialogMessage = "Please wait...";
        Task<T> asked = PendingRequests.Track(Task.Run(request));
        yield return Wait.For(asked);
        DialogMessage = "";
        if (asked.Exception is not { InnerException: { } failure })
        {
            answered(asked.Result);
            yield break;
        }

        Log.Exception(failure, $"The request to {purpose}");
        ShowError(ErrorMessage = UnknownError);
    }

    UGUIDialogPopup OpenDialog()
    {
        dialogWindow.Owner.Active = true;
        return dialogWindow;
    }
}
