/*
 * Shows parts already present in the character's model and hides the body, hair and other parts
 * that they replace. ActivateModularArmor finds the seat, shows the display's own part, hides what
 * lies under it, then applies the race, class and gender definitions. The record it returns is
 * what DeactivateModularArmor later needs to reverse those steps. Both refresh race, aspect and
 * gender from the node first, because DefinitionsOf chooses by those fields. Parts of the model
 * are found by name, while body and hair go through the ModularCustomizationManager.
 */
using Quenmark.Zuvan;

namespace Zuvan;

// Armour that is already inside the character's model, and hiding the body and hair under it.
public sealed partial class ZuvanMobAppearance
{
    public static void handleHairDisables(EquipmentDisplay display, ModularCustomizationManager manager) =>
        ShowHair(manager, display.headDisables, false);

    public static void handleHairEnables(ActiveEquipmentDisplay record, ModularCustomizationManager manager) =>
        ShowHair(manager, record.equipDisplay.headDisables, true);

    /// <summary>Only what is worn on an arm hides more than its slot covers.</summary>
    public static void handleBodyDisables(EquipmentDisplay display, ModularCustomizationManager manager, string slot)
    {
        // LowerArms is compared with the body's lower arm slot, and every other value with the
        // upper arm slot. So Hands on a piece worn at the upper arm slot hides the hands, but at
        // any other slot it hides nothing.
        BodyModels body = manager.Body;
        if (slot == (display.bodyPartDisables == BodyPartDisables.LowerArms ? body.lowerarmSlot : body.upperarmSlot))
            ShowBody(manager, PartsNamedBy(display.bodyPartDisables), false);
    }

    public static void handleBodyReenable(ActiveEquipmentDisplay record, ModularCustomizationManager manager) =>
        ShowBody(manager, PartsNamedBy(record.equipDisplay.bodyPartDisables), true);

    public static void handleBodyEnable(ActiveEquipmentDisplay record, ModularCustomizationManager manager) =>
        ShowBody(manager, PartsNamedBy(record.equipDisplay.bodyPartEnables), true);

    public ActiveEquipmentDisplay ActivateModularArmor(EquipmentDisplay display, string slot)
    {
        string seat = SeatOf(display, slot);
        // Nothing is attached, so the record carries null for the object, and the seat serves as
        // both socket and slot.
        var record = new ActiveEquipmentDisplay(display, null, seat, seat);
        TakeIdentity(OwnNode);
        bool hasOwnPart = ShowGear(display.modelName, seat);
        List<GearDef> defs = DefinitionsOf(display);
        // With neither a part of its own nor any names in its definitions, the display has nothing
        // to put in place of the body, so the body stays visible. The record is returned even
        // then.
        if (Get<ModularCustomizationManager>() is not { } manager || (!hasOwnPart && defs.TrueForAll(def => def.IsEmpty)))
            return record;

        ShowBody(manager, manager.Body.PartsCoveredBy(seat), false);
        handleBodyDisables(display, manager, seat);
        // This must follow both hiding steps: a torso that the seat covers is visible again if
        // bodyPartEnables names Torso.
        handleBodyEnable(record, manager);
        handleHairDisables(display, manager);
        foreach (GearDef def in defs)
        {
            // Hiding comes before showing, so a name in both lists ends up shown. A later level
            // also overrides an earlier one: what the race hides, the gender can show.
            SwitchParts(def.Hidden, false);
            foreach (string name in def.Shown)
                ShowGear(name, slot);
        }

        return record;
    }

    public void DeactivateModularArmor(ActiveEquipmentDisplay record, string slot)
    {
        TakeIdentity(OwnNode);
        // Done before the manager is checked, since activation shows this part even on a model
        // without one.
        FindDeepChild(record.equipDisplay.modelName)?.Active = false;
        if (Get<ModularCustomizationManager>() is not { } manager)
            return;
        // Reverses each definition: what it showed goes off, then what it hid comes back.
        foreach (GearDef def in DefinitionsOf(record.equipDisplay))
        {
            SwitchParts(def.Shown, false);
            SwitchParts(def.Hidden, true);
        }

        // Some bodies have their legs and feet in one piece, listed under either.
        BodyType Present(BodyType part) => part switch
        {
            BodyType.LowerLegs when manager.Body.ActiveLowerLegs is [] => BodyType.Feet,
            BodyType.Feet when manager.Body.ActiveFeet is [] => BodyType.LowerLegs,
            _ => part,
        };

        // Activation hid the body by the seat, kept in the record's slot, which can differ from
        // the slot passed in. Parts covered by either are shown, each first passed through
        // Present: with an empty ActiveFeet, Feet becomes LowerLegs.
        IEnumerable<BodyType> covered = manager.Body.PartsCoveredBy(slot).Concat(manager.Body.PartsCoveredBy(record.slot));
        ShowBody(manager, covered.Select(Present), true);
        handleBodyReenable(record, manager);
        handleHairEnables(record, manager);
    }

    /// <summary>
    /// None, Helmet, Cape and Face name no body part here, so they give an empty array and change
    /// nothing.
    /// </summary>
    static BodyType[] PartsNamedBy(BodyPartDisables value) => value switch
    {
        BodyPartDisables.UpperArms => [BodyType.Upperarms],
        BodyPartDisables.UpperAndLowerArms => [BodyType.Upperarms, BodyType.LowerArms],
        BodyPartDisables.LowerArms => [BodyType.LowerArms],
        BodyPartDisables.Hands => [BodyType.Hands],
        BodyPartDisables.Torso => [BodyType.Torso],
        BodyPartDisables.Hips => [BodyType.Hips],
        BodyPartDisables.LowerLegs => [BodyType.LowerLegs],
        BodyPartDisables.Head => [BodyType.Head],
        BodyPartDisables.Feet => [BodyType.Feet],
        _ => [],
    };

    static void ShowBody(ModularCustomizationManager manager, IEnumerable<BodyType> parts, bool shown)
    {
        foreach (BodyType part in parts)
            manager.Body.ShowPart(part, shown);
    }

    static void ShowHair(ModularCustomizationManager manager, HeadDisables value, bool shown)
    {
        // Each piece has its own test, so HairBeard switches hair and beard but leaves the
        // eyebrows alone, and None passes no test.
        bool all = value == HeadDisables.HairEyebrowsBeard;
        if (all || value is HeadDisables.Hair or HeadDisables.HairEyebrows or HeadDisables.HairBeard)
            manager.Head.ActiveHair.OrNone?.Active = shown;
        if (all || value is HeadDisables.Eyebrows or HeadDisables.HairEyebrows or HeadDisables.BeardEyebrows)
            manager.Head.ActiveEyebrow.OrNone?.Active = shown;
        if (all || value is HeadDisables.Beard or HeadDisables.HairBeard or HeadDisables.BeardEyebrows)
            manager.Head.ActiveBeard.OrNone?.Active = shown;
    }

    /// <summary>Those of the race, the class and the gender, in this order.</summary>
    List<GearDef> DefinitionsOf(EquipmentDisplay display)
    {
        // An id that isn't listed falls back to the entry for 0, and a level without that entry
        // gives null, which is dropped below. The result can therefore hold zero to three
        // definitions.
        GearDef?[] levels =
        [
            display.GetRaceDisplayDef(race),
            display.GetClassDisplayDef(race, aspect),
            display.GetGanderDisplayDef(race, aspect, gender),
        ];
        return [.. levels.OfType<GearDef>()];
    }

    /// <summary>False if the model has no such part.</summary>
    bool ShowGear(string? name, string slot)
    {
        // A null or empty name also ends here, so a display without a modelName counts as having
        // no part of its own.
        if (FindDeepChild(name) is not { } part)
            return false;
        part.Active = true;
        ShowEffects(part, slot);
        return true;
    }

    void SwitchParts(IEnumerable<string> names, bool shown)
    {
        // Names that the model lacks are skipped, and unlike ShowGear this starts no effects.
        foreach (string name in names)
            FindDeepChild(name)?.Active = shown;
    }
}
