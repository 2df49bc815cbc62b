/*
 * Opens the creation screen, rebuilds the figure for the current choice and sends the finished
 * character to the server. StartCharacterCreation clears the name and figure, then leaves a
 * routine waiting until races can be offered. CreateCharacter checks the input, gathers the
 * request from the choice, the hair and the look, and hands the answer to OnCreationAnswered. That
 * either returns to character selection or shows the reason for the refusal.
 */
namespace Zuvan;

// The creation screen, and asking the world-login server for the new character.
public sealed partial class CharacterSelectionCreationManager
{
    /// <summary>A request key of three parts goes into the new entry under this and its last part.</summary>
    const string AvatarKeyPrefix = "dna";

    public CharacterChoice choice = null!;
    public AppearanceEditor editor = null!;
    public DnaRows rows = null!;
    public InputField createCaracterName = null!;

    public string characterName = "";
    /// <summary>
    /// A false isBlue is also the starting value, so it counts as a choice only once
    /// empireHasBeenChosen is true.
    /// </summary>
    public bool isBlue, empireHasBeenChosen;

    public bool CanCreate => characterName != "" && choice.ChosenGender is not null;

    public void StartCharacterCreation()
    {
        ShowPresence("Waiting to Create Character");
        ShowCreationUI();
        createCaracterName.Text = "";
        characterName = "";
        enterUI.Active = false;
        preview.Clear();
        // Set before the routine starts, because OfferRaces offers nothing in another state. Older
        // routines are stopped first, or the new one would be stopped with them.
        State = LoginState.CharacterCreate;
        StopRoutines();
        StartRoutine(OfferRaces());
    }

    public void ShowCreationUI()
    {
        Swap(hidden: selectUI, shown: createUI);
        choice.CloseAvatarList();
    }

    /// <summary>A fresh figure for the choice. What was done to the one before is lost.</summary>
    public void ResetModel()
    {
        preview.Clear();
        if (choice.ChosenGender is { } gender)
            preview.Show(gender.prefab);
        // Without a chosen gender nothing was shown, and a figure may have no such look; the rows
        // then keep their state.
        if (preview.Look is not { } look)
            return;
        rows.Reset(look);
        editor.ResetMarkingButtons();
    }

    /// <summary>A name has no spaces.</summary>
    public void SetCharacterName(string name)
    {
        characterName = name.Replace(" ", "");
        // "Al ice" becomes "Alice" and is written back to the field; a name without spaces leaves
        // the field alone.
        if (characterName != name)
            createCaracterName.SetTextSilently(characterName);
    }

    public void CreateCharacterWithName(string name)
    {
        characterName = name;
        CreateCharacter();
    }

    /// <summary>A refusal leaves the screen and the figure as they are.</summary>
    public void CreateCharacter()
    {
        // A missing name or gender ends here without a message; only the missing empire is
        // explained to the player.
        if (!CanCreate)
            return;
        if (!empireHasBeenChosen)
        {
            ShowDialog("You have to choose an empire.".Translate(), showButton: true);
            return;
        }

        Props request = BuildRequest();
        ErrorMessage = "";
        StartRoutine(Ask(
            "create a character", () => NetworkAPI.CreateCharacter(request), answer => OnCreationAnswered(request, answer)));
    }

    void OnCreationAnswered(Props request, CharacterEntry answer)
    {
        if (answer.Status)
        {
            StartCharacterSelection(fromCreate: true);
            CopyAvatarKeys(request, answer);
        }
        else
        {
            // An errorMessage that is absent, empty or not a string gives way to UnknownError.
            ErrorMessage = answer.GetValueOrDefault("errorMessage") is string { Length: > 0 } reason ? reason : UnknownError;
            ShowDialog(ErrorMessage, showButton: true);
        }
    }

    static void CopyAvatarKeys(Props request, CharacterEntry entry)
    {
        foreach (var (key, value) in request)
        {
            // A key "a:b:hair" is added as "dnahair", while "a:hair" has too few parts and is
            // skipped. TryAdd keeps a value the server already sent under that key.
            if (key.Split(':') is [_, _, var name, ..])
                entry.TryAdd(AvatarKeyPrefix + name, value);
        }
    }

    Props BuildRequest()
    {
        var request = new Props { ["characterName"] = characterName };
        choice.AddTo(request);
        if (preview.Character?.Get<CustomisedHair>() is { } hair)
            request.AddCustom(hair.hairPropertyName, hair.ActiveHair?.Name);
        if (preview.Look is { } look)
            request.AddAppearance(look);
        request["empire"] = isBlue;
        return request;
    }

    IEnumerator<Wait> OfferRaces()
    {
        if (!CharacterChoice.CanOffer)
            yield return Wait.Until(() => CharacterChoice.CanOffer);
        // The player may have left the screen during the wait, so the state is checked again.
        if (State == LoginState.CharacterCreate)
            choice.OfferRaces();
    }
}
