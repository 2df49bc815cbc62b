using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

/// <summary>The texts that stand over the middle of the view for a moment. None of them takes the pointer.</summary>
public static class Banners
{
    // A full stack climbs 200 from here, and its third and fourth lines leave room for the region's name.
    const float AnnouncementsFromTop = 274;

    // Low enough for two lines to clear the death popup.
    const float ErrorFromBottom = 156;
    const float AnnouncementSize = 16;
    const float WidestText = 620;

    public static void AddTo(WorldInterface ui)
    {
        ui.Add(Announcements(), WindowLayer.Banners);
        ui.Add(Special(), WindowLayer.Banners);
        ui.Add(Error(), WindowLayer.Alerts);
    }

    public static SceneObject Announcements() => Bound<UGUIAnnouncementText>(stack =>
    {
        stack.announcementPrefab = Banner().Named("Announcement").Rich().FontSize(AnnouncementSize).Colored(Theme.Accent)
            .MaxWidth(WidestText).Pinned(Anchor.Bottom).AsTemplate().As<Label>();
        return Element("Announcements").Size(0, 0).Pinned(Anchor.Top, y: -AnnouncementsFromTop);
    });

    public static SceneObject Special() => Bound<UGUIAnnouncementSpecialText>(special =>
        Banner().Named("Special announcement").Rich().MaxWidth(WidestText).Into(out special.textField).Hidden()
            .Pinned(Anchor.Top, y: -AnnouncementsFromTop - Theme.TightGap));

    public static SceneObject Error() =>
        Framed<UGUIErrorText>("Error", Theme.Bad, Theme.Chat.Combat).Pinned(Anchor.Bottom, y: ErrorFromBottom);

    public static SceneObject Framed<T>(string name, Color edge, Color ink)
        where T : FramedBanner, new() => Bound<T>(banner => Element(name).Size(0, 0).With(
            Element("Frame").Filling(new(28, 18))
                .Backed(Shapes.Panel, Theme.Panel).Backed(Shapes.PanelEdge, edge).ClickThrough(),
            Label().Named($"{name} text").Rich().FontSize(AnnouncementSize).Bold().Centered().Colored(ink)
                .MaxWidth(WidestText).Into(out banner.textField).Pinned(Anchor.Center))
        .Into(out banner.frameTransform).Hidden());
}
