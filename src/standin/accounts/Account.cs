namespace Vorlesk.StandIn;

public sealed record Account(long Id, string Name, string Email, PasswordHash Password)
{
    public const int CharacterSlots = 4;

    public PasswordHash Password { get; internal set; } = Password;

    public List<Character> Characters { get; init; } = [];

    public Character? FindCharacter(OID? id) => Characters.Find(character => character.Id == id?.ToLong());
}
