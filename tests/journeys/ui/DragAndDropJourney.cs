/*
 * Checks dragging, dropping and activating icons between slots of each behaviour. The constructor
 * builds a window with two slots per DraggableBehaviour and registers them by name in slots, where
 * Put places icons. The test slots write their callbacks to heard as the slot's name and an event,
 * so a test drags with the player and then compares heard, the icon's parent or the text shown.
 */
using static Vorlesk.Content.Kit;

namespace Vorlesk.Journeys;

public sealed class DragAndDropJourney : GameJourney
{
    static readonly Vector2 OverTheWorld = new(200, 400);

    readonly Dictionary<string, TestSlot> slots = [];
    readonly List<string> heard = [];

    public DragAndDropJourney()
    {
        EnterWorld();
        // Names are the behaviour and an index, such as "Standard 0", and serve both the player's
        // drags and the slots dictionary.
        Window("Test slots", Size(), Column(Enum.GetValues<DraggableBehaviour>().Select(behaviour =>
            FormRow($"{behaviour}", Row(Repeat(2, index => NewSlot(behaviour, $"{behaviour} {index}")))))))
            .Spawn(Scenes.Find("Canvas"));
    }

    /// <summary>
    /// The last two columns are the slot that holds the dragged icon afterwards and what was
    /// reported. A Reference or Temporary target shows a copy, so the icon itself stays, except
    /// that between two Temporary slots it moves.
    /// </summary>
    [Theory]
    [InlineData("Standard 0", "Standard 1", "Standard 1", "Standard 0 cleared")]
    [InlineData("SourceOnly 0", "Standard 1", "Standard 1", "SourceOnly 0 cleared")]
    [InlineData("Standard 0", "SourceOnly 1", "Standard 0", "")]
    [InlineData("Standard 0", "Reference 1", "Standard 0", "")]
    [InlineData("Reference 0", "Reference 1", "Reference 0", "")]
    [InlineData("Standard 0", "Temporary 1", "Standard 0", "")]
    [InlineData("Temporary 0", "Temporary 1", "Temporary 1", "")]
    public void TheTargetsBehaviourDecidesWhereAnIconEndsUp(string from, string to, string endsIn, string told)
    {
        UGUIZuvanActivatable icon = Put(from);
        Player.Drag(from, to);
        Assert.Equal((endsIn, told), (icon.Owner.Parent!.Name, string.Join(", ", heard)));
        Assert.Equal(slots[endsIn].Owner.Rect.ScreenBounds, icon.Owner.Rect.ScreenBounds);
    }

    [Fact]
    public void OnlyADropOnTheWorldDiscards()
    {
        Put("Standard 0");
        Player.Drag("Standard 0", "Test slots > Title");
        Player.Drag("Standard 0", "SourceOnly 0");
        Player.Drag("Standard 0", Player.PointAt("Standard 0") + new Vector2(12));
        Player.Drag("Standard 0", "Reference 0");
        Assert.Empty(heard);

        // None of those, not even the drop on its own slot, swallows this one.
        Player.Drag("Standard 0", OverTheWorld);
        Assert.Equal(["Standard 0 discarded"], heard);
    }

    [Fact]
    public void AStagedIconIsGreyAndInertUntilItsCopysSlotCloses()
    {
        UGUIZuvanActivatable icon = Put("Standard 0");
        Put("Standard 1", new() { quality = 10, binding = 2 }).Selected(true);
        Put("SourceOnly 0", new() { quality = 4, reqLevel = 99 });
        slots["Reference 0"].ShowIcon(new Cooling(65), ActivatableType.Other).toggleOn!.Active = true;
        Player.Drag("Standard 0", "Temporary 0");
        Player.Drag("Standard 0", OverTheWorld);
        Player.RightClick("Standard 0");
        Screenshot("icons");
        Assert.True(icon.icoImage!.Greyed && Player.Sees("+2") && Player.Sees("1m"));
        Assert.Empty(heard);

        // Closing the slot that holds the copy frees the icon, which then has its colour back and
        // can be activated again.
        slots["Temporary 0"].Owner.Active = false;
        Player.RightClick("Standard 0");
        Assert.False(icon.icoImage.Greyed);
        Assert.Equal(["Standard 0 activated"], heard);
    }

    [Fact]
    public void AnNftNeverLeavesItsSlot()
    {
        UGUIZuvanActivatable icon = Put("Standard 0", new() { is_nft = true });
        Player.Drag("Standard 0", "Standard 1");
        Assert.Equal("Standard 0", icon.Owner.Parent!.Name);
        // Compared without repeats, so it does not matter how often the discard is reported.
        Assert.Equal(["Standard 0 discarded"], heard.Distinct());
    }

    [Fact]
    public void AnIconBoundAgainKeepsNothingOfTheItemBefore()
    {
        Put("Standard 0", new() { quality = 11, binding = 2, count = 7 });
        // Count 7, quality 11 and binding 2 give the three parts in that order.
        Assert.Equal("7 +3 B", Player.TextOf("Standard 0").Trim());
        slots["Standard 0"].ShowIcon(new Cooling(10), ActivatableType.Other);
        Assert.Equal("11s", Player.TextOf("Standard 0").Trim());
        // This item shows no text of its own, so whatever is read below would be left from the two
        // before.
        Put("Standard 0", new() { quality = 2, count = 1 });
        Step();
        Assert.Equal("", Player.TextOf("Standard 0").Trim());
    }

    UGUIZuvanActivatable Put(string slot, ZuvanInventoryItem? item = null) =>
        slots[slot].ShowIcon(item ?? new() { quality = 3, count = 12 }, ActivatableType.Item);

    SceneObject NewSlot(DraggableBehaviour behaviour, string name) => Slot().Named(name).With<TestSlot>(slot =>
    {
        slot.slotBehaviour = behaviour;
        slots[name] = slot;
        slot.tell = what => heard.Add($"{name} {what}");
    });

    sealed class Cooling(float seconds) : Activatable
    {
        /// <summary>
        /// The extra 0.01 leaves slightly more than the given seconds, so 10 is shown rounded up,
        /// as "11s". The length is twice the given time, so the cooldown starts about half gone.
        /// </summary>
        readonly Cooldown cooldown = new() { length = seconds * 2, expiration = Clock.Now + seconds + 0.01f };

        public override Sprite? Icon => ZuvanSettings.Required.expIcon;

        public override Cooldown GetLongestActiveCooldown() => cooldown;

        public override bool Activate() => false;

        public override void DrawTooltip(float x, float y)
        {
        }
    }

    sealed class TestSlot : UGUIDraggableSlot
    {
        public Action<string> tell = null!;

        public override void OnDrop(PointerEvent pointer)
        {
            if (DroppedIcon(pointer) is not { } icon || slotBehaviour == DraggableBehaviour.SourceOnly)
                return;
            droppedOnSelf = icon == uguiActivatable;
            icon.SetDropTarget(this);
            // Reference shows a copy, and Temporary a copy linked to the icon in both directions.
            // Standard, and a drop from one Temporary slot on another, need no more than the drop
            // target set above.
            if (slotBehaviour == DraggableBehaviour.Reference)
                ShowIcon(icon.ActivatableObject!, icon.ActivatableType);
            else if (slotBehaviour == DraggableBehaviour.Temporary && icon.Source!.slotBehaviour != slotBehaviour)
            {
                backLink = icon;
                icon.SetLink(ShowIcon(icon.ActivatableObject!, icon.ActivatableType));
            }
        }

        public override void ClearChildSlot() => tell("cleared");

        public override void Activate() => tell("activated");

        public override void Discarded()
        {
            // A drop on the icon's own slot is not a discard. The flag is then reset, so that a
            // later drop on the world is reported.
            if (!droppedOnSelf)
                tell("discarded");
            droppedOnSelf = false;
        }
    }
}
