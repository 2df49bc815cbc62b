namespace Vorlesk.Journeys;

/// <summary>The README's picture and the guide's first. <c>.ci/pictures</c> puts them there.</summary>
public sealed class GuidePictures : VillageJourney
{
    [PictureFact]
    public void ANewcomerLooksOverTheSquareAndTalksToOldEmrys()
    {
        PlayAs(Warrior);
        TheCharacter().Properties["TorsoModel"] = "Char_Torso_Male_Plate";
        TheCharacter().Position = Valley.On(new(0, -9));
        EnterVillage();
        StepSeconds(8);
        Screenshot("square");

        TalkTo("Old Emrys", "A Word with Wat (Available)");
        Screenshot("offer");
    }
}
