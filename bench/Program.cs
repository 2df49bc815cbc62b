/*
 * Runs the benchmark named by the first argument and hands it the remaining ones. The exit code is
 * 2 for unusable arguments, 1 for a timeout or a failed benchmark, and 0 otherwise.
 */
using System.Reflection;
using Vorlesk.Bench;

// AdminBenchmark, for example, answers to "admin".
var benchmarks = Assembly.GetExecutingAssembly().GetTypes()
    .Where(type => type is { IsAbstract: false } && type.IsAssignableTo(typeof(Benchmark)))
    .ToDictionary(type => type.Name.Replace(nameof(Benchmark), "").ToLowerInvariant());

if (args is not [var name, .. var arguments] || !benchmarks.TryGetValue(name, out Type? chosen))
{
    Console.Error.WriteLine($"Name one benchmark: {string.Join(", ", benchmarks.Keys.Order())}.");
    return 2;
}

using var benchmark = (Benchmark)Activator.CreateInstance(chosen)!;
if (benchmark.Take(arguments) is { } complaint)
{
    Console.Error.WriteLine(complaint);
    return 2;
}

try
{
    benchmark.Run();
}
catch (TimeoutException e)
{
    Console.Error.WriteLine(e.Message);
    return 1;
}

return benchmark.HasFailed ? 1 : 0;
