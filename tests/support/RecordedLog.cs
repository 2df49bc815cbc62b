using System.Collections.Concurrent;

namespace Vorlesk.Testing;

/// <summary>Everything that a test's game has logged.</summary>
public sealed class RecordedLog
{
    readonly ConcurrentQueue<LogLine> lines = new();
    readonly List<string> allowedErrors = [];

    public IReadOnlyList<string> All => [.. lines.Select(line => line.Text)];

    public IReadOnlyList<string> Warnings => On(LogStream.Warning);

    public IReadOnlyList<string> Errors => On(LogStream.Error);

    /// <summary>Asserts that an error with this text has been logged, and accepts all such errors.</summary>
    public void ExpectError(string fragment)
    {
        Assert.Contains(Errors, error => error.Contains(fragment));
        AllowError(fragment);
    }

    /// <summary>Accepts errors with this text, whether or not any comes.</summary>
    public void AllowError(string fragment) => allowedErrors.Add(fragment);

    public void AssertNoUnexpectedErrors()
    {
        string[] unexpected = [.. Errors.Where(error => !allowedErrors.Exists(error.Contains)).Distinct()];
        Assert.True(unexpected.Length == 0, "The game logged errors:\n" + string.Join("\n", unexpected.Take(10)));
    }

    /// <summary>Forgets all that has been logged so far.</summary>
    public void Clear() => lines.Clear();

    internal void Add(LogLine line) => lines.Enqueue(line);

    string[] On(LogStream stream) => [.. lines.Where(line => line.Stream == stream).Select(line => line.Text)];
}
