namespace Zuvan;

/// <summary>On an item's model: makes it glow with its enchantment level and with the gems in its sockets.</summary>
public sealed class ZuvanItemVFX : Component
{
    const float Delay = 0.1f;

    // Entry n - 1 belongs to level n: an object to show, else a template to copy, and an object to hide.
    public List<SceneObject?> enchantsObject = [], enchantsPrefab = [], enchantsDisableObject = [];

    /// <summary>Hidden at any level.</summary>
    public SceneObject? disableObject;

    public List<ItemSocketEffect> socketEffects = [];

    /// <summary>As in "12;E3;S0|0|61": the item, its level, and a socket whose third field is the gem.</summary>
    public string? val = "";

    // What the last run did. A part of the character's own model outlives the item that it showed.
    readonly List<SceneObject> switched = [], copies = [];

    public void DisplayVFX(string slot, ZuvanNode? node, string? val)
    {
        this.val = val;
        if (Owner.ActiveInHierarchy)
            StartRoutine(display(slot, node));
    }

    /// <summary>The wait lets the slot's value property arrive, which wins over the value handed in.</summary>
    IEnumerator<Wait> display(string slot, ZuvanNode? node)
    {
        yield return Wait.Seconds(Delay);

        Undo();
        string property = slot + ZuvanMobAppearance.ValueSuffix;
        string? text = node?.PropertyExists(property) == true ? node.GetProperty(property) as string : val;
        foreach (string entry in (text ?? "").Split(';').Skip(1))
        {
            if (entry is ['E', .. var number] && int.TryParse(number, out int level) && level >= 1)
                ShowEnchantment(level - 1);
            else if (entry is ['S', .. var fields] && fields.Split('|') is [_, _, var item, ..]
                && int.TryParse(item, out int gem))
                ShowGem(gem);
        }
    }

    void ShowEnchantment(int index)
    {
        if (index < enchantsObject.Count && (enchantsObject[index] is not null || index < enchantsPrefab.Count))
        {
            Show(enchantsObject[index], enchantsPrefab.ElementAtOrDefault(index));
            Switch(enchantsDisableObject.ElementAtOrDefault(index), on: false);
        }

        Switch(disableObject, on: false);
    }

    void ShowGem(int gem)
    {
        foreach (ItemSocketEffect effect in socketEffects.Where(effect => effect.items.Contains(gem)))
        {
            if ((effect.effectObject ?? effect.effectPrefab) is null)
                continue;
            Show(effect.effectObject, effect.effectPrefab);
            Switch(effect.disableObject, on: false);
        }
    }

    void Show(SceneObject? own, SceneObject? template)
    {
        if (own is not null)
            Switch(own, on: true);
        else if (template is not null)
            copies.Add(template.CloneInert().At(Vector3.Zero).Spawn(Owner));
    }

    void Switch(SceneObject? target, bool on)
    {
        if (target is null || target.Active == on)
            return;
        target.Active = on;
        switched.Add(target);
    }

    void Undo()
    {
        switched.ForEach(target => target.Active = !target.Active);
        switched.Clear();
        copies.ForEach(copy => copy.Destroy());
        copies.Clear();
    }
}

/// <summary>What shows while any of some gems sits in a socket: an object of the model, else a copy of a template.</summary>
public sealed class ItemSocketEffect
{
    public List<int> items = [];
    public SceneObject? effectObject, effectPrefab, disableObject;
}
