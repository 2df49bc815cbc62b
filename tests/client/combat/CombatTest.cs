/*
 * Builds the world that the combat tests share and gives them short ways to define abilities,
 * press keys and send cooldowns. The constructor creates the managers, steps once, announces
 * ClientReady and then enters the world; the test body runs after that.
 */
namespace Zuvan.Tests;

/// <summary>A player in an empty world, with the combat managers and no definitions yet.</summary>
public abstract class CombatTest : ClientTest
{
    protected CombatTest()
    {
        SceneObject scripts = SceneObject.Create("Managers")
            .With<ZuvanSettings>(settings => settings.defaultItemIcon = Sprite.FromSvg(1, 1, ""))
            .With<ZuvanPrefabManager>().With<Inventory>().With<Abilities>().With<Actions>().With<ZuvanCombat>()
            .With<ZuvanEventMessageHandler>().With<Skills>();
        SceneObject.Create("Camera").With<Camera>().Tag = "MainCamera";
        scripts.KeepAcrossScenes();
        Step();
        scripts.Send("ClientReady");
        EnterWorld();
        Step();
    }

    protected static Abilities Manager => Abilities.Required;

    protected static ZuvanPrefabManager Cache => ZuvanPrefabManager.Required;

    protected static ZuvanKeySettings Keys => ZuvanSettings.Required.GetKeySettings();

    protected static Props Complete => new() { ["num"] = 0, ["all"] = true };

    /// <summary>
    /// Built anew from everything sent so far at each reading, so a count covers the whole test and
    /// a list kept earlier does not grow.
    /// </summary>
    protected List<string> Commands => Sent<CommandMessage>().ConvertAll(message => $"{message.ObjectId} {message.Command}");

    protected static ZuvanAbility Define(AbilityPrefabData definition)
    {
        Cache.SaveAbility(definition);
        return Manager.GetAbility(definition.id)!;
    }

    /// <summary>
    /// The length is fixed at a minute; CdStart carries the time left, and that decides when the
    /// cooldown ends.
    /// </summary>
    protected static void StartCooldown(string name, long millisecondsLeft) =>
        Receive(Extension("cooldown", new() { ["CdType"] = name, ["CdLength"] = 60_000L, ["CdStart"] = millisecondsLeft }));

    protected void Tap(Key key) => new PlayerDriver(() => Host).Press(key);

    protected IDisposable Holding(Key key) => new PlayerDriver(() => Host).Holding(key);

    protected static void StartTyping() => UiEvents.Select(SceneObject.Create("Chat"));
}
