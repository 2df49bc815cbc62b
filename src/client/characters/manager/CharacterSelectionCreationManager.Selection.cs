namespace Zuvan;

// The list of characters, and entering the world with one or deleting it.
public sealed partial class CharacterSelectionCreationManager
{
    const float SecondsBetweenEntries = 3;

    /// <summary>A character for which there is no slot is not shown.</summary>
    public List<UGUICharacterSelectSlot> characterSlots = [];

    public SceneObject enterUI = null!;
    public Button createButton = null!, deleteButton = null!;
    public Label nameUI = null!, serverNameText = null!;

    /// <summary>Where the player types the name of the character to delete.</summary>
    public InputField characterNameInput = null!;

    List<CharacterEntry> characterEntries = [];

    CharacterEntry? characterSelected, characterEntering;

    /// <summary>Until then, the same character's wish to enter counts once.</summary>
    float clicklimit;

    /// <summary>The name of the chosen character has been typed.</summary>
    public bool CanDelete => characterSelected is { } chosen && characterNameInput.Text == chosen.CharacterName;

    /// <summary>During a change of server, the list still shows the characters of the last one.</summary>
    static bool IsListOutdated => ZuvanClient.Required.ConnectionState == WorldConnectionState.ConnectingToLogin;

    /// <param name="fromCreate">Selects the newest character instead of the first.</param>
    public void StartCharacterSelection(bool fromCreate)
    {
        // A question that is open was about a character of the last list.
        DialogMessage = "";
        DialogNoClicked();
        ShowPresence("Waiting to Select Character");
        characterEntries = ClientAPI.GetCharacterEntries();
        ShowSelectionUI();

        bool any = characterEntries.Count > 0;
        enterUI.Active = any;
        nameUI.Owner.Active = any;
        deleteButton.Owner.Active = any;
        createButton.Owner.Active = characterEntries.Count < characterSlots.Count;
        characterSlots.ShowEach(characterEntries, (slot, entry) => slot.SetCharacter(entry));
        if (any)
        {
            CharacterSelected(characterEntries[fromCreate ? ^1 : 0]);
        }
        else
        {
            preview.Clear();
            characterSelected = null;
        }

        SavedCharacterNames.Merge(characterEntries.Take(characterSlots.Count).Select(entry => entry.CharacterName));
    }

    /// <summary>The client's own list is what is shown, whichever is given.</summary>
    public void StartCharacterSelection(List<CharacterEntry> entries)
    {
        characterEntries = entries;
        StartCharacterSelection(fromCreate: false);
    }

    public void ShowSelectionUI()
    {
        State = LoginState.CharacterSelect;
        Swap(hidden: createUI, shown: selectUI);
        serverNameText.Text = ZuvanClient.Instance?.WorldId ?? "";
        view.ZoomCameraOut();
    }

    public void CharacterSelected(CharacterEntry entry)
    {
        characterSelected = entry;
        characterSlots.ForEach(slot => slot.CharacterSelected(entry));
        string name = RichText.Escape(entry.CharacterName);
        nameUI.Text = $"{name}<br><color=white>{entry.Usable("playtime", 0):N0} Minutes Played</color>";
        preview.Show(entry);
    }

    public void Play()
    {
        bool isRepeated = characterSelected == characterEntering && clicklimit > Clock.Now;
        if (isRepeated || characterSelected is null || IsListOutdated)
            return;
        characterEntering = characterSelected;
        clicklimit = Clock.Now + SecondsBetweenEntries;
        DialogMessage = "Entering World...";
        ZuvanClient.Required.EnterGameWorld(characterSelected.CharacterId);
    }

    void OnEntryRefused(string reason)
    {
        characterEntering = null;
        ShowError(reason);
    }

    public void DeleteCharacter()
    {
        if (CanDelete)
            OpenDialog().ShowDialogOptionPopup($"Do you want to delete character: {RichText.Escape(characterNameInput.Text)}");
    }

    public void DeleteCharacterConfirmed()
    {
        if (characterSelected is null || IsListOutdated)
            return;
        var request = new Props { ["characterId"] = characterSelected.CharacterId };
        StartRoutine(Ask("delete a character", () =>
        {
            NetworkAPI.DeleteCharacter(request);
            return true;
        }, _ => OnDeleted()));
    }

    void OnDeleted()
    {
        characterSelected = null;
        characterNameInput.Text = "";
        if (ClientAPI.GetCharacterEntries().Count == 0)
            StartCharacterCreation();
        else
            StartCharacterSelection(fromCreate: false);
    }
}
