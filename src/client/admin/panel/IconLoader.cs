/*
 * Loads icons in a chain: Toggle requests the first part, and each call of OnIconsArrived requests
 * the next until all are loaded or Toggle stops it. The counts come from the delegates at every
 * use.
 */
namespace Zuvan;

/// <summary>Counts the icons of one kind, and on request fetches the missing ones, a part at a time.</summary>
sealed class IconLoader(Label count, SceneObject button, Func<int> loaded, Func<int> all, Action<int> load)
{
    const int UsualPart = 5;

    int part;
    bool isRunning;

    /// <summary>
    /// Also true when there are none to load, as 0 &gt;= 0.
    /// </summary>
    bool IsComplete => loaded() >= all();

    public void ShowCount() => count.Text = $"{loaded()} / {all()}";

    public void Toggle(InputField partField)
    {
        if (IsComplete)
            return;
        if (isRunning)
        {
            SetRunning(false);
        }
        else if (TypedNumber.TryRead(partField, whenEmpty: -1, out int typed))
        {
            // An empty field arrives as -1, so it and 0 both give 5, while 12 stays 12.
            part = typed < 1 ? UsualPart : typed;
            SetRunning(true);
            load(part);
        }
    }

    public void OnIconsArrived()
    {
        ShowCount();
        // A part already requested can still arrive after a stop. It is counted, but no further
        // part follows.
        if (!isRunning)
            return;
        if (IsComplete)
            SetRunning(false);
        else
            load(part);
    }

    void SetRunning(bool running)
    {
        isRunning = running;
        button.GetAllInChildren<Label>(includeInactive: true)[0].Text = running ? "STOP" : "LOAD";
    }
}
