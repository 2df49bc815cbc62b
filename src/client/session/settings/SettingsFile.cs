using System.Runtime.Serialization;

namespace Zuvan;

/// <summary>The file that holds the player's settings. A failure is logged, and the game goes on.</summary>
public static class SettingsFile
{
    /// <summary>The file may well be sound, but could not be read. Saving the defaults over it would lose it.</summary>
    static readonly GameLocal<bool> isUnread = new();

    public static string Location => Path.Combine(Folders.Data, "user.settings");

    /// <summary>None when the file cannot be used. Bindings that it lacks come from the defaults.</summary>
    public static ZuvanAllSettings? Read(ZuvanKeySettings defaultKeys)
    {
        try
        {
            isUnread.Value = false;
            return Parse(File.ReadAllBytes(Location), defaultKeys);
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

    public static void Write(ZuvanAllSettings settings)
    {
        if (isUnread.Value)
            return;
        try
        {
            SafeFile.Write(Location, stream => Nrbf.Write(stream, settings));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"Failed to serialize. Reason: {e.Message}\n\n{e.StackTrace}");
        }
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
            record != typeof(ZuvanKeySettings) || (IsUsable(member, value) && storedKeys.Add(member)));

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

    static bool IsUsable(string member, object? value)
    {
        bool isOldMap = member == nameof(ZuvanKeySettings.additionalActions) && Nrbf.IsMap(value);
        if (isOldMap)
            ZuvanLogger.LogDebugMessage("isDictionary");
        return value is not null && !isOldMap;
    }
}
