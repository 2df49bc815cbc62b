namespace Zuvan;

/// <summary>A row of one of the spawn editor's lists.</summary>
public sealed class UGUIMobCreatorEntry : Component
{
    public Label Name = null!;

    int id = -1;
    Action<int>? clicked;

    public void SetEntryDetails(SpawnChoice choice, Action<int> entryClicked)
    {
        Name.Text = choice.Caption;
        id = choice.Id;
        clicked = entryClicked;
    }

    public void EntryClicked() => clicked?.Invoke(id);
}
