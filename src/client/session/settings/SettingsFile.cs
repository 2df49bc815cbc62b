using System.Runtime.Serialization;

namespace Zuvan;

/// <summary>The file that holds the player's settings. A failure is logged, and the game goes on.</summary>
public static class SettingsFile
{
    /// <summary>More than any of them can be, volumes and the places of windows included.</summary>
    const float LargestSetting = 100_000;

    /// <summary>The file may well be sound, but could not be read. Saving the defaults over it would lose it.</summary>
    static readonly GameLocal<bool> isUnread = new();

    /// <summary>The settings of this copy of the game as it last read or wrote them.</summary>
    static readonly GameLocal<byte[]?> lastKnown = new();

    public static string Location => Path.Combine(Folders.Data, "user.settings");

    /// <summary>None when the file cannot be used. Bindings that it lacks come from the defaults.</summary>
    public static ZuvanAllSettings? Read(ZuvanKeySettings defaultKeys)
    {
        try
        {
            isUnread.Value = false;
            byte[] stored = HeldFile.Outlast(() => File.ReadAllBytes(Location));
            ZuvanAllSettings settings = Parse(stored, defaultKeys);
            lastKnown.Value = stored;
            return settings;
        }
        catch (Exception e)
        {
            Log.Error($"Failed to deserialize. Reason: {e.Message}\n\n{e.StackTrace}");
            if (e is SerializationException)
                SetAside();
            else
                isUnread.Value = true;
            return null;
        }
    }

    /// <summary>What another copy of the game has changed meanwhile is kept, unless this one has changed it too.</summary>
    public static void Write(ZuvanAllSettings settings)
    {
        if (isUnread.Value)
            return;
        try
        {
            using IDisposable? others = FileLock.AwaitSaving(Folders.Data);
            byte[] ours = Serialize(settings);
            byte[] merged = ReadOthers() is var (before, stored) ? Serialize(SettingsMerge.Carry(before, settings, stored)) : ours;
            SafeFile.Write(Location, stream => stream.Write(merged));
            lastKnown.Value = ours;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"Failed to serialize. Reason: {e.Message}\n\n{e.StackTrace}");
        }
    }

    /// <summary>What this copy last knew, and what is stored now; none unless another copy has written since.</summary>
    static (ZuvanAllSettings Before, ZuvanAllSettings Stored)? ReadOthers()
    {
        if (lastKnown.Value is not { } known || !File.Exists(Location))
            return null;
        byte[] stored = HeldFile.Outlast(() => File.ReadAllBytes(Location));
        try
        {
            return stored.SequenceEqual(known)
                ? null
                : (Nrbf.Read<ZuvanAllSettings>(known), Nrbf.Read<ZuvanAllSettings>(stored));
        }
        catch (SerializationException)
        {
            return null;
        }
    }

    static byte[] Serialize(ZuvanAllSettings settings)
    {
        using var stream = new MemoryStream();
        Nrbf.Write(stream, settings);
        return stream.ToArray();
    }

    // The next save would replace it.
    static void SetAside()
    {
        try
        {
            File.Move(Location, Location + ".damaged", overwrite: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"Cannot set {Location} aside: {e.Message}");
        }
    }

    static ZuvanAllSettings Parse(byte[] bytes, ZuvanKeySettings defaultKeys)
    {
        HashSet<string> storedKeys = [];
        var loaded = Nrbf.Read<ZuvanAllSettings>(bytes, (record, member, value) =>
            IsSane(value) && (record != typeof(ZuvanKeySettings) || (IsUsable(member, value) && storedKeys.Add(member))));

        // Files from before this binding existed lay the others out differently.
        if (storedKeys.Contains(nameof(ZuvanKeySettings.switchWeapon)))
            loaded.keySettings.MergeWith(defaultKeys, storedKeys);
        else
        {
            loaded.keySettings = defaultKeys;
            Log.Warning("Replaced key settings by default settings");
        }

        if (!loaded.credential.IsReadable)
        {
            loaded.credential = new();
            Log.Error("The remembered login is damaged, and has to be entered again.");
        }

        return loaded;
    }

    // Damage can leave the file readable, and a camera that turns by such a number never comes back.
    static bool IsSane(object? value) => value is not float number || Math.Abs(number) <= LargestSetting;

    static bool IsUsable(string member, object? value)
    {
        bool isOldMap = member == nameof(ZuvanKeySettings.additionalActions) && Nrbf.IsMap(value);
        if (isOldMap)
            ZuvanLogger.LogDebugMessage("isDictionary");
        return value is not null && !isOldMap;
    }
}
