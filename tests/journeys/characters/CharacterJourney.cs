namespace Vorlesk.Journeys;

/// <summary>A journey through the character scene.</summary>
public abstract class CharacterJourney : GameJourney
{
    protected static CharacterSelectionCreationManager Screens => CharacterSelectionCreationManager.Instance!;

    protected static SceneObject Figure => Screens.preview.Character!;

    /// <summary>What a figure shows of its head, and the colours that it shows it in.</summary>
    protected static string[] HeadOf(SceneObject figure) =>
    [
        .. Studio.Visible(figure).Where(mesh => mesh.Split(' ')[0] is "Head" or "Hair" or "Beard" or "Ears" or "Tusks"),
        $"{Studio.Worn(figure, "Head", ColorRegion.Skin)}",
        $"{Studio.Worn(figure, "Head", ColorRegion.BodyArt)}",
        $"{Studio.Worn(figure, "Hair", ColorRegion.Hair)}",
    ];

    protected void OpenCreation()
    {
        SignIn();
        Player.WaitFor("Warrior");
    }

    /// <summary>Opens a tab of the appearance panel, and lets the camera come to rest.</summary>
    protected void OpenTab(string name)
    {
        Player.Click($"Tab bar > {name}");
        StepSeconds(0.6f);
    }
}
