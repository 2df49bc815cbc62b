namespace Zuvan;

/// <summary>For the labels that a row cannot do without.</summary>
static class RequiredText
{
    /// <summary>A missing label is reported, and the rest of its row can still be drawn.</summary>
    public static void Write(Label? label, string text)
    {
        if (label is null)
            Log.Error("Text componet is not assigned");
        else
            label.Text = text;
    }
}
