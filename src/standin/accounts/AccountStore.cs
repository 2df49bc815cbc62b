namespace Vorlesk.StandIn;

/// <summary>Accounts and their characters, kept in one file. Names are unique in any letter case.</summary>
public sealed class AccountStore
{
    const int ShortestCharacterName = 3;
    const int LongestCharacterName = 20;

    readonly string path;
    readonly int hashIterations;
    readonly Contents contents;

    internal AccountStore(string path, int hashIterations)
    {
        (this.path, this.hashIterations) = (path, hashIterations);
        contents = StoredJson.Load<Contents>(path);
    }

    public IEnumerable<Character> Characters => contents.Accounts.SelectMany(account => account.Characters);

    internal Tokens<Account> AuthTokens { get; } = new();

    internal Tokens<Character> WorldTokens { get; } = new();

    public Account? Find(string name) => contents.Accounts.Find(account => Same(account.Name, name));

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
        return Characters.Any(character => Same(character.Name, characterName)) ? "That name is taken." : null;
    }

    public void Delete(Account account, Character character)
    {
        account.Characters.Remove(character);
        Save();
    }

    public void Save() => StoredJson.Save(path, contents);

    internal long NewId() => ++contents.LastId;

    static bool Same(string a, string b) => a.Equals(b, StringComparison.OrdinalIgnoreCase);

    sealed class Contents
    {
        public long LastId { get; set; } = 1000;

        public List<Account> Accounts { get; init; } = [];
    }
}
