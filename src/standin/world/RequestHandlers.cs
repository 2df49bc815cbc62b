/*
 * Routes what a client sends to the code registered for it. Extension and command handlers are
 * wrapped as message handlers, so Handle walks a single list and each entry decides for itself
 * whether the message concerns it. Definitions go by a separate table, with one answer per kind,
 * which AnswerDefinitions looks up.
 */
namespace Vorlesk.StandIn;

/// <summary>Who answers what. A request may have several handlers, or none.</summary>
sealed class RequestHandlers
{
    readonly List<Action<Player, BaseWorldMessage>> handlers = [];

    /// <summary>The subtypes that clients may send. These first ones change nothing in the sample world.</summary>
    readonly HashSet<string> subtypes =
    [
        "zv.ENTER_WORLD", "zv.FALLING_EVENT", "zv.OBJECT_ACTIVATED", "zv.DOME_ENQUIRY", "zv.SET_BLOCK",
        "arena.getTypes", "arena.pickupFlag", "crafting.GET_BLUEPRINTS", "inventory.SORT", "rep.GET_ICON",
    ];

    /// <summary>
    /// By the kind asked for; setting the same kind again replaces its answer.
    /// </summary>
    readonly Dictionary<string, (string Kind, Func<Props, Props> Answer)> definitions = [];

    public void AddMessage<T>(Action<Player, T> handle) => handlers.Add((player, message) =>
    {
        if (message is T wanted)
            handle(player, wanted);
    });

    public void AddExtension(string subtype, Action<Player, Props> handle)
    {
        // Without this, Handle would still run the handler but also log the request as unknown.
        subtypes.Add(subtype);
        AddMessage<ExtensionMessage>((player, message) =>
        {
            if (SubtypeOf(message) == subtype)
                handle(player, message.Properties);
        });
    }

    public void AddCommand(string name, Action<Player, Command> handle) => AddMessage<CommandMessage>((player, message) =>
    {
        // Splits at the first space only: "roll 1 20" gives "roll" and "1 20", and a bare "roll"
        // gets "" as its arguments.
        string[] parts = message.Command.Split(' ', 2);
        if (parts[0].Equals(name, StringComparison.OrdinalIgnoreCase))
            handle(player, new Command(message.ObjectId, parts.ElementAtOrDefault(1) ?? ""));
    });

    public void SetDefinitions(string kind, string answerKind, Func<Props, Props> answer) =>
        definitions[kind] = (answerKind, answer);

    public void Handle(Player player, BaseWorldMessage message)
    {
        if (player.HasLeft)
            return;
        // The copy lets a handler register others meanwhile, which would otherwise break the loop;
        // they first run for the next message. A handler that throws is logged, and the rest still
        // run.
        foreach (Action<Player, BaseWorldMessage> handle in handlers.ToArray())
            SampleWorld.Guard(() => handle(player, message));
        if (message is ExtensionMessage request && !subtypes.Contains(SubtypeOf(request)))
            Log.Warning($"The stand-in knows no request \"{SubtypeOf(request)}\".");
    }

    /// <summary>A kind that nothing answers is complete and empty.</summary>
    public (string Kind, Props Answer) AnswerDefinitions(string kind, Props request)
    {
        (string, Props) result = (kind, new Props { ["num"] = 0, ["all"] = true });
        // If the answer throws, the assignment never happens, so the empty default is returned
        // under the requested kind.
        if (definitions.TryGetValue(kind, out var handler))
            SampleWorld.Guard(() => result = (handler.Kind, handler.Answer(request)));
        return result;
    }

    static string SubtypeOf(ExtensionMessage message) => message.Properties.String(ServerMessages.SubtypeKey, "");
}
