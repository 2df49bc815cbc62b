/*
 * Overwrites the number fields of the video, audio and general settings with extreme values,
 * restarts, and checks that the world can still be entered and the camera stays near the player.
 */
using System.Reflection;

namespace Vorlesk.Journeys;

public sealed class OddSettingsJourney : GameJourney
{
    [Theory]
    [InlineData(int.MinValue, float.MaxValue)]
    [InlineData(-2, float.NaN)]
    public void AFileWithNumbersThatNoOptionsWindowWroteCostsNeitherThePictureNorTheCamera(int number, float fraction)
    {
        Launch();
        ZuvanAllSettings all = ZuvanSettings.Required.settings;
        foreach (object record in (object[])[all.videoSettings, all.audioSettings, all.generalSettings])
        {
            foreach (FieldInfo field in record.GetType().GetFields())
            {
                if (field.FieldType == typeof(int))
                    field.SetValue(record, number);
                else if (field.FieldType == typeof(float))
                    field.SetValue(record, fraction);
            }
        }

        // The loop changes only int and float fields, so this switch is set by hand.
        all.videoSettings.customSettings = true;
        Restart();
        EnterWorld();
        Player.Drag(new Vector2(600, 300), new Vector2(700, 320), Key.Mouse1);
        Player.Scroll(new Vector2(600, 300), 2);
        StepSeconds(1);
        // NaN sorts below 0 here, so a camera without a valid position fails as well.
        Assert.InRange(Vector3.Distance(Camera.Main!.Owner.Position, World.Player!.Position), 0, 50);
    }
}
