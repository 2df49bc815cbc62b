/*
 * Steps a head through its hair models by name and checks which child object it then carries.
 */
namespace Zuvan.Tests;

public sealed class CustomisedHairTests : GameTest
{
    [Fact]
    public void StepsRoundItsModelsAndShowsNoneForAnUnknownName()
    {
        SceneObject head = SceneObject.Create("Head");
        var hair = head.Add<CustomisedHair>(added =>
        {
            added.parentJoint = head;
            added.hairDirectory = "Hair";
        });
        foreach (string name in (string[])["Bob", "Braid", "Mane"])
        {
            Resources.Add($"Hair/{name}", () => new SceneObject(name));
            hair.hairModels.Add(new(name));
        }

        // The first step gives Braid, so counting starts from Bob although no hair is shown yet,
        // and after Mane it wraps round.
        foreach (string next in (string[])["Braid", "Mane", "Bob", "Braid"])
        {
            hair.SwitchHairForward();
            Step();
            Assert.Equal(next, Assert.Single(head.Children).Name);
        }

        // An unknown name also removes the Braid shown before.
        hair.UpdateHairModel("Tonsure");
        Step();
        Assert.Empty(head.Children);
        Assert.Null(hair.ActiveHair);
    }
}
