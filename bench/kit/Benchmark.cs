using System.Diagnostics;

namespace Vorlesk.Bench;

/// <summary>One set of figures. A class named <c>EngineBenchmark</c> is run as "engine".</summary>
abstract class Benchmark : IDisposable
{
    protected string DataFolder { get; } = Directory.CreateTempSubdirectory("vorlesk-bench-").FullName;

    public virtual bool HasFailed => ErrorWatch.Shared.Count > 0;

    /// <summary>Takes what follows the name on the command line, or says what is wrong with it.</summary>
    public virtual string? Take(string[] arguments) => arguments.Length == 0 ? null : "This benchmark takes no arguments.";

    public abstract void Run();

    public void Dispose() => Directory.Delete(DataFolder, recursive: true);

    protected static void Report(string name, double value) => Console.WriteLine($"{name} {value:0.###}");

    /// <summary>The median time of one call, after a warm-up long enough for the optimising compiler.</summary>
    protected static double Milliseconds(Action work, double seconds = 1)
    {
        Sample(work, seconds);
        return Median(Sample(work, seconds));
    }

    protected static double Median(IEnumerable<double> values)
    {
        List<double> sorted = [.. values.Order()];
        return sorted[sorted.Count / 2];
    }

    /// <summary>The mean bytes that one call allocates on this thread.</summary>
    protected static double AllocatedBytes(Action work, int calls = 100)
    {
        work();
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < calls; i++)
            work();
        return (GC.GetAllocatedBytesForCurrentThread() - before) / (double)calls;
    }

    static List<double> Sample(Action work, double seconds)
    {
        List<double> times = [];
        for (var total = Stopwatch.StartNew(); total.Elapsed.TotalSeconds < seconds || times.Count < 5;)
        {
            long start = Stopwatch.GetTimestamp();
            work();
            times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }

        return times;
    }
}

/// <summary>What a frame takes, and the garbage that it leaves.</summary>
readonly record struct Cost(double Milliseconds, double Bytes);
