using System.Runtime.InteropServices;

namespace Zuvan.Desktop;

/// <summary>The C library's allocator, which the graphics driver uses.</summary>
static class NativeHeap
{
    // The options of mallopt.
    const int TrimThreshold = -1, MapThreshold = -3;
    const int Megabyte = 1 << 20;

    /// <summary>
    /// A driver without a card takes and frees several megabytes for each frame. Left to itself, the allocator on Linux hands
    /// them back to the system every time, and the next frame pays for a thousand page faults.
    /// </summary>
    public static unsafe void KeepFreedMemory()
    {
        nint program = NativeLibrary.GetMainProgramHandle();
        if (!OperatingSystem.IsLinux() || !NativeLibrary.TryGetExport(program, "mallopt", out nint export))
            return;
        var set = (delegate* unmanaged<int, int, int>)export;
        _ = set(TrimThreshold, 64 * Megabyte);

        // Setting either stops the allocator from adapting the other.
        _ = set(MapThreshold, 4 * Megabyte);
    }
}
