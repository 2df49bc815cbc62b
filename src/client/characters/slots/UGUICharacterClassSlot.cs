/*
 * Finds the class's name through its race; an unknown race or class gives null, and Show then
 * keeps the old caption.
 */
namespace Zuvan;

public sealed class UGUICharacterClassSlot : CharacterChoiceSlot
{
    public void SetClass(int raceId, int classId) =>
        Show(classId, Race(raceId)?.classList.GetValueOrDefault(classId)?.name, Definitions.GetClassIconByID(raceId, classId));

    public void SelectClass() => Manager?.choice.SetCharacterClass(Id);

    public void ClassSelected(int classId) => Mark(classId);
}
