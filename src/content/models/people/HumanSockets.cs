namespace Vorlesk.Content;

/// <summary>A place on a bone where something is carried.</summary>
public sealed record Socket(string Name, string Bone, Vector3 Offset, Vector3 Angles = default)
{
    /// <summary>Adds the socket's object to a figure, and gives it.</summary>
    public SceneObject AddTo(SceneObject figure)
    {
        var socket = new SceneObject($"{Name} Socket") { LocalPosition = Offset, LocalAngles = Angles };
        (figure.FindInTree(Bone) ?? throw new ArgumentException($"{figure} has no bone \"{Bone}\".")).With(socket);
        return socket;
    }
}

/// <summary>Where people carry the meshes of <see cref="Arms"/>.</summary>
public static class HumanSockets
{
    /// <summary>The chest's object from which all that is carried on the back hangs.</summary>
    public const string Slings = "Slings";

    public static readonly Socket MainHand = new("Main Hand", Human.HandR, new(-0.008f, -0.085f, 0), new(90, 0, 0));
    public static readonly Socket OffHand = new("Off Hand", Human.HandL, new(0.008f, -0.085f, 0), new(90, 0, 0));

    /// <summary>A blade slung across the back, its grip over the right shoulder.</summary>
    public static readonly Socket BladeRest = new("Blade Rest", Human.Chest, new(0.17f, 0.27f, -0.155f), new(152, -90, 0));

    /// <summary>A bow, strung on the side away from the head.</summary>
    public static readonly Socket BowRest = new("Bow Rest", Human.Chest, new(0.1f, 0.02f, -0.175f), new(-38, 90, 0));

    /// <summary>A staff, slung by its middle.</summary>
    public static readonly Socket PoleRest = new("Pole Rest", Human.Chest, new(0.02f, -0.02f, -0.175f), new(34, -90, 0));

    public static readonly Socket ShieldRest = new("Shield Rest", Human.Chest, new(-0.08f, -0.03f, -0.14f), new(0, -90, 0));

    /// <summary>A second blade, crossing the first.</summary>
    public static readonly Socket SecondBladeRest =
        new("Second Blade Rest", Human.Chest, new(-0.17f, 0.27f, -0.17f), new(152, 90, 0));

    public static readonly Socket Head = new("Head", Human.Head, new(0, 0.15f, 0));
    public static readonly Socket Shoulder = new("Shoulder", Human.Chest, new(0.2f, 0.2f, 0));
    public static readonly Socket Torso = new("Torso", Human.Chest, default);

    /// <summary>Adds the sockets to the person that the table is on, and registers them.</summary>
    public static void Fit(SocketTable table)
    {
        SceneObject figure = table.Owner;
        table.SetSocketTransform("Root", figure);
        foreach (Socket socket in (Socket[])[Head, Shoulder, Torso])
            table.SetSocketTransform(socket.Name, socket.AddTo(figure));

        var slings = new SceneObject(Slings);
        figure.FindInTree(Human.Chest)!.With(slings);

        // A weapon learns from its holder's name which hand's trail it has.
        foreach (var (hand, rest, holder) in new[] { (MainHand, BladeRest, "weapon_r"), (OffHand, ShieldRest, "weapon_l") })
        {
            SceneObject held = hand.AddTo(figure), resting = rest.AddTo(figure);
            held.Name = resting.Name = holder;
            slings.With(resting);
            table.SetSocketTransform(hand.Name, held);
            table.SetRestSocketTransform(hand.Name, resting);
        }
    }
}
