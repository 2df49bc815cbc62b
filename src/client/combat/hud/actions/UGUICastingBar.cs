namespace Zuvan;

/// <summary>The time left of the player's cast, crafting job or other task.</summary>
public sealed class UGUICastingBar : Component
{
    const int NoAbility = -1;
    const float NoCast = -1;

    /// <summary>The server is told where the player aims this long before the cast ends.</summary>
    const double AimLeadSeconds = 0.2;

    public Image icon = null!;

    /// <summary>Active only while an ability is cast, or a task has an icon.</summary>
    public SceneObject iconHolder = null!;

    public Label castName = null!, castTime = null!;

    /// <summary>Drains as the cast goes on.</summary>
    public Image? castFill;

    /// <summary>Fills as the cast goes on. The bar's own slider, unless it is set.</summary>
    public Slider? slider;

    float startTime, endTime = NoCast;
    int abilityId = NoAbility;
    bool send;

    /// <summary>For the task that runs, or that is about to start.</summary>
    Sprite? taskIcon;

    public static UGUICastingBar? Instance => Singleton<UGUICastingBar>.Instance;

    public void Show() => SetVisible(true);

    public void Hide()
    {
        SetVisible(false);
        abilityId = NoAbility;
    }

    /// <summary>Gives a task that is no ability a picture. It may come just before the task starts.</summary>
    public void ShowTaskIcon(Sprite? picture)
    {
        taskIcon = picture;
        if (abilityId <= 0)
            ShowIcon(picture);
    }

    protected override void OnStart()
    {
        if (!Singleton<UGUICastingBar>.Claim(this))
        {
            Owner.DestroyNow();
            return;
        }

        slider ??= Get<Slider>();
        Hide();
        this.Listen(ClientEvents.CastingStarted, OnCastStarted);
        this.Listen(ClientEvents.CastingCancelled, OnCastCancelled);
    }

    protected override void OnUpdate()
    {
        if (abilityId > 0 && !send && endTime - AimLeadSeconds < Clock.Now)
            SendAim();
        if (endTime <= Clock.Now)
        {
            End();
            return;
        }

        float left = endTime - Clock.Now, fraction = left / (endTime - startTime);
        slider?.Value = 1 - fraction;
        castFill?.FillAmount = fraction;
        castTime.Text = $"{left:0.0}s";
    }

    static bool IsAboutPlayer(string[] args) => args.Length < 2 || OID.fromString(args[1])?.ToLong() == ClientAPI.GetPlayerOid();

    void OnCastStarted(string[] args)
    {
        if (!IsAboutPlayer(args))
            return;
        float length = float.Parse(args[0]);
        abilityId = args.Length > 2 ? int.Parse(args[2]) : NoAbility;
        startTime = Clock.Now;
        endTime = Clock.Now + length;
        send = false;
        Show();

        ZuvanAbility? ability = abilityId > 0 ? Abilities.Instance?.GetAbility(abilityId) : null;
        ShowIcon(abilityId > 0 ? ability?.Icon : taskIcon);
        castName.Text = ability?.name;
    }

    void OnCastCancelled(string[] args)
    {
        if (IsAboutPlayer(args))
            End();
    }

    void ShowIcon(Sprite? picture)
    {
        iconHolder.Active = abilityId > 0 || picture is not null;
        icon.Enabled = picture is not null;
        icon.Sprite = picture;
    }

    void End()
    {
        Hide();
        if (endTime != NoCast)
            taskIcon = null;
        endTime = NoCast;
    }

    void SendAim()
    {
        send = true;
        if (AbilityCommand.ClickToMove is not null || !AbilityCommand.AimsByCrosshair)
            return;
        if (AbilityCommand.AimAhead(abilityId, missesFromCamera: true) is { } point)
            NetworkAPI.SendForPlayer("combat.ABILITY_VECTOR", ("aid", abilityId), ("v", point));
    }

    void SetVisible(bool visible)
    {
        CanvasGroup group = Owner.GetOrAdd<CanvasGroup>();
        group.SetVisible(visible);
        group.IgnoreParents = visible;
    }
}
