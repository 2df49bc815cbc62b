namespace Zuvan;

public static class CharacterManager
{
    static readonly GameLocal<CharacterList?> cloudCopy = new();

    /// <summary>What the game-services back end holds, as far as the client knows. Signing in reads it.</summary>
    public static ref CharacterList? cloudCharacterList => ref cloudCopy.Value;
}
