namespace Zuvan;

/// <summary>Which screen the client is on.</summary>
public enum GameState
{
    Login,
    Character,
    World,
}
