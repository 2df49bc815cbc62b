/*
 * Finds the gender's name through race, then class; a gap at any step gives null, and Show then
 * keeps the old caption and icon.
 */
namespace Zuvan;

public sealed class UGUICharacterGenderSlot : CharacterChoiceSlot
{
    public void SetGender(int raceId, int classId, int genderId) => Show(
        genderId,
        Race(raceId)?.classList.GetValueOrDefault(classId)?.genderList.GetValueOrDefault(genderId)?.name,
        Definitions.GetGenderIconByID(raceId, classId, genderId));

    public void SelectGender() => Manager?.choice.SetCharacterGender(Id);

    public void GenderSelected(int genderId) => Mark(genderId);
}
