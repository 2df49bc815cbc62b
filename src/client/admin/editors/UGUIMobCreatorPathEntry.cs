namespace Zuvan;

/// <summary>A point of the path that is being drawn. A click removes it.</summary>
public sealed class UGUIMobCreatorPathEntry : Component
{
    public Label Name = null!;

    PatrolPoint? pp;
    UGUIMobCreator? mobCreator;

    public void SetEntryDetails(string text, PatrolPoint point, UGUIMobCreator window)
    {
        Name.Text = text;
        pp = point;
        mobCreator = window;
    }

    public void EntryClicked() => mobCreator?.PatrolPathDeletePointClicked(pp!);
}
