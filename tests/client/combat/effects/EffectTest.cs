/*
 * Sets up two people and the means to run a coordinated effect between them. Play stores a
 * template as a resource, has CoordinatedEffectSystem run it with the given properties, and
 * returns the component on the live copy. Cancel ends it through the same EffectId, so it needs no
 * name. Marker and Shown go together: one makes a template, the other finds its copies.
 */
using Vorlesk.Content;

namespace Zuvan.Tests;

/// <summary>The player at the origin, and another person six metres to the right.</summary>
public abstract class EffectTest : ClientTest
{
    protected const long OtherOid = 8, NobodyOid = 9, EffectId = 42;

    /// <summary>
    /// Gives each template a resource path of its own; the first is named Effect 1.
    /// </summary>
    int templates;

    protected EffectTest()
    {
        GameLayers.Define();
        Resources.Add("Person", () => new PersonLook(Physique.Male, Outfit.Tunic).Figure("Person")
            .With<ZuvanMobAppearance>(HumanSockets.Fit).Enliven(Breed.Person).With<Messages>());
        SceneObject.Create("Floor").Add<BoxCollider>(floor =>
        {
            floor.Center = Vector3.Down / 2;
            floor.Size = new(100, 1, 100);
        });
        EnterWorld("Person");
        Other = SpawnMob(OtherOid, new(6, 0, 0), "Person").GameObject!;
        Step(3);
    }

    protected static SceneObject Body => Player.GameObject!;

    protected SceneObject Other { get; }

    /// <summary>
    /// The template's own name lacks the (Clone) ending, so Shown counts copies alone.
    /// </summary>
    protected static SceneObject Marker(string name) => new SceneObject(name).AsTemplate();

    /// <summary>The live copies of a <see cref="Marker"/>.</summary>
    protected static List<SceneObject> Shown(string name) =>
        [.. Scenes.Roots.SelectMany(root => root.Tree()).Where(shown => shown.Name == $"{name}(Clone)")];

    protected static Props Between(long source = PlayerOid, long target = OtherOid) =>
        new() { ["sourceOID"] = OID.fromLong(source), ["targetOID"] = OID.fromLong(target) };

    protected static Props With(string key, object value) => new(Between()) { [key] = value };

    protected static void Cancel() =>
        CoordinatedEffectSystem.ExecuteCoordinatedEffect("", new() { ["ceId"] = EffectId, ["cancel"] = true });

    /// <summary>Invokes a template with this one effect, and gives the live one.</summary>
    protected T Play<T>(Action<T> setUp, Props? props = null)
        where T : CoordinatedEffect, new()
    {
        string name = $"Effect {++templates}";
        Resources.Add($"Content/CoordinatedEffects/{name}", () => new SceneObject(name).With(setUp));
        CoordinatedEffectSystem.ExecuteCoordinatedEffect(name, new(props ?? Between()) { ["ceId"] = EffectId });
        // Takes the copy without a step in between, so the system must create it during the call;
        // if there is none, the index throws.
        return Shown(name)[0].Require<T>();
    }

    /// <summary>
    /// Writes down calls in the order they come. The names and parameter types are what the effects
    /// address, and the two SkillMove overloads keep a speed apart from a text order.
    /// </summary>
    protected sealed class Messages : Component
    {
        public readonly List<string> heard = [];

        public void NoMove(float seconds) => heard.Add($"NoMove {seconds}");
        public void SkillMove(float speed) => heard.Add($"SkillMove {speed}");
        public void SkillMove(string order) => heard.Add($"SkillMove {order}");
        public void DodgeMove(string order) => heard.Add($"DodgeMove {order}");
        public void StartJump() => heard.Add("StartJump");
        public void ShowTrail() => heard.Add("ShowTrail");
        public void HideTrail() => heard.Add("HideTrail");
        public void Shake(Vector3 power) => heard.Add($"Shake {power.Y}");
    }
}
