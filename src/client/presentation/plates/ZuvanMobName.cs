/*
 * Builds a chain of three child objects, binds to the object's node, and keeps the texts' words,
 * place, size and visibility up to date. Watched properties and a change of language lead to
 * Refresh, which gets its words from PlateText. Two routines run beside that: UpdateTimer shows,
 * hides and sizes the texts by the camera's distance, and UpdateIcon renews marks and words each
 * second. OnUpdate makes up for a node that comes late or a holder that is gone.
 */
using Dornwix;

namespace Zuvan;

/// <summary>The name plate over an object, the role mark above that, and the object's dot on the minimap.</summary>
public sealed partial class ZuvanMobName : Component
{
    const float DistanceInterval = 0.01f;
    const float SmallestMark = 30, LargestMark = 40;

    // In its own ems, so that the mark clears two lines of the plate at any distance.
    const float MarkLift = 1.7f;

    static readonly string[] shownProperties =
    [
        "reaction", "aggressive", "questavailable", "questinprogress", "questconcludable", "dialogue_available", "itemstosell",
        "nameDisplay", "guildName", "mount", "bankteller",
    ];

    /// <summary>
    /// Changes to these also update the Discord presence if the plate is the player's own.
    /// </summary>
    static readonly string[] presenceProperties = ["title", "subTitle", "level", "adminLevel", "empire"];

    public float height = 2;

    /// <summary>Shown in place of a name that is missing or withheld.</summary>
    public string textfield = "";

    public float renderDistance = 50;
    public float minFontSize = 1;
    public float maxFontSize = 5;
    public bool nameOnSelf;

    /// <summary>The player's own plate shows a title that they bear, also without <see cref="nameOnSelf"/>.</summary>
    public bool titleOnSelf;

    public Vector3 mountedPosition = new(0, -0.75f, 0);
    public Vector3 unmountedPosition;

    /// <summary>The names of plain mobs and of resource nodes are translated.</summary>
    public bool isMob, isNode;

    [Transient]
    SceneObject? mob;

    [Transient]
    ZuvanNode? node;

    /// <summary>
    /// Holds OnEnable back until the plate is built; OnStart starts the first routines itself, so
    /// they do not run twice.
    /// </summary>
    [Transient]
    bool started;

    string mName = "";
    string mount = "";
    bool death;
    bool showTitle;

    [field: Transient]
    public WorldText? mobName { get; private set; }

    [field: Transient]
    public WorldText? mobQuest { get; private set; }

    bool IsOwn => node?.IsPlayer() == true;

    public void UpdateNameDisplay(bool showName)
    {
        if (ClientAPI.InCharacterScene)
            return;
        // Read first, as HolderPosition depends on it.
        mount = node?.GetProperty("mount", "") ?? "";
        mob.OrNone?.LocalPosition = HolderPosition();
        if (PlateText(showName) is { } text)
            mobName.OrNone?.Text = text;
    }

    protected override void OnStart()
    {
        Build();
        Bind();
        this.Listen(ClientEvents.UpdateLanguage, Refresh);
        Refresh();
        started = true;
        StartRoutines();
    }

    // Routines end when an object is switched off, as a spirit's is until it lives again.
    protected override void OnEnable()
    {
        if (started)
            StartRoutines();
    }

    protected override void OnDisable() => StopRoutines();

    /// <summary>
    /// After a late binding or a rebuild the words come with the next Refresh, which UpdateIcon
    /// brings within about a second.
    /// </summary>
    protected override void OnUpdate()
    {
        if (node is null)
            Bind();
        if (!mob.Alive)
            Build();
        if (ZuvanSettings.Instance?.GetGeneralSettings().showTitle is { } wanted && wanted != showTitle)
        {
            showTitle = wanted;
            Refresh();
        }
    }

    void Refresh() => UpdateNameDisplay(true);

    void StartRoutines()
    {
        StartRoutine(Overhead.WithCamera(DistanceInterval, UpdateTimer));
        StartRoutine(UpdateIcon());
    }

    /// <summary>
    /// With height 2 and the default offsets, the holder sits at 2 on foot and at 1.25 on a mount.
    /// </summary>
    Vector3 HolderPosition() => Vector3.Up * height + (mount == "" ? unmountedPosition : mountedPosition);

    /// <summary>
    /// Each object hangs from the one before: mob, mobName, mobQuest. Moving mob therefore moves
    /// both texts, and its loss is what makes OnUpdate build again.
    /// </summary>
    void Build()
    {
        ZuvanSettings? style = ZuvanSettings.Instance;
        mob = Overhead.Holder("mob", Owner, HolderPosition());
        mobName = Overhead.Holder("mobName", mob, style?.mobNamePosition ?? default).Add<WorldText>();
        mobQuest = Overhead.Holder("mobQuest", mobName.Owner, style?.npcInfoTextPosition ?? default).Add<WorldText>();
        mobName.SmallestOnScreen = Overhead.SmallestText;
        mobQuest.SmallestOnScreen = SmallestMark;
        mobQuest.Lift = MarkLift;
        mobName.LargestOnScreen = Overhead.LargestText;
        mobQuest.LargestOnScreen = LargestMark;
        mobName.GivesWay = true;
        mobName.Bearer = Get<Collider>();
        mobQuest.Leader = mobName;
        ShowTexts(Overhead.ShowsNames);
        if (style is null)
            return;

        mobName.Align = style.mobNameAlignment;
        // Holds only until UpdateTimer sizes the text by distance.
        mobName.FontSize = style.mobNameFontSize;
        mobName.Weight = style.mobNameFont;
        mobName.Color = style.mobNameDefaultColor;
        mobName.OutlineWidth = style.mobNameOutlineWidth * Overhead.OutlineShare;
        mobQuest.FontSize = style.npcInfoTextSize;
        mobQuest.Color = style.npcInfoTextColor;
        mobName.HiddenBy = style.mobNameHiddenBy;
        mobQuest.Sprites = style.npcInfoSpriteAsset;
    }

    /// <summary>
    /// While there is no ZuvanNode, node stays null and OnUpdate tries again each frame. After a
    /// success it stops trying, so the watchers are not added twice.
    /// </summary>
    void Bind()
    {
        if ((node = Get<ZuvanNode>()) is not { } bound)
            return;
        foreach (string property in shownProperties)
            this.Watch(bound.Node, property, Refresh);
        foreach (string property in presenceProperties)
            this.Watch(bound.Node, property, RefreshWithPresence);
        this.Watch(bound.Node, "race", RefreshPresence);
        this.Watch(bound.Node, "deadstate", HandleDeadState);
        // Taken once, at binding. A missing or empty displayName gives way to the object's own
        // name, and isMob and isNode count as they stand at this moment.
        mName = Localised(bound.GetProperty("displayName", "") is { Length: > 0 } name ? name : Owner.Name);
    }

    void RefreshWithPresence()
    {
        Refresh();
        RefreshPresence();
    }

    void RefreshPresence()
    {
        if (IsOwn)
            DiscordPresenceController.Instance?.UpdatePlayer();
    }

    /// <summary>
    /// Setting the flag only stops UpdateTimer from showing the texts; MarkAsDead hides them on its
    /// next pass. Once deadstate ends, the next tick in range shows them again.
    /// </summary>
    void HandleDeadState()
    {
        death = Is("deadstate");
        Refresh();
    }

    bool Is(string property) => node?.CheckBooleanProperty(property) == true;

    void UpdateTimer(SceneObject camera)
    {
        if (!mobName.Alive)
            return;
        float distance = Vector3.Distance(mobName.Owner.Position, camera.Position);
        if (distance >= renderDistance)
        {
            ShowTexts(false);
        }
        else if (!death)
        {
            ShowTexts(Overhead.ShowsNames);
            // With sizes from 1 to 5 and a range of 50, a distance of 25 gives 1 + 25 * 4 / 50 =
            // 3: the text grows as the camera moves away, which offsets part of its shrinking on
            // screen.
            mobName.FontSize = Overhead.FontSize(distance, minFontSize, maxFontSize, renderDistance);
        }
    }

    void ShowTexts(bool show)
    {
        mobName.OrNone?.Enabled = show;
        mobQuest.OrNone?.Enabled = show;
    }
}
