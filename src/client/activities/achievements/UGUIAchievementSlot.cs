namespace Zuvan;

/// <summary>One achievement and its progress. A click takes its name as the player's title, or drops that again.</summary>
public sealed class UGUIAchievementSlot : HoveredElement
{
    const int NoTitle = 0;

    public Label Name = null!, Status = null!, description = null!;
    public Slider progress = null!;
    public ZuvanAchievement? achievement;
    public Color activeColor = Color.White;
    public Color noActiveColor = new(0.5f, 0.5f, 0.5f, 1);
    public Color activeTitleColor = new(0, 1, 0, 1);

    public void UpdateInfo(ZuvanAchievement shown)
    {
        achievement = shown;
        bool isTitle = IsTitle(shown);
        Owner.GetOrAdd<CanvasGroup>().Meaning = isTitle;
        RequiredText.Write(Name, shown.name);
        Name.Color = !shown.active ? noActiveColor : isTitle ? activeTitleColor : activeColor;
        RequiredText.Write(Status, $"{shown.value}/{shown.max}");
        description.Text = shown.desc;
        progress.Max = shown.max;
        progress.Value = shown.value;
    }

    /// <summary>Whether it has been earned is for the server to say.</summary>
    public void Click()
    {
        if (achievement is { id: > 0 })
            NetworkAPI.SendForPlayer("zv.SET_ACHIEVEMENTS_TITLE", ("id", IsTitle(achievement) ? NoTitle : achievement.id));
    }

    static bool IsTitle(ZuvanAchievement achievement) =>
        achievement.name.Equals(ClientAPI.GetPlayerObject()?.Properties.GetValueOrDefault("title"));
}
