namespace Vorlesk.Content;

/// <summary>Where the player chooses or creates a character.</summary>
public static class CharacterScene
{
    public const string Name = "CharacterSelection";

    public static IEnumerable<SceneObject> Build()
    {
        yield return Hollow.Build();
        yield return SceneParts.MainCamera(from: new(0, 1.6f, -8), towards: new(0, 1.2f, 2));
        yield return Kit.ScreenCanvas("Canvas", [.. Windows()]);
    }

    static IEnumerable<SceneObject> Windows() => [];
}
