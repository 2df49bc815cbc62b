using System.Text;

namespace Zuvan;

/// <summary>
/// Shows a log in a column of labels. A line stays in the label that it was first put in, so a new line changes only the last
/// label and the loss of an old one only the first: the labels between are not measured again.
/// </summary>
/// <param name="pageLength">The length of text after which a label takes no more lines.</param>
sealed class ChatPages(SceneObject column, Label template, int pageLength)
{
    readonly List<Page> pages = [];
    readonly Stack<Label> spares = [];
    ChatLog? shown;
    string? selectedLink;

    public IEnumerable<Label> Labels => pages.Select(page => page.Label);

    public void Draw(ChatLog log)
    {
        while (pages is [var first, ..] && (log != shown || first.End <= log.Start))
            RemoveFirst();
        shown = log;
        if (pages is [var oldest, ..] && oldest.Start < log.Start)
            Write(oldest, log, limit: oldest.End);

        if (pages.Count == 0)
            AddPage(log.Start);
        Write(pages[^1], log, log.End);
        while (pages[^1].End < log.End)
            Write(AddPage(pages[^1].End), log, log.End);
    }

    /// <summary>Shows a line under the others until the next <see cref="Draw"/>.</summary>
    public void Append(string line)
    {
        Label last = (pages.LastOrDefault() ?? AddPage(0)).Label;
        last.Text = last.Text == "" ? line : $"{last.Text}\n{line}";
    }

    /// <summary>The kind and the id of the link under a click. The tooltip of the one clicked before is hidden.</summary>
    public string[]? Click(ScrollView view, Vector2 point)
    {
        // Lines that are scrolled out of view lie under the rest of the window.
        string? link = view.Rect.ContainsScreenPoint(point)
            ? Labels.Select(label => label.LinkAt(point)).FirstOrDefault(found => found is not null)
            : null;
        if (selectedLink is not null && link != selectedLink)
            UGUITooltip.Instance?.Hide();
        selectedLink = link;
        return link?.Split('#', 2);
    }

    /// <summary>Gives the page the lines from its start that fit, short of the one numbered <paramref name="limit"/>.</summary>
    void Write(Page page, ChatLog log, long limit)
    {
        var text = new StringBuilder();
        page.Start = page.End = Math.Max(page.Start, log.Start);
        while (page.End < limit && text.Length <= Math.Max(pageLength, 0))
            text.Append(page.End > page.Start ? "\n" : "").Append(log[page.End++]);
        page.Label.Text = text.ToString();
    }

    Page AddPage(long start)
    {
        Label label = spares.TryPop(out Label? spare) ? spare : template.Clone(column);
        label.Owner.MakeLastSibling();
        label.Owner.Active = true;
        pages.Add(new(label) { Start = start, End = start });
        return pages[^1];
    }

    void RemoveFirst()
    {
        Label label = pages[0].Label;
        label.Text = "";
        label.Owner.Active = false;
        spares.Push(label);
        pages.RemoveAt(0);
    }

    /// <summary>A label, and the numbers of its first line and of the one after its last.</summary>
    sealed class Page(Label label)
    {
        public Label Label => label;

        public long Start { get; set; }

        public long End { get; set; }
    }
}
