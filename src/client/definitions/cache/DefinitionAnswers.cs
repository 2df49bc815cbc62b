namespace Zuvan;

/// <summary>Reads the frame that the definitions server's answers share.</summary>
public static class DefinitionAnswers
{
    extension(Props answer)
    {
        /// <summary>The answer's records, each under its own prefix: "i0", "i1" and so on.</summary>
        public List<MessageRow> DefinitionRows() => answer.Rows("num", "i#*");

        /// <summary>Saves each record and deletes those listed for removal. False when more of the kind are to come.</summary>
        public bool ApplyDefinitions(Action<MessageRow> save, Action<int> delete)
        {
            bool complete = answer.Bool("all");
            foreach (MessageRow row in answer.DefinitionRows())
                save(row);
            if (answer.ContainsKey("toRemove"))
                new MessageRow(answer).Joined<int>("toRemove").ForEach(delete);
            return complete;
        }

        /// <summary>Applies the definitions. When more of the kind are to come, it asks for them and is false.</summary>
        public bool CompletesKind(string kind, Action<MessageRow> save, Action<int> delete, Action askAgain)
        {
            if (answer.ApplyDefinitions(save, delete))
                return true;
            askAgain();
            ZuvanLogger.LogDebugMessage($"Not all {kind} data was sent by Prefab server");
            return false;
        }

        /// <summary>Decodes each image of an icon answer and hands it to the cache's operation for that kind.</summary>
        public void ApplyIcons(Action<int, Sprite?, string, string> save)
        {
            foreach (MessageRow row in answer.DefinitionRows())
            {
                string image = row.String("icon2");
                save(row.Int("id"), IconImages.DecodeSprite(image), image, row.String("icon"));
            }
        }
    }
}
