namespace Vorlesk.Journeys;

/// <summary>The game's own source files, for the rules that the compiler cannot hold.</summary>
static class Sources
{
    /// <summary>The files of these folders of src, without their comment lines.</summary>
    public static IEnumerable<(string Name, string Code)> Of(params string[] projects) =>
        from project in projects
        from path in Directory.EnumerateFiles(Path.Combine(Root(), "src", project), "*.cs", SearchOption.AllDirectories)
        let lines = File.ReadLines(path).Where(line => !line.TrimStart().StartsWith("//"))
        select (Path.GetFileName(path), string.Join('\n', lines));

    public static string Root()
    {
        DirectoryInfo? folder = new(AppContext.BaseDirectory);
        while (folder is not null && !File.Exists(Path.Combine(folder.FullName, "Vorlesk.slnx")))
            folder = folder.Parent;
        return folder?.FullName ?? throw new DirectoryNotFoundException("The tests do not run inside a checkout.");
    }
}
