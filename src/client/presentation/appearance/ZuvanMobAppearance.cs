namespace Zuvan;

/// <summary>
/// On the model of every character and creature, and on the previews of them. It keeps what the model wears in step with its
/// display properties, moves its weapons between hand and rest, and swaps the whole model when the server says so.
/// </summary>
public sealed partial class ZuvanMobAppearance : SocketTable
{
    /// <summary>After a slot's name, gives the property that names its display's template.</summary>
    public const string DisplaySuffix = "DisplayID";

    /// <summary>After a slot's name, gives the property that holds its item's enchantment and gems.</summary>
    public const string ValueSuffix = "DisplayVAL";

    const int Unknown = -1;

    /// <summary>What is applied, by display property.</summary>
    public readonly OrderedDictionary<string, List<ActiveEquipmentDisplay>> activeEquipDisplays = [];

    // They choose among a display's definitions. A preview, which has no node, gets them from its owner. The aspect is the class.
    public int gender = Unknown, race = Unknown, aspect = Unknown;

    /// <summary>Handed to the effects of the displays that are applied.</summary>
    public string? displayVal = "";

    public Sprite? portraitIcon;

    /// <summary>A second source of identity and effects, for a model that is not itself the node's object.</summary>
    public ZuvanNode? node;

    [Transient]
    HashSet<string>? watchedDisplays;

    static IEnumerable<string> DisplayProperties => Inventory.Instance?.itemSlots.Keys.Select(slot => slot + DisplaySuffix) ?? [];

    ZuvanNode? OwnNode => Get<ZuvanNode>();

    public void ObjectNodeReady()
    {
        ZuvanObjectNode? bound = OwnNode?.Node;
        this.Listen(ClientEvents.SlotsUpdate, BindSlots);
        this.Watch(bound, "model", ModelHandler);
        BindSlots();
        this.Watch(bound, "combatstate", HandleCombatState);
        if (bound?.PropertyExists("combatstate") == true)
        {
            inCombat = bound.CheckBooleanProperty("combatstate");
            SetWeaponsAttachmentSlot();
        }

        ZuvanLogger.LogInfoMessage($"Registered display properties for: {Owner.Name}");
        this.Watch(bound, "weaponIsDrawn", HandleTest);
        this.Watch(bound, "weaponIsDrawing", HandleTest);
    }

    /// <summary>
    /// Undoes what a property such as "ChestDisplayID" has applied, and applies the template that it names now.
    /// </summary>
    public void UpdateEquipDisplay(string propName, string? displayID)
    {
        string slot = SlotOf(propName);
        if (activeEquipDisplays.TryGetValue(propName, out var worn))
        {
            worn.ForEach(record => Undo(record, slot));
            activeEquipDisplays.Remove(propName);
        }

        if (string.IsNullOrEmpty(displayID) || Inventory.LoadEquipmentDisplay(displayID) is not [_, ..] displays)
            return;
        activeEquipDisplays[propName] = [.. displays.Select(display => Apply(display, slot)).OfType<ActiveEquipmentDisplay>()];
        if (slot == ChestSlot)
            RestoreCostumeAndHair(except: slot);
        SetWeaponsAttachmentSlot();
    }

    /// <summary>Applies every slot's display again, also on the character panels' copies of this character.</summary>
    public void ReApplyEquipDisplay()
    {
        foreach (string property in DisplayProperties)
            ShowDisplayOf(property);
    }

    /// <summary>
    /// Destroys the attached objects at once. Their records stay, so that the rest of what they did can be undone.
    /// </summary>
    public void ResetAttachObject()
    {
        foreach (ActiveEquipmentDisplay record in Records)
            record.attachedObject.OrNone?.DestroyNow();
    }

    public void EquipPropertyHandler(ZuvanObjectNode sender, PropertyChangeEventArgs args) => ShowDisplayOf(args.PropertyName);

    /// <summary>The shallowest object of that name in the model, hidden ones too.</summary>
    public SceneObject? FindDeepChild(string? name) => string.IsNullOrEmpty(name) ? null : Owner.FindShallowest(name);

    static string SlotOf(string propName) => propName.Split(DisplaySuffix)[0];

    static void HandleTest(ZuvanObjectNode sender, PropertyChangeEventArgs args) =>
        ZuvanLogger.LogDebugMessage($"HandleTest Property: {args.PropertyName} -> {sender.GetProperty(args.PropertyName)}");

    // The slots come from the server, often after the first objects have.
    void BindSlots()
    {
        if (OwnNode is not { } own)
            return;
        foreach (string property in DisplayProperties)
        {
            if ((watchedDisplays ??= []).Add(property))
            {
                this.Watch(own.Node, property, EquipPropertyHandler);

                // An item of the same look can be enchanted otherwise.
                this.Watch(own.Node, SlotOf(property) + ValueSuffix, () => ShowDisplayOf(property));
            }

            if (own.PropertyExists(property))
                UpdateEquipDisplay(property, own.GetProperty(property) as string);
        }
    }

    void ShowDisplayOf(string property)
    {
        if (OwnNode is not { } own)
            return;
        string? displayID = own.GetProperty(property) as string;
        if (own.Node is not null && own.Oid == ClientAPI.GetPlayerOid())
            Mirror(ZuvanSettings.Instance?.characterAvatar, own, property, displayID);
        if (own.Node is not null && own.Oid == UGUIOtherCharacterPanel.Instance?.Id)
            Mirror(ZuvanSettings.Instance?.otherCharacterAvatar, own, property, displayID);
        UpdateEquipDisplay(property, displayID);
        Get<ZuvanMobStealth>()?.IncludeWhatAppeared();
    }

    static void Mirror(SceneObject? avatar, ZuvanNode source, string property, string? displayID)
    {
        if (avatar.OrNone?.Get<ZuvanMobAppearance>() is not { } copy)
            return;
        copy.TakeIdentity(source);
        copy.displayVal = source.GetProperty(SlotOf(property) + ValueSuffix) as string;
        copy.UpdateEquipDisplay(property, displayID);
    }

    /// <summary>Without a node, the fields keep what they were given.</summary>
    void TakeIdentity(ZuvanNode? source)
    {
        int Read(string property) => source.GetProperty<object?>(property, null) as int? ?? Unknown;

        if (source is not null)
        {
            gender = Read("genderId");
            race = Read("race");
            aspect = Read("aspect");
        }
    }
}
