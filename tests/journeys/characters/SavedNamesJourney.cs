/*
 * Checks how the names saved on the device, those in the cloud and those on the account are
 * merged, and when the result is pushed to the back end. ListOf builds both saved lists from plain
 * text.
 */
namespace Vorlesk.Journeys;

public sealed class SavedNamesJourney : CharacterJourney
{
    /// <summary>
    /// The account always holds Ann and Bo. Cy on the device with Cy and Ann in the cloud gives Cy
    /// Ann Bo, which is pushed because the cloud lacks Bo. Di, known to the cloud alone, is not
    /// copied to the device.
    /// </summary>
    [Theory]
    [InlineData(null, null, "Ann Bo", true)]
    [InlineData("Bo Bo bo", "Ann Bo bo", null, false)]
    [InlineData("Cy", "Cy Ann", "Cy Ann Bo", true)]
    [InlineData("Ann", "Ann Bo Di", "Ann Bo", false)]
    public void NamesGoFromTheDeviceToTheBackEndOnly(string? device, string? cloud, string? written, bool pushes)
    {
        TheCharacter();
        SignIn();
        Step(2);
        // Drops what the sign-in sent, so that only pushes from the merge are counted.
        Received.Clear();
        Preferences.Delete(CharacterList.Key);
        if (ListOf(device) is { } stored)
            Preferences.SetText(CharacterList.Key, stored.ToJson());
        CharacterManager.cloudCharacterList = ListOf(cloud);

        SavedCharacterNames.Merge(["Ann", "Bo"]);
        Step(2);

        List<CharacterList.Character> kept = CharacterList.Parse(Preferences.GetText(CharacterList.Key))!.characterList;
        Assert.Equal(written ?? device, string.Join(' ', kept.Select(record => record.name)));
        // A record already on the device keeps its last login.
        Assert.Equal(device is not null, kept[0].lastLogin == "long ago");
        Assert.Equal(pushes ? 1 : 0, Received.Services("UpdateUserData").Count);
    }

    static CharacterList? ListOf(string? names) => names is null
        ? null
        : new() { characterList = [.. names.Split(' ').Select(OldRecord)] };

    static CharacterList.Character OldRecord(string name) => new() { name = name, lastLogin = "long ago" };
}
