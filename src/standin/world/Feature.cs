namespace Vorlesk.StandIn;

/// <summary>
/// The server's side of one feature of the game. The world makes one of each class that derives from this, so nothing lists
/// them. Hooks and handlers never run at the same time, and an exception in one is logged and ends only that call.
/// </summary>
public abstract class Feature
{
    /// <summary>Features with a lower number get each hook first; those with the same number go by name.</summary>
    public virtual int Order => 0;

    protected internal SampleWorld World { get; internal set; } = null!;

    protected Bags Bags => field ??= World.Feature<Bags>();

    protected Purse Purse => field ??= World.Feature<Purse>();

    protected CurrencyTable Currencies => field ??= World.Feature<CurrencyTable>();

    protected People People => field ??= World.Feature<People>();

    /// <summary>Registers handlers and fills the world. Every other feature exists by now.</summary>
    protected internal virtual void SetUp()
    {
    }

    /// <summary>Once, when the worlds get their people and creatures: the place to spawn the feature's own.</summary>
    protected internal virtual void OnPopulate()
    {
    }

    /// <summary>A new character, before it is first saved, with the client's request.</summary>
    protected internal virtual void OnCharacterCreated(Character character, Props request)
    {
    }

    /// <summary>Adds to a character's entry on the character screen.</summary>
    protected internal virtual void OnDescribe(Character character, Props entry)
    {
    }

    /// <summary>Before anything is sent to a player who has logged in: the place to fill in the player's properties.</summary>
    protected internal virtual void OnJoining(Player player)
    {
    }

    /// <summary>Once a session, when the player stands in the world: the place to send bags, abilities and the like.</summary>
    protected internal virtual void OnEntered(Player player)
    {
    }

    /// <summary>Each time the player's client has loaded a scene and been shown what is in it.</summary>
    protected internal virtual void OnSceneEntered(Player player)
    {
    }

    /// <summary>Before the character is saved.</summary>
    protected internal virtual void OnLeaving(Player player)
    {
    }

    /// <summary>
    /// Once a frame. For anything slower there are <see cref="SampleWorld.After"/> and <see cref="SampleWorld.Every"/>.
    /// </summary>
    protected internal virtual void OnTick(float seconds)
    {
    }

    /// <summary>The character's belongings. The starting kit is issued on the first look, when the class is known.</summary>
    protected static Belongings Owned(Character character)
    {
        Belongings owned = character.Saved<Belongings>();
        if (owned.LastOid == 0)
            StartingKits.Issue(character, owned);
        return owned;
    }

    protected static Belongings Owned(Player player) => Owned(player.Character);

    /// <summary>Adds the feature's own rows to the table of their kind. An identifier that is taken is an error.</summary>
    protected void Define<TRow>(params IEnumerable<TRow> rows)
        where TRow : Definition
    {
        foreach (TRow row in rows)
            World.Feature<DefinitionTable<TRow>>().Add(row);
    }

    protected void OnExtension(string subtype, Action<Player, Props> handle) => World.Handlers.AddExtension(subtype, handle);

    /// <summary>The name includes its slash.</summary>
    protected void OnCommand(string name, Action<Player, Command> handle) => World.Handlers.AddCommand(name, handle);

    protected void OnMessage<T>(Action<Player, T> handle)
        where T : BaseWorldMessage => World.Handlers.AddMessage(handle);

    /// <summary>Answers definitions and icon requests of one kind, under the same kind unless another is given.</summary>
    protected void OnDefinitions(string kind, Func<Props, Props> answer, string? answerKind = null) =>
        World.Handlers.SetDefinitions(kind, answerKind ?? kind, answer);
}
