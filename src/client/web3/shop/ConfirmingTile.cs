namespace Zuvan;

/// <summary>A tile that acts on the second press: the first only asks.</summary>
public abstract class ConfirmingTile : ShopTile
{
    public Label title = null!;
    public SceneObject confirmation_panel = null!;

    /// <summary>While this shows, the tile takes no press.</summary>
    public SceneObject loading = null!;

    /// <summary>The question is showing, so the next press acts.</summary>
    public bool is_confirmed;

    public void ShowConfirm() => confirmation_panel.Active = is_confirmed = true;

    public void HideConfirm() => confirmation_panel.Active = is_confirmed = false;

    protected void SetTitle(string text) => Owner.Name = title.Text = text;

    protected void Press(Action confirmed)
    {
        if (loading.Active)
            return;
        if (is_confirmed)
            confirmed();
        else
            ShowConfirm();
    }
}
