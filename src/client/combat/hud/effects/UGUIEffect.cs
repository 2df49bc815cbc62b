namespace Zuvan;

/// <summary>The icon of a buff, a debuff or a timed item, with the time that it has left.</summary>
public sealed class UGUIEffect : Component, IHoverHandler, IClickHandler
{
    const float EffectTick = 0.04f, ItemTick = 1;

    static readonly (int Seconds, string Suffix)[] units =
        [(31_536_000, "y"), (2_592_000, "mo"), (604_800, "w"), (86_400, "d"), (3_600, "h"), (60, "m")];

    public Label timeText = null!, stackText = null!;
    public Image imageEffect = null!;

    /// <summary>Drains with the time left.</summary>
    public Image cooldown = null!;

    public ZuvanEffect? effect;

    /// <summary>The effect's place in its list, which the server wants back when a buff is removed.</summary>
    public int effectPos;

    /// <summary>Whether the time left is written out.</summary>
    public bool textCount = true;

    public ZuvanInventoryItem? item;
    public bool isItem;

    [Transient]
    Routine? cor;

    public bool MouseEntered { get; private set; }

    public void SetEffect(ZuvanEffect effect, int pos, bool showText = true)
    {
        this.effect = effect;
        effectPos = pos;
        textCount = showText;
        isItem = false;
        Begin(effect.Icon, effect.stackSize);
        if (effect.passive)
            cooldown.FillAmount = 0;
        else
            Run(EffectTimer(effect));
    }

    /// <summary>Without an item the icon hides.</summary>
    public void SetItem(ZuvanInventoryItem? item)
    {
        if (item is null)
        {
            Owner.Active = false;
            return;
        }

        this.item = item;
        isItem = true;
        Begin(item.Icon, stacks: 1);
        Run(ItemTimer(item));
    }

    /// <summary>Asks the server to take a buff off the player. A debuff stays.</summary>
    public void RemoveEffect()
    {
        if (effect is { isBuff: true })
            Abilities.Instance?.RemoveBuff(effect, effectPos);
    }

    public void HideTooltip() => UGUITooltip.Instance?.Hide();

    public void OnPointerEnter(PointerEvent pointer)
    {
        MouseEntered = true;
        if (effect is null)
            HideTooltip();
    }

    public void OnPointerExit(PointerEvent pointer)
    {
        MouseEntered = false;
        HideTooltip();
    }

    public void OnClick(PointerEvent pointer)
    {
        if (!MouseEntered || UGUIInventory.Instance?.itemOption is not { } popup)
            return;
        if (isItem)
            popup.ShowItemOption(item, null, ItemOptionType.Preview);
        else if (effect is not null)
            popup.ShowItemOption(null, null, ItemOptionType.Affect, this);
    }

    protected override void OnDisable() => StopRoutines();

    static string InLargestUnit(double seconds)
    {
        foreach ((int size, string suffix) in units)
        {
            if (seconds >= size)
                return $"{(long)(seconds / size)}{suffix}";
        }

        return $"{(long)seconds}s";
    }

    void Begin(Sprite? picture, int stacks)
    {
        cor?.Stop();
        imageEffect.Sprite = picture;
        stackText.Text = stacks > 1 ? $"{stacks}" : "";
        timeText.Text = "";
    }

    void Run(IEnumerator<Wait> timer)
    {
        Owner.Active = true;
        if (Owner.ActiveInHierarchy)
            cor = StartRoutine(timer);
    }

    IEnumerator<Wait> EffectTimer(ZuvanEffect timed)
    {
        while (timed.expiration > Clock.Now)
        {
            ShowTime(timed.expiration - Clock.Now, timed.length);
            yield return Wait.Seconds(EffectTick);
        }

        ShowNoTime();
    }

    IEnumerator<Wait> ItemTimer(ZuvanInventoryItem timed)
    {
        while (timed.expireTime > 0)
        {
            // An item has no field for its whole lifetime; timed ones carry it as their gear score.
            ShowTime(timed.expireTime - Clock.Wall.ToUnixTimeSeconds(), timed.gear_score);
            yield return Wait.Seconds(ItemTick);
        }

        ShowNoTime();
    }

    void ShowTime(double left, double length)
    {
        timeText.Text = textCount ? InLargestUnit(left) : "";
        cooldown.FillAmount = (float)(left / length);
    }

    void ShowNoTime()
    {
        timeText.Text = "";
        cooldown.FillAmount = 1;
    }
}
