namespace Zuvan.Engine;

/// <summary>
/// Small values that outlast the game, by key. A key holds one type, and read as another it gives the fallback. They are
/// written a second after a change, at <see cref="Flush"/>, and when the game ends, after every component's teardown. Safe from
/// any thread.
/// </summary>
public static class Preferences
{
    public const string FileName = "preferences.jsonl";

    static readonly GameLocal<ValueFile> file = new(() =>
        new ValueFile(Path.Combine(Folders.Data, FileName), clock: Game.Current.Platform.Time));

    public static bool Has(string key) => file.Value[key] is not null;

    public static string GetText(string key, string fallback = "") => file.Value[key] as string ?? fallback;

    public static int GetInt(string key, int fallback = 0) => file.Value[key] as int? ?? fallback;

    public static float GetFloat(string key, float fallback = 0) => file.Value[key] as float? ?? fallback;

    /// <summary>None is stored as the empty text.</summary>
    public static void SetText(string key, string? value) => file.Value[key] = value ?? "";

    public static void SetInt(string key, int value) => file.Value[key] = value;

    public static void SetFloat(string key, float value) => file.Value[key] = value;

    public static void Delete(string key) => file.Value[key] = null;

    /// <inheritdoc cref="ValueFile.CatchUp"/>
    public static void CatchUp(string prefix) => file.Value.CatchUp(prefix);

    /// <inheritdoc cref="ValueFile.Flush"/>
    public static bool Flush() => file.Value.Flush();
}
