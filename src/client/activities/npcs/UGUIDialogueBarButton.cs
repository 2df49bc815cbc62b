namespace Zuvan;

public delegate void DialogueButtonFunction();

/// <summary>A button at the foot of the dialogue window, whose text and action change with what the window shows.</summary>
public sealed class UGUIDialogueBarButton : Component
{
    public Label buttonText = null!;

    DialogueButtonFunction? buttonFunction;

    public void SetButtonFunction(DialogueButtonFunction function, string text)
    {
        Owner.GetOrAdd<CanvasGroup>().Meaning = text;
        buttonFunction = function;
        buttonText.Text = text;
    }

    public void DialogueButtonClicked() => buttonFunction?.Invoke();
}
