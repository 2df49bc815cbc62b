namespace Vorlesk.StandIn;

/// <summary>Who answers what. A request may have several handlers, or none.</summary>
sealed class RequestHandlers
{
    readonly List<Action<Player, BaseWorldMessage>> handlers = [];
    readonly Dictionary<string, (string Kind, Func<Props, Props> Answer)> definitions = [];

    public void AddMessage<T>(Action<Player, T> handle) => handlers.Add((player, message) =>
    {
        if (message is T wanted)
            handle(player, wanted);
    });

    public void AddExtension(string subtype, Action<Player, Props> handle) => AddMessage<ExtensionMessage>((player, message) =>
    {
        if (message.Properties.String(ServerMessages.SubtypeKey, null) == subtype)
            handle(player, message.Properties);
    });

    public void AddCommand(string name, Action<Player, Command> handle) => AddMessage<CommandMessage>((player, message) =>
    {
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
        foreach (Action<Player, BaseWorldMessage> handle in handlers.ToArray())
            SampleWorld.Guard(() => handle(player, message));
    }

    /// <summary>A kind that nothing answers is complete and empty.</summary>
    public (string Kind, Props Answer) AnswerDefinitions(string kind, Props request)
    {
        (string, Props) result = (kind, new Props { ["num"] = 0, ["all"] = true });
        if (definitions.TryGetValue(kind, out var handler))
            SampleWorld.Guard(() => result = (handler.Kind, handler.Answer(request)));
        return result;
    }
}
