using System.Reflection;

namespace Zuvan;

public sealed class ZuvanKeySettings
{
    static readonly FieldInfo[] bindingFields =
    [
        .. typeof(ZuvanKeySettings).GetFields()
            .Where(member => member.FieldType == typeof(ZuvanKeyDefinition))
            .OrderBy(member => member.MetadataToken),
    ];

    public ZuvanKeyDefinition moveForward = new();
    public ZuvanKeyDefinition moveBackward = new();
    public ZuvanKeyDefinition turnLeft = new();
    public ZuvanKeyDefinition turnRight = new();
    public ZuvanKeyDefinition strafeLeft = new();
    public ZuvanKeyDefinition strafeRight = new();
    public ZuvanKeyDefinition autoRun = new();
    public ZuvanKeyDefinition walkRun = new();
    public ZuvanKeyDefinition attack = new();
    public ZuvanKeyDefinition showHideWeapon = new();
    public ZuvanKeyDefinition inventory = new();
    public ZuvanKeyDefinition character = new();
    public ZuvanKeyDefinition mail = new();
    public ZuvanKeyDefinition guild = new();
    public ZuvanKeyDefinition quest = new();
    public ZuvanKeyDefinition skills = new();
    public ZuvanKeyDefinition map = new();
    public ZuvanKeyDefinition arena = new();
    public ZuvanKeyDefinition social = new();
    public ZuvanKeyDefinition sprint = new();
    public ZuvanKeyDefinition loot = new();
    public ZuvanKeyDefinition dodge = new();
    public ZuvanKeyDefinition switchWeapon = new();
    public ZuvanKeyDefinition action = new();

    /// <summary>The actions that the definitions server declares.</summary>
    public List<ZuvanKeyDefinition> additionalActions = [];

    /// <summary>A double press of a movement key dodges, and the <see cref="dodge"/> key does not.</summary>
    public bool dodgeDoubleTap;

    /// <summary>The bindings that have a field of their own, by its name and in the order above.</summary>
    public IEnumerable<(string Name, ZuvanKeyDefinition Binding)> FixedBindings =>
        bindingFields.Select(member => (member.Name, (ZuvanKeyDefinition)member.GetValue(this)!));

    /// <summary>The fixed bindings, then the additional ones.</summary>
    public IEnumerable<(string Name, ZuvanKeyDefinition Binding)> AllBindings =>
        FixedBindings.Concat(additionalActions.Select(binding => (binding.name, binding)));

    public ZuvanKeyDefinition? AdditionalActions(string key) => additionalActions.Find(binding => binding.name == key);

    /// <summary>
    /// Completes stored bindings: the keys are the player's, but what may be changed and what is listed is for this version
    /// of the game to say.
    /// </summary>
    internal void MergeWith(ZuvanKeySettings defaults, IReadOnlySet<string> storedMembers)
    {
        foreach (FieldInfo member in bindingFields)
        {
            var standard = (ZuvanKeyDefinition)member.GetValue(defaults)!;
            if (storedMembers.Contains(member.Name))
                TakeRules((ZuvanKeyDefinition)member.GetValue(this)!, standard);
            else
                member.SetValue(this, standard);
        }

        if (!storedMembers.Contains(nameof(additionalActions)))
            additionalActions = defaults.additionalActions;
        foreach (ZuvanKeyDefinition stored in additionalActions)
        {
            if (defaults.AdditionalActions(stored.name) is { } standard)
                TakeRules(stored, standard);
        }
    }

    static void TakeRules(ZuvanKeyDefinition stored, ZuvanKeyDefinition standard)
    {
        stored.canChange = standard.canChange;
        stored.show = standard.show;
    }
}
