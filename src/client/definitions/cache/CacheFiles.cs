/*
 * Loads and saves definitions and icons as two serialised files under the data folder. It keeps no
 * state: the read methods hand the caller an object, and Write takes both back. ReadDefinitions
 * and Write each run DropRecordsWithoutIconPath, so incomplete records reach neither the caller
 * nor the disk. I/O and access errors end in a log line, and a failed read also yields an empty
 * object.
 */
using System.Runtime.Serialization;

namespace Zuvan;

/// <summary>The two files in which definitions and icons outlast a run. Each fails by itself.</summary>
public static class CacheFiles
{
    public static string DefinitionsFile => Path.Combine(Folders.Data, "game.data");

    public static string IconsFile => Path.Combine(Folders.Data, "game_icon.data");

    public static OrderedDictionary<string, ZuvanIconData> ReadIcons() =>
        ReadFile<OrderedDictionary<string, ZuvanIconData>>(IconsFile);

    /// <summary>
    /// With a missing or unusable file the filter and the log run over an empty object, which is
    /// harmless.
    /// </summary>
    public static ZuvanPrefabData ReadDefinitions()
    {
        ZuvanPrefabData data = ReadFile<ZuvanPrefabData>(DefinitionsFile);
        DropRecordsWithoutIconPath(data);
        LogContents(data);
        return data;
    }

    /// <summary>
    /// The filter works on the caller's own object, not on a copy, so records without a path also
    /// vanish from memory. An I/O failure with the icons is logged and the definitions are still
    /// written.
    /// </summary>
    public static void Write(ZuvanPrefabData data, OrderedDictionary<string, ZuvanIconData> icons)
    {
        WriteFile(IconsFile, icons, "Failed to serialize icon Data");
        DropRecordsWithoutIconPath(data);
        WriteFile(DefinitionsFile, data, "Failed to serialize");
    }

    /// <summary>A file that cannot be used only costs a fresh download.</summary>
    static T ReadFile<T>(string path)
        where T : class, new()
    {
        try
        {
            // A missing file is normal on a first start, so it leads to the empty object without a
            // log line.
            if (File.Exists(path))
                return Nrbf.Read<T>(HeldFile.Outlast(() => File.ReadAllBytes(path)));
        }
        catch (SerializationException e)
        {
            // Reached when the bytes are there but cannot be turned into a T. Exceptions other
            // than these and the I/O ones below go on to the caller.
            LogFailure("Failed to deserialize", e);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            LogFailure("Failed open file", e);
        }

        return new T();
    }

    static void WriteFile<T>(string path, T root, string failure)
        where T : class
    {
        // The lock is taken inside the try, so an I/O error while waiting for it is logged like a
        // failed write. It is released however the block ends.
        try
        {
            using IDisposable? others = FileLock.AwaitSaving(Folders.Data);
            SafeFile.Write(path, stream => Nrbf.Write(stream, root));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            LogFailure(failure, e);
        }
    }

    static void LogFailure(string what, Exception e) => ZuvanLogger.LogError($"{what}. Reason: {e.Message}\n\n{e.StackTrace}");

    /// <summary>They are incomplete. Once dropped they are no longer listed, so the server sends them again.</summary>
    static void DropRecordsWithoutIconPath(ZuvanPrefabData data)
    {
        // Only null counts as missing. A record with an empty path stays.
        static bool HasNoPath(IconRecord record) => record.iconPath is null;

        data.buildObjects.Drop(HasNoPath);
        data.items.Drop(HasNoPath);
        data.craftRecipes.Drop(HasNoPath);
        data.currencies.Drop(HasNoPath);
        data.abilities.Drop(HasNoPath);
        data.skills.Drop(HasNoPath);
        data.effects.Drop(HasNoPath);
        data.globalEvents.Drop(HasNoPath);
        // One incomplete setting drops the whole profile, while a profile without settings stays,
        // because Any is false on an empty list.
        data.recourceNode.Drop(profile =>
            profile.settingList.Values.Any(setting => setting.selectedIconPath is null || setting.cursorIconPath is null));
        data.races.Drop(HasNoPath);
    }

    static void LogContents(ZuvanPrefabData data)
    {
        // Races nest classes, and those nest genders, so they need loops of their own. The kinds
        // below are flat.
        foreach (RaceData race in data.races.Values)
        {
            ZuvanLogger.LogDebugMessage($"Loading Race {race.id}");
            foreach (ClassData calling in race.classList.Values)
            {
                ZuvanLogger.LogDebugMessage($"Loading Class {calling.id}");
                calling.genderList.LogEach(gender => $"Loading Gender {gender.id}");
            }
        }

        data.buildObjects.LogEach(building => $"Loading Build Object {building.buildObjectName}");
        data.craftRecipes.LogEach(recipe => $"Loading crafting recipe  {recipe.recipeName}");
        data.currencies.LogEach(currency => $"Loading currency {currency.name}");
        data.skills.LogEach(skill => $"Loading Skill {skill.skillname}");
        data.effects.LogEach(effect => $"Loading effect {effect.name}");
        data.itemSets.LogEach(set => $"Loading item set {set.Name}");
    }
}
