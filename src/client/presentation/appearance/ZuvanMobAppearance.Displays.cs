/*
 * Shows equipment on a model and takes it off again. Apply picks the method by the display's type,
 * and the ActiveEquipmentDisplay that comes back carries what Undo needs: the attached object, or
 * the material that was replaced. Armour also depends on what else is worn, so removing a piece
 * resets the body and dresses it again from the records in activeEquipDisplays.
 */
using Dornwix;
using Quenmark.Zuvan;

namespace Zuvan;

// Applying and undoing attached objects, activated parts and swapped materials.
public sealed partial class ZuvanMobAppearance
{
    const string ChestSlot = "Chest";

    public ActiveEquipmentDisplay AttachObject(EquipmentDisplay display, string slot)
    {
        // Must come before the lookup below, which reads race, aspect and gender. OwnNode is
        // preferred, but only if it has a race; otherwise node is tried.
        TakeIdentity(new[] { OwnNode, node.OrNone }.FirstOrDefault(source => source?.PropertyExists("race") == true));
        GenderDef? def = display.GetGanderDisplayDef(race, aspect, gender);
        // An override slot decides the socket, and the record keeps that name; the effects are
        // still given the slot that was asked for.
        string socketName = SeatOf(display, slot);
        bool isArmour = display.gearType == GearType.AttachedObjectArmor;
        if (isArmour && Get<ModularCustomizationManager>() is { } manager)
        {
            handleHairDisables(display, manager);
            handleBodyDisables(display, manager, socketName);
        }

        // The definition's model wins over the display's own. With neither, the record holds no
        // object, yet the hair and body handlers have already run for armour, and
        // RemoveAttachedObject undoes them.
        if ((def?.model ?? display.model) is not { } model)
            return new(display, null, socketName, socketName);

        // Armour never rests; anything else does only if its display asks for it and the weapon is
        // not drawn.
        bool atRest = !isArmour && display.defaultRestSlot && !IsWeaponDrawn;
        SceneObject attached =
            CreateAt(atRest ? GetRestSocketTransform(socketName) : GetSocketTransform(socketName), model, display, slot);
        def?.getSlotDef(socketName).Place(attached, atRest);
        if (isArmour)
            attached.GetAll<ModularCharacterArmor>().ForEach(piece => piece.UpdateDisplay());
        return new(display, attached, socketName, socketName);
    }

    public ActiveEquipmentDisplay ActivateModel(EquipmentDisplay display, string slot)
    {
        // Returned even when the part is not found; DeactivateModel searches again and then does
        // nothing.
        var record = new ActiveEquipmentDisplay(display, null, "", slot);
        if (PartOf(display) is not { } part)
            return record;
        part.Active = true;
        if (display.material is not null)
            record.baseMaterial = SwapMaterial(part, display.material);
        part.Get<ZuvanItemVFX>()?.DisplayVFX(slot, OwnNode, displayVal);
        return record;
    }

    /// <summary>
    /// Gives no record when the part is not found, where ActivateModel still gives one.
    /// </summary>
    public ActiveEquipmentDisplay? SwapBaseModelTexture(EquipmentDisplay display, string slot) =>
        PartOf(display) is { } part
            ? new(display, null, null, slot) { baseMaterial = SwapMaterial(part, display.material) }
            : null;

    public void RemoveAttachedObject(ActiveEquipmentDisplay record, string slot)
    {
        record.attachedObject.OrNone?.Destroy();
        if (Get<ModularCustomizationManager>() is { } manager)
        {
            handleHairEnables(record, manager);
            handleBodyReenable(record, manager);
        }

        if (Get<ModularCharacterController>() is not { } body || record.equipDisplay.gearType != GearType.AttachedObjectArmor)
            return;
        // The reset comes first, because the steps after it dress the body again from armour still
        // worn.
        body.ResetBody(slot);
        if (slot == ModularCharacterController.HairSlot && ArmourIn(ChestSlot) is { } helmet)
            body.ChangePart(ModularArmorPart.Head, helmet.GetTemplate());
        if (slot == ModularCharacterController.CostumeSlot && ArmourIn(ChestSlot) is { } suit)
            body.ChangeBody(suit.GetTemplate());
        // The slot being cleared is left out, so that its own record cannot put back what was just
        // removed.
        RestoreCostumeAndHair(except: slot);
    }

    public void DeactivateModel(ActiveEquipmentDisplay record)
    {
        if (PartOf(record.equipDisplay) is not { } part)
            return;
        // Null means that no material was swapped on activation, or that there was none to keep.
        if (record.baseMaterial is not null)
            SwapMaterial(part, record.baseMaterial);
        part.Active = false;
    }

    public void ResetBaseTexture(ActiveEquipmentDisplay record)
    {
        if (PartOf(record.equipDisplay) is { } part)
            SwapMaterial(part, record.baseMaterial);
    }

    static string SeatOf(EquipmentDisplay display, string slot) => display.isOverrideSlot() ? display.overrideSlot : slot;

    /// <summary>Gives the material that was there.</summary>
    static Material? SwapMaterial(SceneObject part, Material? material)
    {
        // Without a renderer nothing changes and the result is null.
        Renderer? renderer = part.Get<Renderer>();
        Material? old = renderer?.Material;
        renderer?.Material = material;
        return old;
    }

    /// <summary>
    /// Types not listed give null, and Undo ignores them. A new type needs a case in both switches.
    /// </summary>
    ActiveEquipmentDisplay? Apply(EquipmentDisplay display, string slot) => display.equipDisplayType switch
    {
        EquipDisplayType.AttachedObject => AttachObject(display, slot),
        EquipDisplayType.ActivatedModel => ActivateModel(display, slot),
        EquipDisplayType.BaseTextureSwap => SwapBaseModelTexture(display, slot),
        EquipDisplayType.ModularArmor => ActivateModularArmor(display, slot),
        _ => null,
    };

    void Undo(ActiveEquipmentDisplay record, string slot)
    {
        switch (record.equipDisplay.equipDisplayType)
        {
            case EquipDisplayType.AttachedObject: RemoveAttachedObject(record, slot); break;
            case EquipDisplayType.ActivatedModel: DeactivateModel(record); break;
            case EquipDisplayType.BaseTextureSwap: ResetBaseTexture(record); break;
            case EquipDisplayType.ModularArmor: DeactivateModularArmor(record, slot); break;
        }
    }

    SceneObject CreateAt(SceneObject socket, SceneObject model, EquipmentDisplay display, string slot)
    {
        SceneObject created = model.Clone(socket.Position, socket.Rotation);
        // The old material is not kept, since removal destroys the whole clone.
        if (display.material is not null)
            SwapMaterial(created, display.material);
        ShowEffects(created, slot);
        created.Send("SetRootGameObject", Owner);
        created.SetParent(socket);
        return created;
    }

    /// <summary>
    /// Here node comes first and OwnNode is the fallback, the reverse of the order in which
    /// AttachObject looks for a race.
    /// </summary>
    void ShowEffects(SceneObject item, string slot) =>
        item.Get<ZuvanItemVFX>()?.DisplayVFX(slot, node.OrNone ?? OwnNode, displayVal);

    SceneObject? PartOf(EquipmentDisplay display)
    {
        // The name is stored in the display itself, so undoing searches for the same part as
        // applying did.
        if (string.IsNullOrEmpty(display.modelName))
            display.modelName = display.model?.Name;
        return FindDeepChild(display.modelName);
    }

    /// <summary>
    /// Looks only at the slot's first record. Null if there is none, its object is gone, or that
    /// object has no ModularCharacterArmor.
    /// </summary>
    ModularCharacterArmor? ArmourIn(string slot) =>
        activeEquipDisplays.GetValueOrDefault(slot + DisplaySuffix)?.FirstOrDefault()
            ?.attachedObject.OrNone?.Get<ModularCharacterArmor>();

    /// <summary>A costume and a hairstyle are worn over whatever else dresses those parts.</summary>
    void RestoreCostumeAndHair(string except)
    {
        if (Get<ModularCharacterController>() is not { } body)
            return;
        if (except != ModularCharacterController.CostumeSlot && ArmourIn(ModularCharacterController.CostumeSlot) is { } costume)
            body.ChangeBody(costume.GetTemplate());
        // Follows the costume, so the hair has the last word on the head.
        if (except != ModularCharacterController.HairSlot && ArmourIn(ModularCharacterController.HairSlot) is { } hair)
            body.ChangePart(ModularArmorPart.Head, hair.GetTemplate());
    }
}
