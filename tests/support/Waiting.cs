using System.Runtime.CompilerServices;

namespace Vorlesk.Testing;

/// <summary>Waits for real threads and sockets. The limit only turns a hang into a failure.</summary>
public static class Waiting
{
    public static readonly TimeSpan Limit = TimeSpan.FromSeconds(60);

    public static Task<T> Start<T>(Func<T> work) =>
        Task.Factory.StartNew(work, default, TaskCreationOptions.LongRunning, TaskScheduler.Default);

    public static Task Start(Action work) =>
        Task.Factory.StartNew(work, default, TaskCreationOptions.LongRunning, TaskScheduler.Default);

    public static T Finish<T>(this Task<T> task) => task.WaitAsync(Limit).GetAwaiter().GetResult();

    public static void Finish(this Task task) => task.WaitAsync(Limit).GetAwaiter().GetResult();

    public static void Until(Func<bool> condition, [CallerArgumentExpression(nameof(condition))] string description = "") =>
        Assert.True(SpinWait.SpinUntil(condition, Limit), $"Never so: {description}");
}
