/*
 * Moves the manager's definitions and icons between memory and two files in the data folder.
 * ReadFiles replaces prefabIconData and prefabsdatadata, then removes the records that must be
 * sent again. WriteFiles saves both and filters the definitions once more before they go out.
 * ReadFile and WriteFile turn I/O and access errors into log lines, so loading goes on with empty
 * objects and saving goes on with the next file.
 */
using System.Runtime.Serialization;

namespace Zuvan;

public sealed partial class ZuvanPrefabManager
{
    public static string DefinitionsFile => Path.Combine(Folders.Data, "game.data");

    public static string IconsFile => Path.Combine(Folders.Data, "game_icon.data");

    /// <summary>A file that cannot be used only costs a fresh download.</summary>
    static T ReadFile<T>(string path)
        where T : class, new()
    {
        try
        {
            // A missing file skips the read without a log line and falls through to the empty
            // object.
            if (File.Exists(path))
                return Nrbf.Read<T>(File.ReadAllBytes(path));
        }
        catch (SerializationException e)
        {
            // The content could not be deserialised. This is logged apart from the I/O errors
            // below, in which the file could not be read at all.
            LogFailure("Failed to deserialize", e);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            LogFailure("Failed open file", e);
        }

        // Callers can use the result without a check for a missing file.
        return new T();
    }

    /// <summary>
    /// The failure text only tells in the log which of the two files was concerned.
    /// </summary>
    static void WriteFile<T>(string path, T root, string failure)
        where T : class
    {
        try
        {
            SafeFile.Write(path, stream => Nrbf.Write(stream, root));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            LogFailure(failure, e);
        }
    }

    static void LogFailure(string what, Exception e) => ZuvanLogger.LogError($"{what}. Reason: {e.Message}\n\n{e.StackTrace}");

    static void Drop<T>(OrderedDictionary<int, T> map, Func<T, bool> isUnwanted)
    {
        // Runs backwards because RemoveAt moves later entries down by one. When index 2 of 5 goes,
        // the old 3 becomes 2, and it has been checked already. Going forwards would skip it.
        for (int i = map.Count - 1; i >= 0; i--)
        {
            if (isUnwanted(map.GetAt(i).Value))
                map.RemoveAt(i);
        }
    }

    static void LogEach<T>(OrderedDictionary<int, T> map, Func<T, string> line)
    {
        // Checked once up front, so the line function is not called at all when debug logging is
        // off.
        if (!ZuvanLogger.isLogDebug)
            return;
        foreach (T record in map.Values)
            ZuvanLogger.LogDebugMessage(line(record));
    }

    void ReadFiles()
    {
        // The icons are needed by HasLostPictures below, so they have to be in place before that
        // filter runs.
        prefabIconData = ReadFile<OrderedDictionary<string, ZuvanIconData>>(IconsFile);
        prefabsdatadata = ReadFile<ZuvanPrefabData>(DefinitionsFile);
        // Must come before HasLostPictures, which looks both paths up in a dictionary. A null key
        // would throw there.
        DropRecordsWithoutIconPath();
        // With useOldStoreIconsInDefinitions set, nodes stay even if the icon file lacks their
        // pictures. Otherwise one missing picture, selected or cursor, drops the whole node.
        if (!useOldStoreIconsInDefinitions)
            Drop(prefabsdatadata.recourceNode, HasLostPictures);
        LogContents();
    }

    /// <summary>A resource node's pictures come only with its profile, so that has to be sent again.</summary>
    bool HasLostPictures(RecourceNodeProfileData profile) => !profile.settingList.Values.All(setting =>
        prefabIconData.ContainsKey(setting.selectedIconPath!) && prefabIconData.ContainsKey(setting.cursorIconPath!));

    void WriteFiles()
    {
        WriteFile(IconsFile, prefabIconData, "Failed to serialize icon Data");
        // Removes the records from the manager's live data too, not just from what is written.
        DropRecordsWithoutIconPath();
        WriteFile(DefinitionsFile, prefabsdatadata, "Failed to serialize");
    }

    /// <summary>They are incomplete. Once dropped they are no longer listed, so the server sends them again.</summary>
    void DropRecordsWithoutIconPath()
    {
        // Tests for null alone, so an empty path passes.
        static bool HasNoPath(IconRecord record) => record.iconPath is null;

        Drop(prefabsdatadata.buildObjects, HasNoPath);
        Drop(prefabsdatadata.items, HasNoPath);
        Drop(prefabsdatadata.craftRecipes, HasNoPath);
        Drop(prefabsdatadata.currencies, HasNoPath);
        Drop(prefabsdatadata.abilities, HasNoPath);
        Drop(prefabsdatadata.skills, HasNoPath);
        Drop(prefabsdatadata.effects, HasNoPath);
        Drop(prefabsdatadata.globalEvents, HasNoPath);
        // A node has no single path to test. Each of its settings needs both, and one gap drops
        // the node.
        Drop(prefabsdatadata.recourceNode, profile =>
            profile.settingList.Values.Any(setting => setting.selectedIconPath is null || setting.cursorIconPath is null));
        Drop(prefabsdatadata.races, HasNoPath);
    }

    void LogContents()
    {
        // Gender lists sit inside classes and classes inside races, hence the nested loops.
        foreach (RaceData race in prefabsdatadata.races.Values)
        {
            ZuvanLogger.LogDebugMessage($"Loading Race {race.id}");
            foreach (ClassData calling in race.classList.Values)
            {
                ZuvanLogger.LogDebugMessage($"Loading Class {calling.id}");
                LogEach(calling.genderList, gender => $"Loading Gender {gender.id}");
            }
        }

        LogEach(prefabsdatadata.buildObjects, building => $"Loading Build Object {building.buildObjectName}");
        LogEach(prefabsdatadata.craftRecipes, recipe => $"Loading crafting recipe  {recipe.recipeName}");
        LogEach(prefabsdatadata.currencies, currency => $"Loading currency {currency.name}");
        LogEach(prefabsdatadata.skills, skill => $"Loading Skill {skill.skillname}");
        LogEach(prefabsdatadata.effects, effect => $"Loading effect {effect.name}");
        LogEach(prefabsdatadata.itemSets, set => $"Loading item set {set.Name}");
    }
}
