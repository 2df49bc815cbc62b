namespace Zuvan;

// Weapons move between hand and rest with the combat state, and for a while at an effect's request.
public sealed partial class ZuvanMobAppearance
{
    const string WeaponSlotType = "Weapon";

    public bool inCombat;

    /// <summary>Seconds from the end of combat until the weapons go back to rest.</summary>
    public float combatCloseDelay = 0.5f;

    public bool unsheatheAllWeaponsNotDefaultRestOnEnterInCombat = true;

    // Two timers for the whole model: until the weapons are seated anew, and until hidden ones are shown. The last start wins.
    bool toRest, hidedWeapon;
    float toRestTime, hideTime;

    IEnumerable<ActiveEquipmentDisplay> Records => activeEquipDisplays.Values.SelectMany(records => records);

    IEnumerable<ActiveEquipmentDisplay> Attachments => Records.Where(record => record.attachedObject.Alive);

    IEnumerable<ActiveEquipmentDisplay> Weapons =>
        Records.Where(record =>
            Inventory.Instance?.itemSlots.GetValueOrDefault(record.slot)?.type.Contains(WeaponSlotType) == true);

    bool IsWeaponDrawn => OwnNode?.CheckBooleanProperty("weaponIsDrawn") == true;

    /// <summary>
    /// Takes over the very lists of a model that has just been loaded, and moves what is attached to its sockets.
    /// </summary>
    public void SetupSockets(ZuvanMobSockets ams)
    {
        slots = ams.slots;
        sockets = ams.sockets;
        restsockets = ams.restsockets;
        SetWeaponsAttachmentSlot(force: true);
    }

    /// <summary>Puts every attached object where the combat state and its display want it.</summary>
    /// <param name="force">Also seats those that are there already.</param>
    public void SetWeaponsAttachmentSlot(bool force = false)
    {
        bool drawn = IsWeaponDrawn;
        foreach (ActiveEquipmentDisplay record in Attachments)
        {
            EquipmentDisplay display = record.equipDisplay;
            bool belongsInHand =
                !display.useRestSlot || (drawn ? display.checkWeaponIsDrawn : inCombat && !display.defaultRestSlot);
            if (belongsInHand && record.IsInHand && !force)
                toRest = false;
            else if (belongsInHand)
                SeatInHand(record);
            else if (record.IsInHand || force)
                SeatAtRest(record, squarely: true);
        }
    }

    /// <summary>Takes everything in hand for a while.</summary>
    public void GetWeapon(float seconds) => TakeInHand(Attachments, seconds);

    public void GetWeapon(string slot, float seconds) => TakeInHand(Attachments.Where(record => record.slot == slot), seconds);

    public void WeaponToRest()
    {
        foreach (ActiveEquipmentDisplay record in Weapons.Where(record => record.attachedObject.Alive && !record.IsAtRest))
            SeatAtRest(record);
    }

    public void WeaponToRest(string slot, float seconds)
    {
        foreach (ActiveEquipmentDisplay record in Attachments.Where(record => record.slot == slot && !record.IsAtRest))
        {
            ReseatAfter(seconds);
            SeatAtRest(record);
        }
    }

    public void HideWeapon(float seconds) => Hide(Weapons, seconds);

    public void HideWeapon(string slot, float seconds) => Hide(Weapons.Where(record => record.slot == slot), seconds);

    public void ShowWeapon()
    {
        foreach (ActiveEquipmentDisplay record in Weapons)
            record.attachedObject.OrNone?.Active = true;
    }

    /// <summary>The first weapon's template, not the copy that is worn.</summary>
    public SceneObject? GetWeaponObjectModel() => Weapons.FirstOrDefault()?.equipDisplay.model;

    public SceneObject? GetWeaponObject() => Weapons.FirstOrDefault()?.attachedObject.OrNone;

    public string? GetWeaponName() => GetWeaponObjectModel()?.Name;

    /// <summary>Effects send this to every model. Weapon trails follow the animation's events instead.</summary>
    public void ShowTrail()
    {
    }

    /// <inheritdoc cref="ShowTrail"/>
    public void HideTrail()
    {
    }

    public void HandleCombatState(ZuvanObjectNode sender, PropertyChangeEventArgs args)
    {
        inCombat = sender.CheckBooleanProperty(args.PropertyName);
        if (!inCombat)
            ReseatAfter(combatCloseDelay);
        else if (unsheatheAllWeaponsNotDefaultRestOnEnterInCombat)
            SetWeaponsAttachmentSlot();
    }

    protected override void OnUpdate()
    {
        if (toRest && toRestTime < Clock.Now && !IsWeaponDrawn)
        {
            toRest = false;
            if (!inCombat)
                SetWeaponsAttachmentSlot();
        }

        if (hidedWeapon && hideTime < Clock.Now)
        {
            hidedWeapon = false;
            ShowWeapon();
        }
    }

    void ReseatAfter(float seconds)
    {
        toRest = true;
        toRestTime = Clock.Now + seconds;
    }

    void TakeInHand(IEnumerable<ActiveEquipmentDisplay> records, float seconds)
    {
        foreach (ActiveEquipmentDisplay record in records)
        {
            ReseatAfter(seconds);
            if (!record.IsInHand)
                SeatInHand(record);
        }
    }

    void Hide(IEnumerable<ActiveEquipmentDisplay> records, float seconds)
    {
        foreach (ActiveEquipmentDisplay record in records)
        {
            record.attachedObject.OrNone?.Active = false;
            hidedWeapon = true;
            hideTime = Clock.Now + seconds;
        }
    }

    void SeatInHand(ActiveEquipmentDisplay record)
    {
        record.socket = record.slot;
        record.attachedObject!.SetParent(GetSocketTransform(record.slot));
        PlacementOf(record)?.Place(record.attachedObject, atRest: false);
    }

    /// <param name="squarely">Without a placement it goes right onto the socket, instead of staying where it is in the
    /// world.</param>
    void SeatAtRest(ActiveEquipmentDisplay record, bool squarely = false)
    {
        record.socket = record.RestSocket;
        record.attachedObject!.SetParent(GetRestSocketTransform(record.slot));
        (PlacementOf(record) ?? (squarely ? new SlotMod() : null))?.Place(record.attachedObject, atRest: true);
    }

    SlotMod? PlacementOf(ActiveEquipmentDisplay record)
    {
        TakeIdentity(OwnNode);
        return record.equipDisplay.GetGanderDisplayDef(race, aspect, gender)?.getSlotDef(record.slot);
    }
}
