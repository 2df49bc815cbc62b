namespace Zuvan;

/// <summary>What the player can use from a slot, an action bar or the cursor: an item or an ability.</summary>
[Shared]
public abstract class Activatable
{
    const float NoCooldown = -1;
    const float TooltipWidth = 150, TooltipMargin = 5, TooltipLine = 20;

    public string name = "";
    public float cooldownDuration;
    public float cooldownStart;
    public string tooltip = "";

    /// <summary>Its own picture, or the default one until that has arrived.</summary>
    public abstract Sprite? Icon { get; }

    /// <summary>The pointer rests on the object's icon. Items and abilities show nothing: a click brings their details.</summary>
    public virtual void ShowTooltip(SceneObject target)
    {
    }

    protected static long TargetOrPlayer => ClientAPI.GetTargetOid() is > 0 and var target ? target : ClientAPI.GetPlayerOid();

    public abstract bool Activate();

    /// <summary>Draws for this frame only, with the bottom left corner at the point.</summary>
    public abstract void DrawTooltip(float x, float y);

    public virtual Cooldown? GetLongestActiveCooldown() => null;

    public void StartCooldown(float duration)
    {
        cooldownDuration = duration;
        cooldownStart = Clock.Now;
    }

    public bool IsOnCooldown() => cooldownStart != NoCooldown;

    public float CooldownTimeLeft() => IsOnCooldown() ? Math.Max(cooldownStart + cooldownDuration - Clock.Now, 0) : 0;

    protected void DrawTooltipBox(float x, float y, string subtitle, IEnumerable<string> details)
    {
        string[] lines = [name, subtitle, .. details];
        float height = lines.Length * TooltipLine + 2 * TooltipMargin, top = y - height;
        Overlay.Box(new(x, top, TooltipWidth, height));
        var line = new Rect(x + TooltipMargin, top + TooltipMargin, TooltipWidth - 2 * TooltipMargin, TooltipLine);
        for (int i = 0; i < lines.Length; i++)
            Overlay.Label(line with { Y = line.Y + i * TooltipLine }, lines[i]);
    }
}
