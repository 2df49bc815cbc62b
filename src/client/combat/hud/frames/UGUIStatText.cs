namespace Zuvan;

/// <summary>One of the player's stats. The least of an attack is shown with its most, as a range.</summary>
public sealed class UGUIStatText : Component
{
    /// <summary>The component's own label, unless it is set.</summary>
    public Label? text;

    public string prop = "";

    string? MostProp => prop is "attack_value_min" or "magical_attack_value_min" ? prop.Replace("_min", "_max") : null;

    protected override void OnStart()
    {
        text ??= Get<Label>();
        this.FollowPlayer(prop, Show);
        if (MostProp is { } most)
            this.FollowPlayer(most, Show);
    }

    void Show(ZuvanPlayer player)
    {
        int value = player.Properties.Int(prop, 0);
        int most = MostProp is { } mostProp ? player.Properties.Int(mostProp, value) : value;
        text?.Text = most != value ? $"{value:N0}-{most:N0}" : $"{value:N0}{(prop.Contains("_percentage") ? "%" : "")}";
    }
}
