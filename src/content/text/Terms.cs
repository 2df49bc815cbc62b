using System.Reflection;

namespace Vorlesk.Content;

/// <summary>
/// The translation tables in this folder. A table's first line names its languages, and each further line is a term and its
/// texts, all parted by tabs. Where a text is empty, the term itself is shown.
/// </summary>
public static class Terms
{
    const string TableSuffix = ".terms.tsv";

    public static void Register()
    {
        foreach (string[][] table in Tables())
        {
            foreach (int column in Enumerable.Range(1, table[0].Length - 1))
                Translations.Add(table[0][column], table.Skip(1).Select(row => (row[0], row[column])));
        }
    }

    public static IEnumerable<string[][]> Tables() =>
        typeof(Terms).Assembly.GetManifestResourceNames().Where(name => name.EndsWith(TableSuffix)).Order().Select(Read);

    /// <summary>Makes the texts written so far in the element follow the language. Its parts keep their English names.</summary>
    public static SceneObject Translated(this SceneObject element)
    {
        foreach (Label label in element.GetAllInChildren<Label>(includeInactive: true).Where(label => label.Text != ""))
            label.Owner.GetOrAdd<TranslatedText>().Term = label.Text;
        return element;
    }

    static string[][] Read(string resource)
    {
        using var reader = new StreamReader(Assembly.GetExecutingAssembly().GetManifestResourceStream(resource)!);
        return [.. reader.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries).Select(line => line.Split('\t'))];
    }
}
