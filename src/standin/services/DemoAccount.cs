using System.Security.Cryptography;

namespace Vorlesk.StandIn;

/// <summary>The account that is ready to play: confirmed, with the documents accepted, and with a character.</summary>
public static class DemoAccount
{
    public const string Name = "demo";
    public const string Password = "demo123";
    public const string CharacterName = "Aldric";

    /// <summary>A second such account, with the same password. It may choose the test network, where its NFTs are.</summary>
    public const string TesterName = "tester";

    /// <summary>The staff's accounts, each with a password of its own.</summary>
    public const string AdminName = "admin", AdminPassword = "admin123", BuilderName = "builder", BuilderPassword = "builder123";

    static readonly Ready[] all =
    [
        new(Name, Password, CharacterName),
        new(TesterName, Password, "Tancred"),
        new(AdminName, AdminPassword, "Gerolt", StaffRole.Administrator),
        new(BuilderName, BuilderPassword, "Mabon", StaffRole.Builder),
    ];

    static readonly string[] bodyParts = ["Torso", "UpperArms", "LowerArms", "Hands", "Hips", "LowerLegs", "Feet"];

    /// <summary>No stronger than what other new warriors wear under their clothes, but in plain sight.</summary>
    static readonly (string Slot, int Template)[] armour =
        [("Chest", ItemIds.MilitiaPlate), ("Legs", ItemIds.MilitiaGreaves), ("Feet", ItemIds.MilitiaSabatons)];

    /// <summary>Hashing its passwords takes a while, so it is made when it is first named, not at the start.</summary>
    internal static void MakeIfMeant(string name, string email, ServiceUsers users, SampleWorld world)
    {
        bool IsMeant(string known) => users.Named(known) is null
            && (name.Equals(known, StringComparison.OrdinalIgnoreCase)
                || email.Equals(EmailOf(known), StringComparison.OrdinalIgnoreCase));

        if (Array.Find(all, ready => IsMeant(ready.Name)) is { } meant)
            Make(meant, users, world);
    }

    static string EmailOf(string name) => $"{name}@example.org";

    static void Make(Ready ready, ServiceUsers users, SampleWorld world)
    {
        string name = ready.Name;
        ServiceUser user = users.Add(name, EmailOf(name), ready.Password);
        user.ContactEmail = user.Email;
        user.ConfirmedAt = DateTimeOffset.UnixEpoch;
        foreach (string document in SampleTitle.LegalKeys)
            user.Data[document] = SampleTitle.LegalVersion;
        if (name == TesterName)
            user.Data["ip_test_server"] = StandInServers.Host;

        // The account server's password is an identifier that the player never sees.
        string identifier = RandomNumberGenerator.GetHexString(12, lowercase: true);
        user.Data["username2"] = name;
        user.Data["user_id3"] = Convert.ToHexStringLower(System.Text.Encoding.ASCII.GetBytes(identifier));
        if (world.Accounts.Find(name) is { } survivor)
        {
            world.Accounts.SetPassword(survivor, identifier);
            users.Save();
        }
        else if (world.Accounts.Register(name, identifier, user.Email) == LoginStatus.Success)
        {
            Account account = world.Accounts.Find(name)!;
            account.Role = ready.Role;
            Equip(world.CreateCharacter(account, CharacterRequest(ready.CharacterName)));
            world.Accounts.Save();
        }
    }

    static void Equip(Character hero)
    {
        Belongings owned = hero.Saved<Belongings>();
        StartingKits.Issue(hero, owned);
        foreach ((string slot, int template) in armour)
            owned.Worn[slot] = owned.NewStack(new(template), 1);
    }

    /// <summary>The hero's own clothes are a plain tunic, so all that shines is worn and can be taken off.</summary>
    static Props CharacterRequest(string characterName) => new Props
    {
        ["characterName"] = characterName,
        ["prefab"] = "Assets/Resources/Characters/Human_Male_Warrior.prefab",
        ["race"] = "Human",
        ["aspect"] = "Warrior",
        ["gender"] = "Male",
        ["custom:portrait"] = "Human_Male_Warrior_1",
        ["empire"] = true,
    }
    .SetAll(bodyParts.Select(part => KeyValuePair.Create($"custom:{part}Model", (object?)$"Char_{part}_Male_Tunic")));

    sealed record Ready(string Name, string Password, string CharacterName, StaffRole Role = StaffRole.None);
}
