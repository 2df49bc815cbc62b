using System.Collections.Concurrent;

namespace Vorlesk.Testing;

/// <summary>Everything that a test's game has logged.</summary>
public sealed class RecordedLog
{
    // The event bus reports a receiver's exception as a mere warning.
    const string FailedReceiver = "Exception in event handler";

    readonly ConcurrentQueue<LogLine> lines = new();
    readonly List<string> allowedErrors = [];
    readonly List<string> allowedWarnings = [];
    readonly List<string> expectedReceiverFailures = [];

    public IReadOnlyList<string> All => [.. lines.Select(line => line.Text)];

    public IReadOnlyList<string> Warnings => On(LogStream.Warning);

    public IReadOnlyList<string> Errors => On(LogStream.Error);

    IEnumerable<string> ReceiverFailures => Warnings.Where(warning => warning.StartsWith(FailedReceiver));

    /// <summary>Asserts that an error with this text has been logged, and accepts all such errors.</summary>
    public void ExpectError(string fragment)
    {
        Assert.Contains(Errors, error => error.Contains(fragment));
        AllowError(fragment);
    }

    /// <summary>Accepts errors with this text, whether or not any comes.</summary>
    public void AllowError(string fragment) => allowedErrors.Add(fragment);

    /// <summary>Asserts that the receiver of a client event has thrown with this text, and accepts that.</summary>
    public void ExpectReceiverFailure(string fragment)
    {
        Assert.Contains(ReceiverFailures, failure => failure.Contains(fragment));
        expectedReceiverFailures.Add(fragment);
    }

    public void AssertNoUnexpectedErrors()
    {
        string[] unexpected =
        [
            .. Errors.Where(error => !allowedErrors.Exists(error.Contains)).Distinct(),
            .. ReceiverFailures.Where(failure => !expectedReceiverFailures.Exists(failure.Contains)).Distinct(),
        ];
        Assert.True(unexpected.Length == 0, "The game logged errors:\n" + string.Join("\n", unexpected.Take(10)));
    }

    /// <summary>Accepts warnings with this text, whether or not any comes.</summary>
    public void AllowWarning(string fragment) => allowedWarnings.Add(fragment);

    /// <summary>A test that accepts errors is about something going wrong, and so may have any warning.</summary>
    public void AssertNoUnexpectedWarnings()
    {
        string[] unexpected = [.. Warnings.Where(warning => !allowedWarnings.Exists(warning.Contains)).Distinct()];
        Assert.True(
            unexpected.Length == 0 || allowedErrors.Count + expectedReceiverFailures.Count > 0,
            "The game logged warnings:\n" + string.Join("\n", unexpected.Take(10)));
    }

    /// <summary>Forgets all that has been logged so far.</summary>
    public void Clear() => lines.Clear();

    internal void Add(LogLine line) => lines.Enqueue(line);

    string[] On(LogStream stream) => [.. lines.Where(line => line.Stream == stream).Select(line => line.Text)];
}
