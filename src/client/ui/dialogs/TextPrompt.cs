namespace Zuvan;

/// <summary>A small dialog that asks for one line of text. What is done with the text is up to its window.</summary>
public sealed class TextPrompt : Component
{
    public InputField input = null!;

    /// <summary>What Return in the field clicks.</summary>
    public Button confirmButton = null!;

    /// <summary>An empty text is an answer too.</summary>
    public bool mayBeEmpty;

    bool returnWasPressed;

    public bool CanSubmit => mayBeEmpty || input.Text.Length > 0;

    public void Open(string? text = "")
    {
        Owner.Active = true;
        Owner.MakeLastSibling();
        input.Text = text ?? "";
        input.Focus();
    }

    public void Close() => Owner.Active = false;

    /// <summary>Hands the text over and closes, or does neither.</summary>
    public void Submit(Action<string> take)
    {
        if (!CanSubmit)
            return;
        take(input.Text);
        Close();
    }

    protected override void OnCreate() => input.Submitted.Add(_ => returnWasPressed = true);

    // Late, because closing gives up the keyboard, and the chat would take the same Return for its own.
    protected override void OnLateUpdate()
    {
        if (!returnWasPressed)
            return;
        returnWasPressed = false;
        confirmButton.Click();
    }
}
