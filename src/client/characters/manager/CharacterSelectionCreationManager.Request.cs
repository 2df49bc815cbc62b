/*
 * Checks that a character can be asked for, builds the request from what the player chose and
 * deals with the answer. CreateCharacter runs the network call and OnCreationAnswered inside one
 * TryRequest action, with a waiting message set before it. The request is kept until the answer
 * arrives, because CopyAvatarKeys carries its appearance values over into the new entry.
 */
namespace Zuvan;

// Asking the world-login server for the new character.
public sealed partial class CharacterSelectionCreationManager
{
    /// <summary>A request key of three parts goes into the new entry under this and its last part.</summary>
    const string AvatarKeyPrefix = "dna";

    public bool isBlue, empireHasBeenChosen;

    public void CreateCharacterWithName(string name)
    {
        characterName = name;
        CreateCharacter();
    }

    /// <summary>Waits for the server's answer. A refusal leaves the screen and the figure as they are.</summary>
    public void CreateCharacter()
    {
        if (characterName == "" || ChosenGender is not { } gender)
            return;
        if (!empireHasBeenChosen)
        {
            ShowDialog("You have to choose an empire.".Translate(), showButton: true);
            return;
        }

        // The two ! marks rely on a chosen gender implying a chosen race and class. Were either
        // null, BuildRequest would throw on its name.
        Props request = BuildRequest(ChosenRace!, ChosenClass!, gender);
        DialogMessage = "Please wait...";
        ErrorMessage = "";
        TryRequest("create a character", () => OnCreationAnswered(request, NetworkAPI.CreateCharacter(request)));
    }

    void OnCreationAnswered(Props request, CharacterEntry answer)
    {
        // Cleared before the branches, so the waiting message goes whether the server accepts or
        // refuses.
        DialogMessage = "";
        if (answer.Status)
        {
            StartCharacterSelection(fromCreate: true);
            CopyAvatarKeys(request, answer);
        }
        else
        {
            ErrorMessage = answer.GetValueOrDefault("errorMessage") is string { Length: > 0 } reason ? reason : UnknownError;
            ShowDialog(ErrorMessage, showButton: true);
        }
    }

    static void CopyAvatarKeys(Props request, CharacterEntry entry)
    {
        foreach (var (key, value) in request)
        {
            // The third part names the value: "a:b:c" is stored as "dnac". A key such as "race"
            // has one part and is left out.
            if (key.Split(':') is [_, _, var name, ..])
                entry.TryAdd(AvatarKeyPrefix + name, value);
        }
    }

    Props BuildRequest(RaceData race, ClassData calling, GenderData gender)
    {
        var request = new Props
        {
            ["characterName"] = characterName,
            ["prefab"] = gender.prefab,
            ["race"] = race.name,
            ["aspect"] = calling.name,
            ["gender"] = gender.name,
            ["genderId"] = genderId,
        };
        // With no portrait the name passed on is null, and the request is still built.
        request.AddCustom("portrait", ChosenPortrait(race.name, gender.name, calling.name)?.Name);
        if (Character?.Get<CustomisedHair>() is { } hair)
            request.AddCustom(hair.hairPropertyName, hair.ActiveHair?.Name);
        if (Look is { } look)
            request.AddAppearance(look);
        // Written last through the indexer, so it replaces an empire entry if an earlier step
        // added one.
        request["empire"] = isBlue;
        return request;
    }
}
