namespace Vorlesk.Journeys;

/// <summary>
/// Marks a method of a <see cref="HostileMessagesJourney"/> that gives a good message of these subtypes, or kinds of
/// definitions: one <see cref="Props"/>, or an array with one for each form of the message. It runs just before the message is
/// spoilt, so it may also open the window that listens. It is passed the subtype if it takes a text.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public class SampleAttribute(params string[] subtypes) : Attribute
{
    public string[] Subtypes { get; } = subtypes;
}

/// <summary>
/// Marks a <see cref="HostileMessagesJourney"/> whose samples of these subtypes are the longest that the stand-in sends, from
/// signing in to the end of "Arrange".
/// </summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true)]
public sealed class RecordedAttribute(params string[] subtypes) : SampleAttribute(subtypes);
