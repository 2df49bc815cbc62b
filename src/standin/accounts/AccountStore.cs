using System.Text.Json;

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
        contents = Load(path);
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

    public void Save()
    {
        try
        {
            SafeFile.Write(path, stream => JsonSerializer.Serialize(stream, contents, StoredJson.Options), ownerOnly: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The stand-in cannot save its accounts to {path}: {e.Message}");
        }
    }

    internal long NewId() => ++contents.LastId;

    static bool Same(string a, string b) => a.Equals(b, StringComparison.OrdinalIgnoreCase);

    static Contents Load(string path)
    {
        if (!File.Exists(path))
            return new();
        try
        {
            return JsonSerializer.Deserialize<Contents>(File.ReadAllBytes(path), StoredJson.Options) ?? throw new JsonException();
        }
        catch (JsonException e)
        {
            string aside = path + ".damaged";
            File.Move(path, aside, overwrite: true);
            Log.Error($"The stand-in's accounts are damaged, and were moved to {aside}: {e.Message}");
            return new();
        }
    }

    sealed class Contents
    {
        public long LastId { get; set; } = 1000;

        public List<Account> Accounts { get; init; } = [];
    }
}
