/*
 * Plays the whole game and fails on authored mistakes: unset references, buttons that do nothing,
 * names for which no resource exists. The first test stops at the launch scene, after sign-in and
 * in each world scene, and at every stop walks the graph of live objects. Its local collections
 * gather faults across all stops and are judged only at the end, so that one run reports
 * everything. The second test collects resource names from compiled literals, from constants and
 * from the objects of the sample world, turns them into keys and subtracts the keys that exist.
 */
using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;
using System.Text.RegularExpressions;

namespace Vorlesk.Journeys;

/// <summary>Finds the slips of authoring that would otherwise wait for a player to come across them.</summary>
public sealed partial class ShippedContentJourney : GameJourney
{
    /// <summary>
    /// KeyOf cuts the first off a name, whereas the second is put in front of the constants of
    /// Visuals, which hold only the end of their key.
    /// </summary>
    const string ShippedRoot = "Assets/Resources/", EffectFolder = "Content/CoordinatedEffects/";

    // Left out by their layouts, and filled in once the game runs.
    static readonly string[] setAtRunTime =
    [
        "CameraTargeting.crosshair", "ContextManager.contextCanvas", "UGUICastingBar.slider", "UGUIStatText.text",
        "UGUIWorldTimeDisplay.timeText", "UGUIWorldTimeWAPIDisplay.timeText", "UGUIZuvanActivatable.icoImage",
        "UGUIBagSlot.bagPanel",
    ];

    [Fact]
    public void EverySceneAndTemplateHasItsReferencesSetAndItsButtonsBound()
    {
        // A set, because the same fault may turn up under several roots; sorted, so that the
        // report reads the same on each run.
        SortedSet<string> faults = [];
        HashSet<SceneObject> inspected = [];
        List<string> visited = [];
        // Maps "Type.field" to whether each value seen so far was a piece of interface.
        Dictionary<string, bool> alwaysSet = [];

        TheCharacter();
        Launch();
        Inspect();
        SignIn();
        Inspect();
        EnterWorld();
        Resources.LoadAll<object>("");
        foreach (WorldScene scene in WorldScene.All)
        {
            // The hero already stands in one of these scenes after entering, and that one is
            // inspected without a journey.
            if (Hero.Scene != scene)
                Hero.Travel(scene);
            AwaitScene(scene.Name);
            AwaitAnswer();
            Inspect();
        }

        // What is still true here was set wherever it was met. Such a field should not be
        // nullable, because MissingReferences then watches over it, unless it is listed above.
        faults.UnionWith(alwaysSet.Where(field => field.Value && !setAtRunTime.Contains(field.Key))
            .Select(field => $"{field.Key} is nullable, so nothing checks it, though no layout leaves it out."));
        // Both sides are sorted but keep duplicates, so a scene that was left out fails, and so
        // does one that was inspected twice.
        Assert.Equal(Scenes.Names.Order(), visited.Order());
        Assert.True(faults.Count == 0, string.Join('\n', faults));

        // Templates of rows and effects are in no scene and under no key: only the components that clone them hold them.
        void Inspect()
        {
            visited.Add(Scenes.ActiveName);
            // Without the filter the graph would run on into the servers' own objects and into
            // engine objects that are already destroyed.
            var game = new ObjectGraph(Game.Current, leavesOut: held => held is StandInServers or EngineObject { Alive: false });
            IEnumerable<SceneObject> roots = game.Objects.OfType<SceneObject>().Where(each => each.Parent is null);
            // The overlay binds each button that it makes from its skin.
            SceneObject[] skinned = [.. game.Objects.OfType<OverlaySkin>().Select(skin => skin.Button)];
            // Add answers false for a root that it knows, so what lives on from scene to scene is
            // inspected once.
            foreach (SceneObject root in roots.Where(inspected.Add))
            {
                faults.UnionWith(Authoring.MissingReferences(root));
                // An unknown field starts as true, and one value that is no interface object makes
                // it false for good: set, null, set gives true, false, false.
                foreach ((string field, object? value) in OptionalReferences(root))
                    alwaysSet[field] = alwaysSet.GetValueOrDefault(field, true) && IsInterface(value);
                // Inactive children count too, since a closed window has buttons as well.
                faults.UnionWith(root.GetAllInChildren<Button>(includeInactive: true)
                    .Where(button => !IsBound(button) && !skinned.Contains(root))
                    .Select(button => $"{PathOf(button.Owner)} does nothing."));
            }
        }
    }

    [Fact]
    public void EveryResourceThatTheCodeOrTheStandInNamesExists()
    {
        Populate();
        EnterWorld();
        SampleWorld world = StandIn.World;
        // Leaving out Game keeps the search among what the sample world holds.
        var standIn = new ObjectGraph(world, leavesOut: held => held is Game);
        string[] literals = [.. LiteralsOf(typeof(ZuvanClient).Assembly), .. LiteralsOf(typeof(SampleWorld).Assembly)];

        // Literals count only if they look like a whole path. Names that the code puts together
        // from parts are rebuilt here in the same way, as with "Equipment/" and an item's display.
        string[] named =
        [
            .. literals.Where(text => WholePath().IsMatch(text)),
            .. standIn.Objects.OfType<string>().Where(text => text.StartsWith(ShippedRoot)),
            .. world.Objects.Select(shown => shown.Model),
            .. standIn.Objects.OfType<ItemRow>().Where(item => item.Display != "").Select(item => $"Equipment/{item.Display}"),
            .. ConstantsOf(typeof(Visuals)).Select(effect => EffectFolder + effect.GetRawConstantValue()),
            .. typeof(ZuvanClient).Assembly.GetTypes().SelectMany(ConstantsOf)
                .Where(constant => KeyConstant().IsMatch(constant.Name))
                .Select(constant => (string)constant.GetRawConstantValue()!),
        ];

        // Except works on sets, so a name that is used ten times is reported once.
        string[] missing = [.. named.Select(KeyOf).Except(Resources.Keys, StringComparer.OrdinalIgnoreCase)];
        Assert.True(missing.Length == 0, $"There is no resource for:\n{string.Join('\n', missing)}");
    }

    /// <summary>
    /// Yields the public reference fields that are declared nullable, with their present value.
    /// They are named after the declaring type, so a field that several components inherit shares
    /// one entry.
    /// </summary>
    static IEnumerable<(string Field, object? Value)> OptionalReferences(SceneObject root) =>
        from component in root.GetAllInChildren<Component>(includeInactive: true)
        from field in component.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public)
        where field.DeclaringType!.Assembly != typeof(Component).Assembly && !field.IsDefined(typeof(TransientAttribute))
        where component is not UGUIToolBarMenu // Its entries are there only in a scene that binds them.
        where !field.FieldType.IsValueType && new NullabilityInfoContext().Create(field).WriteState == NullabilityState.Nullable
        select ($"{field.DeclaringType!.Name}.{field.Name}", field.GetValue(component));

    /// <summary>
    /// True for a sprite, and for a component or scene object that has a rectangle; null falls
    /// through to false.
    /// </summary>
    static bool IsInterface(object? value) =>
        value is Sprite || ((value as Component)?.Owner ?? value as SceneObject)?.RectOrNone is not null;

    /// <summary>
    /// Clicks can be handled by the button's own listeners, by a neighbouring component that takes
    /// clicks or presses, or by the list that will clone the row.
    /// </summary>
    static bool IsBound(Button button) => button.Clicked.Count > 0
        || button.Owner.GetAll<Component>().Exists(other => other != button && other is (IClickHandler or IPressHandler))
        || IsLeftToItsList(button);

    // A list binds the buttons of each row that it clones, to that row's entry.
    static bool IsLeftToItsList(Button button) =>
        RootOf(button.Owner) is var row && !Scenes.Roots.Contains(row) && row.GetAll<Component>().Exists(entry =>
            entry.GetType().GetFields().Any(field => field.GetValue(entry) == button));

    static SceneObject RootOf(SceneObject element) => element.Parent is { } parent ? RootOf(parent) : element;

    static string PathOf(SceneObject element) => element.Parent is { } parent ? $"{PathOf(parent)}/{element.Name}" : element.Name;

    /// <summary>
    /// "Assets/Resources/Creatures/Wolf.prefab" becomes "Creatures/Wolf"; a name without that root
    /// is taken to be a key already.
    /// </summary>
    static string KeyOf(string name) =>
        name.StartsWith(ShippedRoot) ? Path.ChangeExtension(name[ShippedRoot.Length..], null) : name;

    /// <summary>
    /// IsLiteral lets only const fields through, because GetRawConstantValue has no answer for a
    /// static readonly one.
    /// </summary>
    static IEnumerable<FieldInfo> ConstantsOf(Type type) => type
        .GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)
        .Where(field => field.IsLiteral && field.FieldType == typeof(string));

    /// <summary>
    /// Reads the strings that method bodies load, straight from the assembly's metadata. A constant
    /// that no method loads is not among them, which is why ConstantsOf is needed as well.
    /// </summary>
    static List<string> LiteralsOf(Assembly assembly)
    {
        using var file = new PEReader(File.OpenRead(assembly.Location));
        MetadataReader metadata = file.GetMetadataReader();
        List<string> literals = [];
        // The heap begins with an empty entry at offset 0, so the walk starts at 1 and ends at the
        // nil handle.
        for (UserStringHandle next = MetadataTokens.UserStringHandle(1); !next.IsNil; next = metadata.GetNextHandle(next))
            literals.Add(metadata.GetUserString(next));
        return literals;
    }

    /// <summary>Such as "Creatures/Wolf". One that ends in a slash is a folder, to which the code adds a name.</summary>
    [GeneratedRegex(@"^[A-Z]\w+(/\w+)+(\.prefab|\.png)?$")]
    private static partial Regex WholePath();

    /// <summary>
    /// Only the end of the name counts: "HatResourceKey" would match, "ResourceKeys" would not.
    /// </summary>
    [GeneratedRegex("(Resource|ResourceKey|MaterialKey|FallbackModel|FallbackTemplate)$")]
    private static partial Regex KeyConstant();
}
