namespace Vorlesk.StandIn;

/// <summary>
/// Accounts, their characters and the world's own state. All are saved in one write, so a crash cannot leave an item in two
/// places or in none. Names are unique in any letter case.
/// </summary>
public sealed class AccountStore
{
    const int ShortestCharacterName = 3;
    const int LongestCharacterName = 20;

    readonly SaveFile? file;
    readonly int hashIterations;
    readonly Contents contents;

    /// <summary>Empty, and never saved.</summary>
    internal AccountStore() => contents = new();

    /// <exception cref="IOException">The saved accounts cannot be read.</exception>
    internal AccountStore(string folder, int hashIterations)
    {
        this.hashIterations = hashIterations;
        file = new SaveFile(Path.Combine(folder, "accounts.json"));
        contents = file.Load<Contents>();

        // The game services once had a file of their own.
        if (contents is { Accounts.Count: > 0, ServiceUsers.Count: 0 })
        {
            string olderFile = Path.Combine(folder, "services.json");
            ServiceUsers.AddRange(SaveFile.Read<List<ServiceUser>>(olderFile).Contents ?? []);
        }
    }

    /// <summary>What the player has to know about damaged files; none if nothing was lost.</summary>
    public string? Loss => file?.Loss;

    public IEnumerable<Character> Characters => contents.Accounts.SelectMany(account => account.Characters);

    internal List<ServiceUser> ServiceUsers => contents.ServiceUsers;

    internal SavedState WorldState => contents.World;

    internal bool CannotSave => file is { IsFailing: true };

    internal Tokens<Account> AuthTokens { get; } = new();

    internal Tokens<Character> WorldTokens { get; } = new();

    public Account? Find(string name) => contents.Accounts.Find(account => Same(account.Name, name));

    public Character? FindCharacter(long id) => Characters.FirstOrDefault(character => character.Id == id);

    public Character? FindCharacter(string name) => Characters.FirstOrDefault(character => Same(character.Name, name));

    public Account OwnerOf(Character character) => contents.Accounts.Single(account => account.Id == character.AccountId);

    public Account? Authenticate(string name, string password) =>
        Find(name) is { } account && account.Password.Matches(password) ? account : null;

    public LoginStatus Register(string name, string password, string email)
    {
        if (string.IsNullOrWhiteSpace(name) || password.Length == 0)
            return LoginStatus.NoAccess;
        if (Find(name) is not null)
            return LoginStatus.UsernameUsed;
        if (email.Length > 0 && contents.Accounts.Exists(account => Same(account.Email, email)))
            return LoginStatus.EmailUsed;

        contents.Accounts.Add(new Account(NewId(), name, email, PasswordHash.Of(password, hashIterations)));
        Save();
        return LoginStatus.Success;
    }

    /// <summary>Why the account cannot have a new character of that name; none if it can.</summary>
    public string? ObjectionTo(Account account, string characterName)
    {
        if (account.Characters.Count >= Account.CharacterSlots)
            return "You have no free character slot.";
        if (characterName.Length is < ShortestCharacterName or > LongestCharacterName || !characterName.All(char.IsLetterOrDigit))
            return $"A name has {ShortestCharacterName} to {LongestCharacterName} letters or digits.";
        return FindCharacter(characterName) is null ? null : "That name is taken.";
    }

    public void Delete(Account account, Character character)
    {
        account.Characters.Remove(character);
        Save();
    }

    public void Save() => file?.Save(contents);

    internal void SaveInBackground() => file?.SaveInBackground(contents);

    internal void FinishSaving() => file?.Finish();

    internal void SetPassword(Account account, string password) => account.Password = PasswordHash.Of(password, hashIterations);

    internal long NewId() => ++contents.LastId;

    static bool Same(string a, string b) => a.Equals(b, StringComparison.OrdinalIgnoreCase);

    sealed class Contents
    {
        public long LastId { get; set; } = 1000;

        public List<Account> Accounts { get; init; } = [];

        public List<ServiceUser> ServiceUsers { get; init; } = [];

        public SavedState World { get; init; } = [];
    }
}
