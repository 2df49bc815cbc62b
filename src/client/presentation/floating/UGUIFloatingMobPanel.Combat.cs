namespace Zuvan;

/// <summary>The colours of the hits of one type of damage.</summary>
[Shared]
public sealed record DamageType(string type, Color damageColor, Color criticDamageColor);

// The combat text: how each kind looks, and how it moves.
public sealed partial class UGUIFloatingMobPanel
{
    const float HitSize = 80, CriticalHitSize = 85, MessageSize = 50;
    const float CriticalScale = 1.5f;

    /// <summary>Of the height of a line. The rest is space, which others may use.</summary>
    const float InkShare = 0.8f;

    /// <summary>A text that would have to go down by more lines than this to be clear of others stays with its object.</summary>
    const float MostLinesDown = 4;

    // What happens to the player starts to one side; what happens to others is scattered.
    const float OwnSideways = 225;
    const int Scatter = 70;

    public Label combatText = null!;

    public FontWeight CombatTextFont, MessageFont, XPFont, CombatHealFont, CombatHealCritFont;
    public FontWeight SelfDamageFont, SelfDamageCritFont, EnemyDamageCritFont;

    public Color myMessageColour = Amber, targetMessageColour = Amber, XPTextColor = Color.White;
    public Color HealColor, CriticalHealColor, DamageColor, SelfDamageColor, CriticalDamageColor;
    public List<DamageType> damageTypeColor = [];

    /// <summary>Scale a frame.</summary>
    public float CriticalSizeUpRate, CriticalSizeDownRate;

    public float NormalDamageDisplayTime, CriticalDmgDisplayTime;
    public float initialScaleFactor = 3;

    /// <summary>Above 1, the text stays opaque for a while before it fades.</summary>
    public float initialAlphaFactor = 3;

    // All a second.
    public float combatTextSpeed = 50, combatColorSpeed = 1, combatTextScaleDownSpeed = 3;

    Vector2 startPosition;
    Vector3 startScale = Vector3.One;
    float currentScale = 1, currentAlpha = 1, currentOffset;

    /// <summary>How far it has gone down to be clear of others.</summary>
    float sunk;

    bool IsCritical, MaxCritSizedReached;

    public void ShowCombatText(string message, string eventType, string damageType)
    {
        if (eventType is "CombatBuffGained" or "CombatDebuffGained" or "CombatDebuffLost" or "CombatBuffLost"
            or "CombatAbilityLearned")
            return;

        ResetCombatText();
        IsCritical = eventType is "CombatDamageCritical" or "CombatHealCritical";
        stopDisplay = Clock.Now + (IsCritical ? CriticalDmgDisplayTime : NormalDamageDisplayTime);

        bool own = mobNode is ZuvanPlayer && mobNode.Oid == ClientAPI.GetPlayerOid();
        Look look = LookOf(eventType, own, message, getDamageTypeColor(damageType)) ?? OtherMessage(eventType, own);
        startPosition = look.Sideways is { } x
            ? startPosition with { X = x }
            : new(Dice.Range(-Scatter, Scatter), Dice.Range(-Scatter, Scatter));
        combatText.Text = look.Prefix + message;
        combatText.Color = look.Color;
        combatText.Weight = look.Font;
        combatText.FontSize = look.Size;
        PoseCombatText();
    }

    /// <summary>Of several rows for one type, the last holds.</summary>
    public DamageType getDamageTypeColor(string damageType) =>
        damageTypeColor.FindLast(row => row.type == damageType) ?? new("", DamageColor, CriticalDamageColor);

    public void UpdateCombatText(bool reset)
    {
        if (reset || Clock.Now > stopDisplay)
        {
            FloatingPanelController.OrNone?.Release(ThisPanelID);
            ClearTexts();
            return;
        }

        currentAlpha = MathF.Max(currentAlpha - combatColorSpeed * Clock.Delta, 0);
        if (IsCritical)
        {
            Pulse();
        }
        else
        {
            currentOffset += combatTextSpeed * Clock.Delta;
            currentScale = MathF.Max(currentScale - combatTextScaleDownSpeed * Clock.Delta, 1);
        }

        PoseCombatText();
    }

    public void ResetCombatText()
    {
        currentOffset = sunk = 0;
        currentAlpha = initialAlphaFactor;
        currentScale = initialScaleFactor;
        combatText.Text = "";
        PoseCombatText();
        startPosition.X = 0;
        IsCritical = false;
        MaxCritSizedReached = false;
    }

    /// <summary>Goes down below the texts that have its room already, and takes what is free there.</summary>
    internal void GiveWay(List<Rect> taken)
    {
        if (combatText.Text == "")
            return;
        float scale = combatText.Owner.Parent!.Scale.Y;
        Vector2 size = combatText.TextBounds.Size * startScale.XY * new Vector2(1, InkShare) * scale;
        Vector2 corner = combatText.Owner.Position.XY - size / 2;
        Rect room = Rect.FromCorners(corner, corner + size), free = room;
        for (int i = 0; i < taken.Count; i++)
        {
            if (!taken[i].Overlaps(free))
                continue;
            free = free with { Y = taken[i].Y - size.Y - 1 };
            i = -1;
        }

        if (free != room && room.Y - free.Y < MostLinesDown * size.Y)
        {
            sunk += (room.Y - free.Y) / scale;
            room = free;
            PoseCombatText();
        }

        taken.Add(room);
    }

    protected override void OnCreate()
    {
        startPosition = combatText.Rect.Offset;
        startScale = combatText.Owner.LocalScale;
        currentScale = initialScaleFactor;
        currentAlpha = initialAlphaFactor;
        ClearTexts();
    }

    Look? LookOf(string eventType, bool own, string message, DamageType colors) => (eventType, own) switch
    {
        ("CombatDamage", true) => new("- ", SelfDamageColor, SelfDamageFont, HitSize, OwnSideways),
        ("CombatDamage", false) => new("", colors.damageColor, CombatTextFont, HitSize),
        ("CombatDamageCritical", true) =>
            new(message == "0" ? "" : "- ", SelfDamageColor, SelfDamageCritFont, CriticalHitSize, OwnSideways),
        ("CombatDamageCritical", false) => new("", colors.criticDamageColor, EnemyDamageCritFont, CriticalHitSize),
        ("CombatHeal", true) => new("+ ", HealColor, SelfDamageFont, MessageSize, -OwnSideways),
        ("CombatHeal", false) => new("", HealColor, CombatHealFont, MessageSize),
        ("CombatHealCritical", true) => new("+ ", CriticalHealColor, CombatHealCritFont, MessageSize, -OwnSideways),
        ("CombatHealCritical", false) => new("", CriticalHealColor, CombatHealCritFont, MessageSize),
        ("CombatExpGained", _) => new("Exp: ", XPTextColor, XPFont, MessageSize, 0),
        _ => null,
    };

    Look OtherMessage(string eventType, bool own)
    {
        Log.Info(eventType);
        return new("", own ? myMessageColour : targetMessageColour, MessageFont, MessageSize, 0);
    }

    /// <summary>A critical text swells past its size, if it began below it, and shrinks back.</summary>
    void Pulse()
    {
        if (currentScale * startScale.X > CriticalScale)
        {
            MaxCritSizedReached = true;
            currentScale = currentScale - CriticalSizeDownRate / startScale.X;
        }
        else if (!MaxCritSizedReached)
        {
            currentScale += CriticalSizeUpRate / startScale.X;
        }
    }

    void PoseCombatText()
    {
        combatText.Rect.Offset = startPosition + new Vector2(0, currentOffset - sunk);
        combatText.Owner.LocalScale = startScale * currentScale;
        combatText.Color = combatText.Color.WithAlpha(Maths.Clamp01(currentAlpha));
    }

    /// <param name="Sideways">With none, the text starts at a random place.</param>
    readonly record struct Look(string Prefix, Color Color, FontWeight Font, float Size, float? Sideways = null);
}
