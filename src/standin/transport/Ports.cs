using System.Runtime.CompilerServices;

namespace Vorlesk.StandIn;

/// <summary>
/// Port numbers to try, in turn. They lie below those that the system hands out by itself, so that no other socket is given
/// a server's port in the moment in which that server stops or starts again.
/// </summary>
static class Ports
{
    const int Lowest = 12_000, Count = 20_000;

    static readonly StrongBox<int> last = new(Random.Shared.Next(Count));

    public static int Next() => Lowest + Interlocked.Increment(ref last.Value) % Count;
}
