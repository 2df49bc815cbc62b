namespace Zuvan;

/// <summary>Reads the frame that the definitions server's answers share.</summary>
public static class DefinitionAnswers
{
    extension(Props answer)
    {
        /// <summary>The answer's records, each under its own prefix: "i0", "i1" and so on.</summary>
        public IEnumerable<DefinitionRow> Rows(string prefix = "i") =>
            answer.Indices("num").Select(i => new DefinitionRow(answer, prefix + i));

        /// <summary>Saves each record and deletes those listed for removal. False when more of the kind are to come.</summary>
        public bool ApplyDefinitions(Action<DefinitionRow> save, Action<int> delete)
        {
            bool complete = answer.Bool("all");
            foreach (DefinitionRow row in answer.Rows())
                save(row);
            ParseList<int>(answer.String("toRemove", "")).ForEach(delete);
            return complete;
        }

        /// <summary>Decodes each image of an icon answer and hands it to the cache's operation for that kind.</summary>
        public void ApplyIcons(Action<int, Sprite?, string, string> save)
        {
            foreach (DefinitionRow row in answer.Rows())
                save(row.Int("id"), IconImages.DecodeSprite(row.String("icon2")), row.String("icon2"), row.String("icon"));
        }
    }

    /// <summary>A bad answer is logged, and what was stored before the fault stays.</summary>
    public static void Guard(string subject, Action read)
    {
        try
        {
            read();
        }
        catch (Exception e)
        {
            ZuvanLogger.LogError($"Exception loading {subject} data {e}");
        }
    }

    /// <summary>Values joined into one text. Empty parts are skipped.</summary>
    public static List<T> ParseList<T>(string text, char separator = ';')
        where T : IParsable<T> =>
        [.. text.Split(separator, StringSplitOptions.RemoveEmptyEntries).Select(part => T.Parse(part, null))];
}

/// <summary>One record of an answer: the keys that begin with its prefix, read as from <see cref="Props"/>.</summary>
public readonly record struct DefinitionRow(Props Answer, string Prefix)
{
    public bool Has(string key) => Answer.ContainsKey(Prefix + key);

    public int Int(string key) => Answer.Int(Prefix + key);

    public long Long(string key) => Answer.Long(Prefix + key);

    public float Float(string key) => Answer.Float(Prefix + key);

    public bool Bool(string key) => Answer.Bool(Prefix + key);

    public string String(string key) => Answer.String(Prefix + key);

    /// <summary>An optional value.</summary>
    public T Get<T>(string key, T fallback) => Answer.Get(Prefix + key, fallback);

    /// <summary>A text of values joined with ";".</summary>
    public List<T> List<T>(string key, char separator = ';')
        where T : IParsable<T> => DefinitionAnswers.ParseList<T>(String(key), separator);

    /// <summary>From 0 to the count under the key, less one.</summary>
    public IEnumerable<int> Indices(string countKey) => Answer.Indices(Prefix + countKey);

    /// <summary>Records inside this one, whose keys go on with the prefix and their index.</summary>
    public IEnumerable<DefinitionRow> Rows(string countKey, string prefix)
    {
        DefinitionRow outer = this;
        return Indices(countKey).Select(i => outer with { Prefix = outer.Prefix + prefix + i });
    }
}
