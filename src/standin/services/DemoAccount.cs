using System.Security.Cryptography;

namespace Vorlesk.StandIn;

/// <summary>The account that is ready to play: confirmed, with the documents accepted, and with a character.</summary>
public static class DemoAccount
{
    public const string Name = "demo";
    public const string Password = "demo123";
    public const string Email = "demo@example.org";
    public const string CharacterName = "Aldric";

    /// <summary>Hashing its passwords takes a while, so it is made when it is first named, not at the start.</summary>
    internal static void MakeIfMeant(string name, string email, ServiceUsers users, SampleWorld world)
    {
        bool isMeant = name.Equals(Name, StringComparison.OrdinalIgnoreCase)
            || email.Equals(Email, StringComparison.OrdinalIgnoreCase);
        if (!isMeant || users.Named(Name) is not null)
            return;

        ServiceUser user = users.Add(Name, Email, Password);
        (user.ContactEmail, user.ConfirmedAt) = (Email, DateTimeOffset.UnixEpoch);
        foreach (string document in SampleTitle.LegalKeys)
            user.Data[document] = SampleTitle.LegalVersion;

        // The account server's password is an identifier that the player never sees.
        string identifier = RandomNumberGenerator.GetHexString(12, lowercase: true);
        user.Data["username2"] = Name;
        user.Data["user_id3"] = Convert.ToHexStringLower(System.Text.Encoding.ASCII.GetBytes(identifier));
        if (world.Accounts.Find(Name) is { } survivor)
        {
            world.Accounts.SetPassword(survivor, identifier);
            users.Save();
        }
        else if (world.Accounts.Register(Name, identifier, Email) == LoginStatus.Success)
        {
            world.CreateCharacter(world.Accounts.Find(Name)!, CharacterRequest());
        }
    }

    static Props CharacterRequest() => new()
    {
        ["characterName"] = CharacterName,
        ["prefab"] = "Assets/Resources/Characters/Human_Male_Warrior.prefab",
        ["race"] = "Human",
        ["aspect"] = "Warrior",
        ["gender"] = "Male",
        ["custom:portrait"] = "Human_Male_Warrior_1",
        ["custom:TorsoModel"] = "Char_Torso_Male_Plate",
        ["empire"] = true,
    };
}
