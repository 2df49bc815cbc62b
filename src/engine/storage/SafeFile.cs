using System.Security.AccessControl;
using System.Security.Principal;

namespace Zuvan.Engine;

/// <summary>
/// Writes a file under a temporary name and swaps it in, so that a crash leaves the old one whole. A file that another program
/// holds open delays it by up to a second.
/// </summary>
public static class SafeFile
{
    const int BufferSize = 1 << 16;

    public static void Write(string path, Action<Stream> write, bool ownerOnly = false)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        string temporary = path + ".tmp";
        HeldFile.Outlast(() => File.Delete(temporary));
        try
        {
            using (FileStream stream = Create(temporary, ownerOnly))
            {
                write(stream);
                stream.Flush(flushToDisk: true);
            }

            HeldFile.Outlast(() => File.Move(temporary, path, overwrite: true));
        }
        finally
        {
            File.Delete(temporary);
        }
    }

    static FileStream Create(string path, bool ownerOnly)
    {
        if (ownerOnly && OperatingSystem.IsWindows())
        {
            using var owner = WindowsIdentity.GetCurrent();
            var rights = new FileSecurity();
            rights.SetAccessRuleProtection(isProtected: true, preserveInheritance: false);
            rights.AddAccessRule(new(owner.User!, FileSystemRights.FullControl, AccessControlType.Allow));
            return new FileInfo(path).Create(
                FileMode.CreateNew, FileSystemRights.Write, FileShare.None, BufferSize, default, rights);
        }

        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write, BufferSize = BufferSize };
        if (ownerOnly && !OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        return new FileStream(path, options);
    }
}
