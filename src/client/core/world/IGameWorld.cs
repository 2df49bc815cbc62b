namespace Zuvan;

/// <summary>The game's own handling of world messages, on top of the world manager's.</summary>
public interface IGameWorld
{
    ZuvanWorldManager? WorldManager { get; set; }

    void Initialize();

    void SetupMessageHandlers();

    void Write(string text);
}
