namespace Vorlesk.StandIn;

/// <summary>An event's definition is only its icon. Its texts come with the list of running events.</summary>
public sealed record GlobalEventRow(int Id) : Definition(Id);

public sealed class GlobalEventTable() : DefinitionTable<GlobalEventRow>("GlobalEvents",
[
    new(1) { Icon = SampleIcons.Leaf },
])
{
    protected override string AnswerKind => "GlobalEventIcons";

    protected override Props Describe(GlobalEventRow globalEvent) => new() { ["icon2"] = globalEvent.Icon.Image };

    // Single icons are asked for under the same kind as the definitions.
    protected override Props Answer(Props request) => request.ContainsKey("objs") ? AnswerIcons(request) : base.Answer(request);
}
