/*
 * Builds the administrator's window with four tabs, the chooser attached to its side, and the
 * banner for messages to everyone. A single UGUIAdminPanel holds every field that the builders
 * fill and handles every button, apart from the chooser's closing. The pickers, such as the one
 * for items, call the panel, which has one shared chooser for all of them with a title, a filter
 * and rows of its own. Small helpers such as Entry, Amount and Picker keep the lines of the tabs
 * alike.
 */
using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

/// <summary>The administrator's panel, with its chooser beside it, and the banner that everyone sees.</summary>
public static class AdminWindow
{
    /// <summary>
    /// A line in a tab has 440 - 76 - 92 = 272 for its inputs, less gaps and padding. The chooser
    /// is placed by Width and shares Height, so it follows when either changes.
    /// </summary>
    const float Width = 440, Height = 468, ChooserWidth = 280, CaptionWidth = 76, ButtonWidth = 92, NumberWidth = 72;
    const float BannerFromTop = 96;

    /// <summary>The workshop has an editor of its own, which is drawn at the left edge and over every window.</summary>
    const float BesideWorkshopEditor = 420;

    public static void AddTo(WorldInterface ui)
    {
        // The workshop moves the window to the right, clear of its own editor, and leaves out the
        // Spawner button.
        bool inWorkshop = ui.SceneName == WorldScenes.WorkshopName;
        float left = inWorkshop ? BesideWorkshopEditor : Theme.Gap;
        ui.Add(Window(hasSpawner: !inWorkshop).Pinned(Anchor.TopLeft, left, -Theme.Gap), MenuEntry.Admin);
        ui.Add(Banners.Framed<UGUIAdminMessage>("Admin banner", Theme.Accent, Theme.Text).Pinned(Anchor.Top, y: -BannerFromTop),
            WindowLayer.Alerts);
    }

    static SceneObject Window(bool hasSpawner) => Window<UGUIAdminPanel>("Administration", Size(Width, Height), panel =>
    {
        // The chooser becomes a child of the admin window, so it moves and disappears together
        // with it.
        panel.Owner.With(Chooser(panel));
        panel.weatherIcon = Glyphs.Lines("Weather", "M5 12a2.6 2.6 0 0 1-.3-5.2 3.5 3.5 0 0 1 6.8.4A2.4 2.4 0 0 1 11.2 12z");
        // The Teleport tab starts on and the other three panels start inactive; the two have to
        // agree, or the first view would show a panel that does not belong to the marked tab. The
        // Server tab goes into enableOnAdmin, like the Spawner button.
        return Column(
            Status(panel, hasSpawner),
            TabBar(
                Tab("Teleport", Opening(panel.ShowTeleportOptions), on: true),
                Tab("Gain", Opening(panel.ShowGainCommands)),
                Tab("Weather", Opening(panel.ShowWeatherCommands)),
                Tab("Server", Opening(panel.ShowServerCommands)).AddTo(panel.enableOnAdmin)).Exclusive(),
            Teleport(panel).Into(out panel.teleportPanel),
            Gain(panel).Inactive().Into(out panel.gainCommandsPanel),
            Weather(panel).Inactive().Into(out panel.weatherCommandsPanel),
            Server(panel).Inactive().Into(out panel.serverCommandsPanel));
    });

    /// <summary>
    /// Turns a plain show method into a handler for a tab's change of state. It acts on true alone:
    /// in a change from Teleport to Gain, the tab that goes off must not show its panel again.
    /// </summary>
    static Action<bool> Opening(Action show) => on =>
    {
        if (on)
            show();
    };

    static SceneObject Status(UGUIAdminPanel panel, bool hasSpawner) => Column(
        Row(
            Heading().Named("Instance name").Into(out panel.instanceText),
            Caption().Named("Own position").RightAligned().Grow().Into(out panel.positionText)),
        Row(
            SmallButton("Game master", panel.ToggleGMMode).Into(out panel.gmButton),
            Label().Named("Mode").Grow().Into(out panel.gmStatusText),
            hasSpawner ? SmallButton("Spawner", panel.ShowSpawner).AddTo(panel.enableOnAdmin) : Spacer()));

    /// <summary>A caption, what is to be filled in, and the button that sends it.</summary>
    static SceneObject Line(string caption, string action, Action clicked, params Elements inputs) =>
        Row([Label(caption).Muted().Width(CaptionWidth), .. inputs, Button(action, clicked).Width(ButtonWidth)])
            .Named($"{caption} line");

    /// <summary>
    /// The minimum width of 0 lets several entries share one line, as X, Y and Z do.
    /// </summary>
    static SceneObject Entry(string name, out InputField field) => Field(name).MinWidth(0).Grow().Into(out field);

    static SceneObject Amount(string name, out InputField field) => Field(name).Width(NumberWidth).Into(out field);

    /// <summary>
    /// The caption handed out is the label on the button, which lets the panel replace the prompt
    /// with what was chosen. Fields such as chooseItemButton therefore hold a Label, in spite of
    /// their names.
    /// </summary>
    static SceneObject Picker(string name, Action clicked, out Label caption) => Button(name, clicked).Grow().Into(out caption);

    static SceneObject Teleport(UGUIAdminPanel panel) => Column(
        Line("Location", "Go", panel.GoToInstanceLoc, Dropdown().Named("Locations").Grow().Into(out panel.instanceLocs)),
        Line("Position", "Go", panel.GotoPosition,
            EvenRow(Entry("X", out panel.gotoXField), Entry("Y", out panel.gotoYField), Entry("Z", out panel.gotoZField)).Grow()),
        Line("Instance", "Go", panel.ChangeInstance, Entry("Name or number", out panel.changeInstanceField)),
        Divider(),
        Line("Player", "Go", panel.TeleportToPlayer, Entry("Who to go to", out panel.teleportToPlayerField)),
        Line("Summon", "Bring", panel.SummonPlayer, Entry("Who to bring", out panel.summonPlayerField)));

    /// <summary>
    /// Each line pairs its inputs with one panel method that takes no arguments, so the values
    /// reach it only through the fields bound here. The part size belongs to all three icon
    /// buttons, and its later Width call replaces the 72 from Amount with 92.
    /// </summary>
    static SceneObject Gain(UGUIAdminPanel panel) => Column(
        Line("Item", "Get", panel.GenerateItem,
            Picker("Choose item", panel.ChooseItem, out panel.chooseItemButton), Amount("Count", out panel.itemCountField)),
        Line("Currency", "Get", panel.GetCurrency,
            Picker("Choose currency", panel.ChooseCurrency, out panel.chooseCurrencyButton),
            Amount("Amount", out panel.currencyCountField)),
        Line("Skill", "Get", panel.GainSkill,
            Picker("Choose skill", panel.ChooseSkill, out panel.chooseSkillButton), Amount("Points", out panel.skillCountField)),
        Line("Experience", "Get", panel.GetExperience, Entry("Experience points", out panel.expField)),
        Line("Level", "Set", panel.SetLevel, Entry("New level", out panel.TMPLevelField)),
        Row(Heading("Icons"), Divider().Grow(), Amount("Part size", out panel.iconLoadPartCountField).Width(ButtonWidth)),
        EvenRow(
            Icons("Items", panel.GetItemIcons, out panel.TMPItemIconCountText, out panel.itemIconLoadButton),
            Icons("Skills", panel.GetSkillIcons, out panel.TMPSkillIconCountText, out panel.skillIconLoadButton),
            Icons("Currencies", panel.GetCurrencytIcons, out panel.TMPCurrencyIconCountText, out panel.currencyIconLoadButton)));

    /// <summary>
    /// Hands out the whole button but only the label of the count, so the panel can switch the one
    /// and rewrite the other.
    /// </summary>
    static SceneObject Icons(string kind, Action load, out Label count, out SceneObject button) => Card(
        Row(Caption(kind).Grow(), Caption().Named("Loaded").Colored(Theme.Text).OneLine().Into(out count)).Gap(2),
        SmallButton("LOAD", load).Into(out button)).Gap(Theme.TightGap).Named($"{kind} icons");

    static SceneObject Weather(UGUIAdminPanel panel) => Column(
        Section("World time",
            EvenRow(
                Timed("Year", out panel.TMPYearField), Timed("Month", out panel.TMPMonthField),
                Timed("Day", out panel.TMPDayField), Timed("Hour", out panel.TMPHourField),
                Timed("Minute", out panel.TMPMinuteField)),
            Actions(Button("Read the clock", panel.GetWorldTime), Button("Set time", panel.SetWorldTime).Width(ButtonWidth))),
        Section("Sky",
            Line("Profile", "Set", panel.SetWeatherProfile,
                Picker("Choose weather", panel.ChooseWeatherProfile, out panel.chooseWeatherButton))));

    /// <summary>
    /// The unit stands above the field, not beside it, because five of them share a row: 440 / 5 =
    /// 88 each, before gaps and padding.
    /// </summary>
    static SceneObject Timed(string unit, out InputField field) =>
        Column(Caption(unit), Field().Named(unit).MinWidth(0).Into(out field)).Gap(2);

    /// <summary>
    /// The entries only hold text; of the controls here, the preset, Shut down and Reload call the
    /// panel. Restart afterwards starts ticked. Reload asks IsDevelopmentServer through a function,
    /// so the button can follow a value that is not yet known while the window is built. The gauge
    /// fills two fields, once as the object to show and once as the slider.
    /// </summary>
    static SceneObject Server(UGUIAdminPanel panel) => Column(
        FormRow("Preset", Dropdown(changed: panel.SetCommandServerProfile).Into(out panel.TMPServerCommandProfile), CaptionWidth),
        FormRow("Message", Entry("What the players are told", out panel.TMPServerMessageField), CaptionWidth),
        FormRow("Schedule", Entry("When", out panel.TMPServerScheduleField), CaptionWidth),
        FormRow("Seconds", Entry("Countdown", out panel.TMPServerCountdowanField), CaptionWidth),
        Row(
            CheckBox("Restart afterwards", on: true).Grow().Into(out panel.TMPServerRestartToggle),
            DangerButton("Shut down", panel.SendShutdown)),
        Section("Definitions", Row(
            Button("Reload", panel.SendReload).UsableWhile(() => UGUIAdminPanel.IsDevelopmentServer),
            Gauge(Theme.Accent).Named("Reload progress").Grow()
                .Into(out panel.serverReloadProgressPanel).Into(out panel.serverReloadProgressSlider))));

    static SceneObject Chooser(UGUIAdminPanel panel)
    {
        // One template serves items, currencies, skills and weather alike, so it has just an icon
        // and a text.
        UGUIAdminChooseEntry cell = Template<UGUIAdminChooseEntry>(entry =>
            ListRow(entry.EntryClicked, Icon().Into(out entry.icon), Label().OneLine().Grow().Into(out entry.text)));
        // Kit has to be named here, since this class's own Window(bool) hides the imported method
        // of that name. The generic call above needs no prefix, because lookup with a type
        // argument passes over the method that is not generic.
        SceneObject chooser = Kit.Window("Chooser", Size(ChooserWidth, Height), Column(
            Field("Filter", _ => panel.UpdateChooseFilter()).Into(out panel.filterInputField),
            ScrollList(Rows(panel, cell).With<CellWatch>())));
        // Closing only makes the chooser inactive, so its rows and filter text are kept and the
        // panel can show it again through choosePanel.
        chooser.ClosedBy(() => chooser.Active = false).Into("Title", out panel.chooseTitle).Into(out panel.choosePanel);
        return chooser.Fixed().Pinned(Anchor.TopLeft, x: Width + Theme.Gap);
    }
}
