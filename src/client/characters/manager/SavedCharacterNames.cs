/*
 * Adds the character names shown on the selection screen to the list in the device's preferences,
 * then compares the result with the back end's list, which CharacterManager holds. Merge runs on
 * each StartCharacterSelection, and saves or uploads only where the two lists differ or the back
 * end's is absent.
 */
namespace Zuvan;

/// <summary>The names of the characters that this device has seen, kept here and on the game-services back end.</summary>
public static class SavedCharacterNames
{
    public static void SetUserData(CharacterList list) => GameServices.UpdateUserData(
        new() { [CharacterList.Key] = list.ToJson() },
        () => Log.Info("Success Set User Data !!!"),
        error => Log.Error(error.ErrorMessage));

    /// <summary>Names travel one way: those that only the back end knows are not taken over.</summary>
    public static void Merge(IEnumerable<string> shownNames)
    {
        CharacterList device = ReadDeviceNames();
        // Union keeps the first of two equal entries, so one already stored wins over its newly
        // stamped equal.
        device.characterList = [.. device.characterList.Union(shownNames.Select(CharacterList.Character.StampedNow))];

        // Kept in a local because the upload below replaces the shared list, and the last test
        // must still see the old one. With device {A} and cloud {B}, both branches run.
        CharacterList? cloud = CharacterManager.cloudCharacterList;
        if (cloud is null || device.characterList.Except(cloud.characterList).Any())
        {
            SetUserData(CharacterManager.cloudCharacterList = device);
            WriteDeviceNames(device, cloud is null ? "Update Cloud2" : "Update Cloud1");
        }

        if (cloud is not null && cloud.characterList.Except(device.characterList).Any())
            WriteDeviceNames(device, "Update Local");
    }

    static CharacterList ReadDeviceNames()
    {
        Preferences.CatchUp(CharacterList.Key);
        if (!Preferences.Has(CharacterList.Key))
            return new();
        CharacterList? stored = CharacterList.Parse(Preferences.GetText(CharacterList.Key));
        if (stored is null)
            Log.Warning("The saved list of character names cannot be read, and starts afresh.");
        return stored ?? new();
    }

    static void WriteDeviceNames(CharacterList list, string reason)
    {
        string text = list.ToJson();
        Preferences.SetText(CharacterList.Key, text);
        Log.Info($"{reason} = {text}");
    }
}
