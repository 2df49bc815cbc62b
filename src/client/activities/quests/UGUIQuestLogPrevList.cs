/*
 * Fills the HUD's preview slots with the tracked quests, in log order, and does so again when the
 * log, the tracking or the language changes.
 */
namespace Zuvan;

/// <summary>The tracked quests on the HUD.</summary>
public sealed class UGUIQuestLogPrevList : Component
{
    public List<UGUIQuestLogPrev> questPrevList = [];

    /// <summary>Holds the previews, and is off while none shows.</summary>
    public SceneObject canvas = null!;

    public void Refresh()
    {
        List<QuestLogEntry> tracked = Quests.Required.GetSelectedListQuestLog();
        foreach ((int i, UGUIQuestLogPrev preview) in questPrevList.Index())
        {
            // With two tracked quests and four slots, slots 0 and 1 show and the other two receive
            // null and go off. Tracked quests beyond the last slot are not shown.
            preview.SetQuestPrev(tracked.ElementAtOrDefault(i));
            preview.Owner.Active = i < tracked.Count;
        }

        canvas.Active = questPrevList.Exists(preview => preview.Owner.Active);
    }

    protected override void OnStart()
    {
        this.Listen(ClientEvents.QuestLogListUpdate, Refresh);
        this.Listen(ClientEvents.QuestLogUpdate, Refresh);
        this.Listen(ClientEvents.UpdateLanguage, Refresh);
        Refresh();
    }
}
