namespace Vorlesk.StandIn;

/// <summary>A character in the world, and the client that plays it.</summary>
public sealed class Player : WorldObject
{
    /// <summary>Enough for a lost packet each way.</summary>
    const double SecondsToHear = 5;

    readonly ClientChannel channel;

    /// <summary>Where the player was before they were put elsewhere, until the client must have heard of that.</summary>
    readonly List<Vector3> takenFrom = [];

    double heardBy;

    internal Player(Character character, ClientChannel channel)
        : base(character.Name, character.Model)
    {
        Character = character;
        this.channel = channel;
        Oid = character.Id;
        Type = ObjectNodeType.User;
        FollowsTerrain = false;
        Scene = WorldScene.Named(character.Scene);
        Position = character.Position;
        Rotation = character.Rotation;
        Properties = new Props(character.Properties) { ["model"] = character.Model, ["world"] = Scene.Id, ["stealth"] = 0 };
    }

    public Character Character { get; }

    /// <summary>Whether the client has been given the player's model and properties, which happens once a session.</summary>
    public bool HasEntered { get; private set; }

    /// <summary>False while the client loads a scene.</summary>
    public bool InScene { get; private set; }

    public bool HasLeft { get; internal set; }

    /// <inheritdoc cref="Character.Saved{T}"/>
    public T Saved<T>()
        where T : class, new() => Character.Saved<T>();

    /// <summary>An extension message to this player alone.</summary>
    public void Send(string subtype, Props? props = null) => Send(ServerMessages.Extension(Oid, Oid, subtype, props ?? []));

    public void Send(BaseWorldMessage message) => Send(ServerMessages.Bytes(message));

    public void Send(byte[] message)
    {
        if (!HasLeft)
            channel.Send(message);
    }

    public override void Place(Vector3 position, Quaternion? rotation = null, Vector3 velocity = default)
    {
        takenFrom.Add(Position);
        heardBy = World.Now + SecondsToHear;
        base.Place(position, rotation, velocity);
    }

    public override void Broadcast(byte[] message)
    {
        if (HasEntered)
            Send(message);
        base.Broadcast(message);
    }

    /// <summary>Has the client load another scene, and stands the player at the position or where newcomers arrive.</summary>
    public void Travel(WorldScene scene, Vector3? position = null)
    {
        List<WorldObject> leftBehind = InScene ? Neighbours() : [];
        World.ViewersOf(this).ForEach(viewer => viewer.Hide(this));
        Scene = scene;
        Position = position ?? scene.Arrival;
        InScene = false;
        Send(ServerMessages.Scene(Oid, scene.Name, Position));
        leftBehind.ForEach(Hide);
        Send(ServerMessages.Pose(this, Vector3.Zero, World.NextTimestamp()));
        World.ViewersOf(this).ForEach(viewer => viewer.Show(this));
        Set("world", scene.Id);
    }

    /// <summary>Ends the session in good order. The client closes the connection.</summary>
    public void LogOut(bool toCharacterScreen = true)
    {
        AccountStore accounts = World.Accounts;
        byte[]? token = toCharacterScreen ? accounts.AuthTokens.Issue(accounts.OwnerOf(Character)) : null;
        World.Leave(this);
        channel.Send(ServerMessages.LogoutAnswer(Oid, token));
    }

    /// <summary>Ends the session without a word.</summary>
    public void Disconnect()
    {
        World.Leave(this);
        channel.Close();
    }

    /// <summary>False for a step that the client took before it heard that it is somewhere else.</summary>
    internal bool Accepts(Vector3 step)
    {
        if (World.Now < heardBy && takenFrom.Exists(place => DistanceTo(step) > (place - step).Flat.Length()))
            return false;
        takenFrom.Clear();
        return true;
    }

    internal void SceneLoaded()
    {
        if (InScene)
            return;
        bool first = !HasEntered;
        InScene = true;
        HasEntered = true;
        if (first)
            Dress(this);
        Neighbours().ForEach(Show);
        if (first)
            World.Notify(feature => feature.OnEntered(this));
        World.Notify(feature => feature.OnSceneEntered(this));
    }

    internal void Show(WorldObject shown)
    {
        Send(ServerMessages.NewObject(Oid, shown, World.NextTimestamp()));
        Dress(shown);
        if (shown.IsWalking)
            Send(shown.PathMessage());
    }

    internal void Hide(WorldObject hidden) => Send(ServerMessages.FreeObject(Oid, hidden.Oid));

    internal void RecordPlace()
    {
        Character.Scene = Scene.Name;
        Character.Position = Position;
        Character.Rotation = Rotation;
    }

    List<WorldObject> Neighbours() => World.Objects.FindAll(other => other.Scene == Scene && other != this);

    // The model makes the client's node, so the properties come after it.
    void Dress(WorldObject shown)
    {
        Send(ServerMessages.Model(shown));
        Send(ServerMessages.Properties(shown.Oid, shown.Properties));
    }
}
