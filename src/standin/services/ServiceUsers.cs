namespace Vorlesk.StandIn;

/// <summary>An account of the game services. Its account on the account server is another, which its data name.</summary>
public sealed record ServiceUser(string Name, string Email, PasswordHash Password)
{
    public string? DisplayName { get; set; }

    public string? ContactEmail { get; set; }

    /// <summary>The contact address counts as confirmed from then on.</summary>
    public DateTimeOffset? ConfirmedAt { get; set; }

    public bool IsBanned { get; set; }

    public Dictionary<string, string> Data { get; init; } = [];

    public Dictionary<string, int> VirtualCurrency { get; init; } = [];

    /// <summary>The item shop's currency, of which everyone starts with some.</summary>
    public int Coins { get; set; } = 300;

    /// <summary>How many of each product wait to be claimed, by its identifier.</summary>
    public Dictionary<string, int> Purchases { get; init; } = [];
}

/// <summary>The accounts of the game services. Names and addresses are unique in any letter case.</summary>
public sealed class ServiceUsers(AccountStore store, int hashIterations)
{
    readonly List<ServiceUser> users = store.ServiceUsers;

    public ServiceUser? Named(string name) => users.Find(user => user.Name.Equals(name, StringComparison.OrdinalIgnoreCase));

    public ServiceUser? WithEmail(string email) =>
        users.Find(user => user.Email.Equals(email, StringComparison.OrdinalIgnoreCase));

    public ServiceUser Add(string name, string email, string password)
    {
        users.Add(new ServiceUser(name, email, PasswordHash.Of(password, hashIterations)));
        return users[^1];
    }

    public void Save() => store.Save();
}
