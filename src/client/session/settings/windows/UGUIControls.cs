namespace Zuvan;

/// <summary>The key-binding page. A row's button binds the next key or mouse button that the player presses.</summary>
public sealed class UGUIControls : Component
{
    const string ConflictQuestion = "The selected key {0} is already assigned. Are you sure you want to continue?";
    const int DoubleTapOption = 0;
    const int DodgeKeyOption = 1;

    /// <summary>Long enough for the captured press not to act on anything else.</summary>
    const float CoolOffSeconds = 0.1f;

    static readonly GameLocal<UGUIControls?> capturingPage = new();

    public UGUIKeySettingsEntry uiKeyPrefab = null!;
    public SceneObject controlsGrid = null!, windowsGrid = null!;
    public Dropdown dodgeOptionDropdown = null!;

    /// <summary>Shown while a key is being captured.</summary>
    public SceneObject changeInfoPanel = null!;

    readonly List<UGUIKeySettingsEntry> controls = [];
    readonly List<UGUIKeySettingsEntry> windows = [];

    /// <summary>The action being rebound; empty when there is none.</summary>
    string currentKey = "";
    bool altKey;

    /// <summary>A page is waiting for a key, which must then do nothing else.</summary>
    public static bool IsCapturing => capturingPage.Value.Alive;

    static ZuvanKeySettings Keys => ZuvanSettings.Required.GetKeySettings();

    IEnumerable<UGUIKeySettingsEntry> Rows => controls.Concat(windows);

    public void ChangeKey(string name) => BeginCapture(name, alternative: false);

    public void ChangeAltKey(string name) => BeginCapture(name, alternative: true);

    public void setKey(Key keyCode, bool shift, bool alt, bool control)
    {
        foreach ((_, ZuvanKeyDefinition binding) in Keys.AllBindings)
        {
            if (binding.key == keyCode)
                binding.key = Key.None;
            if (binding.altKey == keyCode)
                binding.altKey = Key.None;
        }

        ZuvanKeyDefinition? rebound = Keys.AdditionalActions(currentKey)
            ?? Keys.FixedBindings.FirstOrDefault(action => action.Name == currentKey).Binding;
        rebound?.Bind(altKey, keyCode, shift, alt, control);
        currentKey = "";
        UpdateViewKeys();
        RunAfter(CoolOffSeconds, () => SetCapturing(false));
    }

    /// <summary>A refusal leaves the capture going, for the player to try another key.</summary>
    public void Confirmed(object?[] objects, bool accepted)
    {
        if (accepted && currentKey != "" && objects is [Key keyCode, bool shift, bool alt, bool control])
            setKey(keyCode, shift, alt, control);
    }

    public void ChangeDodgeOption(int value)
    {
        Keys.dodgeDoubleTap = value == DoubleTapOption;
        UpdateViewKeys();
    }

    public void UpdateViewKeys()
    {
        if (ZuvanSettings.Instance is null)
            return;
        foreach (UGUIKeySettingsEntry row in Rows)
            row.ShowKeys();
        controls.Find(row => row.Owner.Name == nameof(Keys.dodge))?.Owner.Active = !Keys.dodgeDoubleTap;
        dodgeOptionDropdown.Options = ["Double tap".Translate(), "Dodge key".Translate()];
        dodgeOptionDropdown.SetSilently(Keys.dodgeDoubleTap ? DoubleTapOption : DodgeKeyOption);
    }

    protected override void OnStart()
    {
        foreach ((string name, ZuvanKeyDefinition binding) in Keys.FixedBindings)
            AddRow(name, binding);
        foreach (ZuvanKeyDefinition binding in Keys.additionalActions.Where(action => action.type == KeyControlType.Movement))
            AddRow(binding.name, binding);
        UpdateViewKeys();
        this.Listen(ClientEvents.KeyUpdateView, UpdateViewKeys);
        Translations.LanguageChanged.Add(UpdateViewKeys);
    }

    protected override void OnEnable()
    {
        Input.RawPress.Add(Capture);
        UpdateViewKeys();
    }

    protected override void OnDisable()
    {
        Input.RawPress.Remove(Capture);
        CallOff();
    }

    // The options also close by themselves, for the dead.
    protected override void OnUpdate()
    {
        if (currentKey != "" && CanvasGroup.AlphaOf(changeInfoPanel) <= 0)
            CallOff();
    }

    /// <summary>Such an action could never get another key in place of this one.</summary>
    static bool BelongsToFixedAction(Key key) =>
        Keys.AllBindings.Any(action => !action.Binding.canChange && action.Binding.Has(key));

    /// <summary>Otherwise the game would go on ignoring the keyboard.</summary>
    void CallOff()
    {
        this.WithdrawQuestion();
        AbandonCapture();
    }

    /// <summary>A question or a countdown may come up over the prompt, and so may a field to type in.</summary>
    bool IsForAnother(Key key) => key.IsMouseButton
        ? UiEvents.Hovered?.IsWithin(changeInfoPanel) != true || UiEvents.LosesPress(Owner, Input.Pointer)
        : ZuvanSettings.UIHasFocus();

    void AbandonCapture()
    {
        currentKey = "";
        if (changeInfoPanel.Active)
            SetCapturing(false);
    }

    void AddRow(string name, ZuvanKeyDefinition binding)
    {
        if (!binding.show)
            return;
        bool isWindow = binding.type == KeyControlType.Window;
        UGUIKeySettingsEntry row = uiKeyPrefab.Clone(isWindow ? windowsGrid : controlsGrid);
        row.Owner.Name = name;
        row.def = binding;
        row.SetClickable(true);
        row.button.Clicked.Add(() => ChangeKey(name));
        row.altButton.Clicked.Add(() => ChangeAltKey(name));
        (isWindow ? windows : controls).Add(row);
    }

    void BeginCapture(string name, bool alternative)
    {
        currentKey = name;
        altKey = alternative;
        SetCapturing(true);
    }

    void SetCapturing(bool capturing)
    {
        ZuvanEventSystem.DispatchEvent(ClientEvents.ChangeKey, capturing ? "T" : "N");
        capturingPage.Value = capturing ? this : null;
        changeInfoPanel.Active = capturing;
        foreach (UGUIKeySettingsEntry row in Rows)
            row.SetClickable(!capturing);
    }

    void Capture(InputEvent press)
    {
        Key key = press.Key;
        bool isMouse = key.IsMouseButton;
        if (currentKey == "" || this.IsAsking || key == Key.None || BelongsToFixedAction(key) || IsForAnother(key))
            return;

        // A click beside the prompt is for what shows behind it. Bound, it would set the action off at every click.
        if (key == Key.Mouse0 && UiEvents.Hovered == changeInfoPanel)
        {
            AbandonCapture();
            return;
        }

        (Key keyCode, int button) = isMouse ? (Key.None, key - Key.Mouse0) : (key, 0);
        Log.Info($"Detected character:  K={!isMouse} M={isMouse} KC={keyCode} MB={button}");

        bool shift = press.Modifiers.HasFlag(Modifiers.Shift);
        bool alt = press.Modifiers.HasFlag(Modifiers.Alt);
        bool control = press.Modifiers.HasFlag(Modifiers.Control);
        if (IsTaken(key))
        {
            string question = ConflictQuestion.Translate().Replace("{0}", $"{key}");

            // A capture that went on would bind the click that answers the other question.
            this.Ask<object?[]>(question, [key, shift, alt, control], Confirmed, lost: AbandonCapture);
        }
        else if (key == Key.Escape)
            setKey(Key.None, shift: false, alt: false, control: false);
        else
            setKey(key, shift, alt, control);
    }

    bool IsTaken(Key key) => Keys.AllBindings.Any(action => action.Name == currentKey
        ? key == (altKey ? action.Binding.key : action.Binding.altKey)
        : action.Binding.Has(key));
}
