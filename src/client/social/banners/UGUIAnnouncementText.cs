/*
 * Shows announcements from a client event, a server message and harvested items. Show puts the
 * newest banner at the bottom and at the end of the list, and copies its text to the chat as a
 * system message. OnUpdate then removes expired banners and spreads the rest upwards.
 */
namespace Zuvan;

/// <summary>A stack of announcements, in which each new one pushes the others up.</summary>
public sealed class UGUIAnnouncementText : Component
{
    const int MostBanners = 5;

    /// <summary>The same text twice within this time is one announcement.</summary>
    const float RepeatSeconds = 0.5f;

    public Label announcementPrefab = null!;
    public float displayTime = 3;

    /// <summary>The least distance between two banners.</summary>
    public float spacingReq = 20;

    /// <summary>Oldest first.</summary>
    readonly List<AnnouncementTextInfo> activeAnnouncements = [];

    string lastmessage = "";
    float lasttime;

    public void Show(string? text)
    {
        // A text shown at 10.0 is dropped again at 10.4 but shown at 10.5. A dropped repeat leaves
        // lasttime alone, so a steady stream still gets through about twice a second.
        if (string.IsNullOrEmpty(text) || (text == lastmessage && Clock.Now < lasttime + RepeatSeconds))
            return;
        lastmessage = text;
        lasttime = Clock.Now;
        if (TakeBanner() is { } banner)
        {
            banner.Text = text;
            // A reused banner still has the height it climbed to, so it must start from the bottom
            // again.
            banner.Rect.Offset = Vector2.Zero;
            banner.Owner.SiblingIndex = 0;
            activeAnnouncements.Add(new(banner, Clock.Now + displayTime));
        }

        ZuvanEventSystem.DispatchEvent(ClientEvents.ChatMsgSystem, text, "System", "Announcement");
    }

    protected override void OnStart()
    {
        this.Listen(ClientEvents.Announcement, arguments => Show(arguments[0].Translate()));
        this.Listen(ClientEvents.InventoryEvent, HandleInventoryEvent);
        this.ListenToServer("announcement", props => Show(props.String("AnnouncementText").Translate()));
    }

    protected override void OnUpdate()
    {
        // One expired banner goes per frame; others wait for the next frames.
        if (activeAnnouncements.FindLast(static banner => Clock.Now > banner.EndTime) is { } expired)
        {
            activeAnnouncements.Remove(expired);
            expired.Label.Owner.Destroy();
        }

        // With a spacing of 20, a second banner lifts the first from 0 to 20. A third lifts the
        // second to 20, where it meets the first, and on the next frame the first climbs by 40 to
        // 60.
        for (int i = 1; i < activeAnnouncements.Count; i++)
        {
            AnnouncementTextInfo older = activeAnnouncements[i - 1];
            if (MathF.Abs(older.Height - activeAnnouncements[i].Height) < spacingReq)
                older.Climb(spacingReq);
        }
    }

    void HandleInventoryEvent(string[] arguments)
    {
        if (arguments is ["ItemHarvested", var templateId, var count, ..] &&
            Inventory.Instance?.GetItemByTemplateID(int.Parse(templateId)) is { } item)
            Show($"Received {item.name.Translate()} x{count}");
    }

    /// <summary>A new banner, or the oldest when the stack is full.</summary>
    Label? TakeBanner()
    {
        if (activeAnnouncements.Count < MostBanners)
            return announcementPrefab.Clone(Owner);
        // Taking the oldest off the list before Show adds it again keeps the count within
        // MostBanners.
        Label oldest = activeAnnouncements[0].Label;
        activeAnnouncements.RemoveAt(0);
        return oldest;
    }

    sealed class AnnouncementTextInfo(Label label, float endTime)
    {
        /// <summary>The length of its last step up. Each is longer than the one before.</summary>
        float offset;

        public Label Label => label;

        public float EndTime => endTime;

        public float Height => label.Rect.Offset.Y;

        public void Climb(float more) => label.Rect.Offset = new(0, Height + (offset += more));
    }
}
