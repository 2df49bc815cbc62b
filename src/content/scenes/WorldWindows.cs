namespace Vorlesk.Content;

/// <summary>The HUD and the windows of every world scene, from back to front.</summary>
static class WorldWindows
{
    public static List<SceneObject> Build()
    {
        var hud = new Hud();
        List<SceneObject> windows = [hud.Root, Dialogs.Confirmation(), Tooltips.Large(), Tooltips.Mini()];
        windows.AddRange(SessionPanels.FrameRate(), SessionPanels.Captcha(),
            hud.InMenu(MenuEntry.Options, OptionsWindow.Build()));
        windows.Add(SessionPanels.Countdown<UGUILogoutPanel>("Character selection countdown"));
        windows.Add(SessionPanels.Countdown<UGUILogoutPanelNew>("Logout countdown"));
        windows.Add(CombatHud.Build(hud));
        hud.Add(HudRegion.Chat, ChatWindow.Build());
        windows.AddRange(Banners.Announcements(), Banners.Special(), Banners.Error());
        hud.Add(HudRegion.Status, StatusWidgets.Status());
        hud.Add(HudRegion.Banners, StatusWidgets.RegionBanner());
        windows.AddRange(BagWindows.Build(hud));
        hud.Add(HudRegion.Switches, HudSwitches.Build(hud.Controls));
        windows.Insert(0, FloatingTexts.Build());
        windows.Add(Maps.Full().Into(out FullMapWindow fullMap));
        hud.Add(HudRegion.Minimap, Maps.Small(fullMap.Toggle));
        windows.AddRange(CharacterWindow.Build(hud), ItemPopup.Build());
        ItemPopup.Link(windows);
        return windows;
    }
}
