/*
 * Hands its race's id to the manager's choice when picked, and is highlighted when Mark receives
 * that same id.
 */
namespace Zuvan;

public sealed class UGUICharacterRaceSlot : CharacterChoiceSlot
{
    public void SetRace(int raceId) => Show(raceId, Race(raceId)?.name, Definitions.GetRaceIconByID(raceId));

    public void SelectRace() => Manager?.choice.SetCharacterRace(Id);

    public void RaceSelected(int raceId) => Mark(raceId);
}
