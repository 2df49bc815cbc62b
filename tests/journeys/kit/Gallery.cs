/*
 * Builds one canvas that lays out the kit's controls for a journey to photograph and operate.
 * Build pins the windows to the corners of the screen. Controls repeats its rows once per
 * ControlState through InEveryState, whose copies carry a Posed component that forces the state
 * when it starts. The remaining windows are left unposed, and KitJourney finds things in them by
 * the texts and names given here, so a change of wording can break its lookups.
 */
using static Vorlesk.Content.Kit;

namespace Vorlesk.Journeys;

/// <summary>Every control of the kit in every state, on one screen.</summary>
static class Gallery
{
    /// <summary>
    /// Shared by the caption row and the rows of states, so that their columns line up.
    /// </summary>
    const float StateGap = 16;

    /// <summary>
    /// Item indexes this by slot, so it needs an entry for each of the five slots that Bags fills.
    /// </summary>
    static readonly Color[] Qualities = [Theme.Muted, Theme.Good, Theme.Mana, Theme.Experience, Theme.Accent];

    static readonly Sprite Potion = Sprite.FromSvg(40, 40, """
        <path d="M16 6h8v9c6 2 8 6 8 10 0 7-5 11-12 11S8 32 8 25c0-4 2-8 8-10z" fill="#CFE0E8" stroke="#12151B" stroke-width="2"/>
        <path d="M10 24h20c1 6-3 10-10 10S9 30 10 24z" fill="#C8443C"/>
        <rect x="15" y="3" width="10" height="5" rx="1" fill="#B59468"/>
        """, name: "Potion");

    /// <summary>
    /// Returns the tree unspawned; the caller spawns it. Offsets point inwards from the anchored
    /// corner, so their signs change with it. Letter starts at 456 because Market takes 16 of
    /// margin and 424 of width, and 16 is left as a gap.
    /// </summary>
    public static SceneObject Build() => ScreenCanvas("Canvas",
        Picture().Filling().Set<Image>(sky => sky.Gradient = new(Color.Hex(0x4F8FD0), Color.Hex(0x6FA24A))),
        Controls().Pinned(Anchor.TopLeft, 16, -16),
        Bags().Pinned(Anchor.TopRight, -16, -16),
        Market().Pinned(Anchor.BottomLeft, 16, 16),
        Letter().Pinned(Anchor.BottomLeft, 456, 16),
        Hud().Pinned(Anchor.BottomRight, -16, 16));

    static SceneObject Controls() => Window("Controls", Size(880), Column(
        EvenRow(Enum.GetNames<ControlState>().Select(Caption)).Gap(StateGap),
        InEveryState(() => Row(Button("Cancel").Grow(), PrimaryButton("Accept").Grow())),
        InEveryState(() => Row(DangerButton("Delete").Grow(), IconButton(Potion), SmallButton("Invite"))),
        InEveryState(() => Row(CheckBox("On", on: true), CheckBox("Off"), Radio("Radio", on: true))),
        InEveryState(() => Row(Slider().Grow(), LinkButton("Forgot?"))),
        InEveryState(() => Row(Dropdown(["Highlands", "Marsh"]).Grow(), ToggleButton(Label("Map"), on: true))),
        InEveryState(() => Row(Field("Name").Grow(), NumberField().Width(64).Set<InputField>(field => field.Text = "250"))),
        InEveryState(() => TabBar(Tab("Buy", on: true), Tab("Sell"), Spacer(), GlyphButton(Glyphs.Refresh), Slot(32)))));

    /// <summary>
    /// Takes a function rather than an object because each state needs a copy of its own. GetValues
    /// here and GetNames in Controls both sort by the underlying value, which keeps each caption
    /// above its own state.
    /// </summary>
    static SceneObject InEveryState(Func<SceneObject> build) => EvenRow(Enum.GetValues<ControlState>().Select(state =>
        build().With<Posed>(posed => posed.State = state))).Gap(StateGap);

    /// <summary>
    /// The dropdown holds 15 entries, the three named ones and twelve rules, so that choosing one
    /// near the end tests a long list.
    /// </summary>
    static SceneObject Bags() => Window("Bags", Size(), Column(
        Row(Label("Backpack"), Badge("3"), Spacer(), Caption("5 / 48")),
        ScrollList(SlotGrid(6, Repeat(48, index => index < 5 ? Slot().With(Item(index)) : Slot())), height: 204),
        Row(Label("Sort by").Muted(),
            Dropdown(["Name", "Quality", "Level", .. Enumerable.Range(1, 12).Select(n => $"Rule {n}")]).Grow())));

    /// <summary>
    /// Slot 0 has no count, and the next four show 8, 32, 72 and 128. Only slot 2 is part-way
    /// through a cooldown.
    /// </summary>
    static SceneObject Item(int index) =>
        SlotItem(Potion, index > 0 ? $"{index * index * 8}" : "", Qualities[index])
            .Set<SceneObject>(item => item.Part("Cooldown").As<Image>().FillAmount = index == 2 ? 0.65f : 0);

    static SceneObject Market() => Window("Market", Size(424, 304), Tabs(
        ("Offers", Table(HeaderRow(Caption("Item").Grow(), Caption("Price").Width(88)), Rows(Repeat(30, Offer)))),
        ("Orders", Label("No orders yet.").Muted().Centered())));

    /// <summary>
    /// Names count from 1 but prices from index 0: index 24 is "Healing draught 25" at 860 gold.
    /// </summary>
    static SceneObject Offer(int index) =>
        ListRow(() => { }, Icon(Potion), Label($"Healing draught {index + 1}").Grow(), Label($"{index * 35 + 20} gold").Width(88))
            .Set<SceneObject>(row => row.Part("Selected").Active = index == 1);

    static SceneObject Letter() => Window("Letter", Size(440, 304), Column(
        FormRow("To", Field("Recipient"), captionWidth: 64),
        FormRow("Secret", PasswordField().Set<InputField>(field => field.Text = "swordfish"), captionWidth: 64),
        TextArea("Write here", height: 40).Grow(),
        Paragraph("Letters take <b>an hour</b> to arrive, and come back unopened after <color=#E2B659>thirty days</color>.")
                .Rich(),
        Actions(Button("Discard", () => { }), PrimaryButton("Send", () => { }))));

    /// <summary>
    /// The fill and the text of a bar are given separately and must be kept in step by hand: 0.8 is
    /// 640 / 800.
    /// </summary>
    static SceneObject Hud() => Column(
        Banner("Level 12"),
        Panes(
            Panel(Section("Aldric", ValueRow("Strength", Label("42"))),
                Bar(Theme.Health, amount: 0.8f, text: "640 / 800"),
                Gauge(Theme.Mana).Set<Slider>(mana => mana.Value = 0.45f),
                Bar(Theme.Experience, height: 8, amount: 0.3f)).Grow(),
            Menu(MenuItem("Whisper"), MenuItem("Trade"), Divider(), MenuItem("Kick").Disabled()).AlignSelf(Align.Start)),
        Glass(EvenRow(Card(Caption("Card"), Label("Raised")), Well(Caption("Well"), Label("Sunken"))))).Width(352);

    /// <summary>Holds the controls below it in one state, as no single pointer could.</summary>
    sealed class Posed : Component
    {
        /// <summary>
        /// Has to be set before OnStart, which reads it once; a later change poses nothing.
        /// </summary>
        public ControlState State { get; set; }

        protected override void OnStart()
        {
            var pointer = new PointerEvent();
            foreach (Control control in Owner.GetAllInChildren<Control>())
            {
                control.Interactable = State != ControlState.Disabled;
                // The enter and down events get no matching exit or up, which is what keeps the
                // pose. Any other state passes through without an event.
                if (State == ControlState.Hovered)
                    control.OnPointerEnter(pointer);
                else if (State == ControlState.Pressed && control is not InputField)
                    control.OnPointerDown(pointer);
            }

            // An input field is left out of the pointer press above and shows this state by having
            // the focus.
            if (State == ControlState.Pressed)
                Owner.GetInChildren<InputField>()?.Focus();
            // Applies in all states, and does nothing in a row without a slider.
            Owner.GetInChildren<Slider>()?.Value = 0.6f;
        }
    }
}
