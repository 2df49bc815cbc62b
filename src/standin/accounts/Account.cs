/*
 * Holds one login and its characters, while AccountStore creates it, saves it and checks names and
 * free slots.
 */
namespace Vorlesk.StandIn;

public sealed record Account(long Id, string Name, string Email, PasswordHash Password)
{
    public const int CharacterSlots = 4;

    public PasswordHash Password { get; internal set; } = Password;

    public List<Character> Characters { get; init; } = [];

    /// <summary>The wallet that its owner has proved to be theirs.</summary>
    public string? WalletAddress { get; set; }

    public StaffRole Role { get; set; }

    /// <summary>
    /// Without an id the comparison is with null, so none is found.
    /// </summary>
    public Character? FindCharacter(OID? id) => Characters.Find(character => character.Id == id?.ToLong());
}
