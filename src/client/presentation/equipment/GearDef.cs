namespace Zuvan;

/// <summary>The parts of a character's model that modular armour shows and hides, by name or by an object of that name.</summary>
public abstract class GearDef
{
    public List<SceneObject?> GearParts = [], disableGearParts = [];
    public List<string> GearPartsName = [], disableGearPartsName = [];

    public IEnumerable<string> Shown => Names(GearParts).Concat(GearPartsName);

    public IEnumerable<string> Hidden => Names(disableGearParts).Concat(disableGearPartsName);

    public bool IsEmpty => GearParts.Count + GearPartsName.Count + disableGearParts.Count + disableGearPartsName.Count == 0;

    static IEnumerable<string> Names(List<SceneObject?> parts) => parts.OfType<SceneObject>().Select(part => part.Name);
}

public sealed class RaceDef : GearDef
{
    public int raceId = -1;
    public List<int> aspectIds = [];
    public List<ClassDef> aspectDef = [];
}

public sealed class ClassDef : GearDef
{
    public int aspectId = -1;
    public List<int> genderIds = [];
    public List<GenderDef?> genderDef = [];
}

public sealed class GenderDef : GearDef
{
    public int ganderId = -1;

    /// <summary>Takes the place of the display's model.</summary>
    public SceneObject? model;

    public List<string> slot = [];
    public List<SlotMod> slotDef = [];

    /// <summary>For a slot that is not listed: right on the socket.</summary>
    public SlotMod getSlotDef(string slotName) => slotDef.ElementAtOrDefault(slot.IndexOf(slotName)) ?? new();
}

/// <summary>Where an attached object sits on its slot's two sockets. Rotations are angles in degrees.</summary>
public sealed class SlotMod
{
    public Vector3 position, rotation, scale = Vector3.One;
    public Vector3 restPosition, restRotation, restScale = Vector3.One;

    public void Place(SceneObject attached, bool atRest) => (attached.LocalPosition, attached.LocalAngles, attached.LocalScale) =
        atRest ? (restPosition, restRotation, restScale) : (position, rotation, scale);
}
