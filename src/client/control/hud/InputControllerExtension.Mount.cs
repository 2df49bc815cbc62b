using Zuvan;

namespace Dornwix;

// The button that dismounts, or calls the last mount again.
public sealed partial class InputControllerExtension
{
    const float MountPauseSeconds = 5;
    const long NoMount = -1;
    const string MountWait = "mount";

    public SceneObject dismountButton = null!;
    public SceneObject? secondDismountButton;
    public Image dismountButtonIcon = null!;
    public Image? secondDismountButtonIcon;
    public Sprite mountedSprite = null!, dismountedSprite = null!;

    /// <summary>The abilities that call the NFT mounts which the player owns.</summary>
    public List<int> availableNftAbilities = [];

    bool inMountPause;
    float mountSettles;

    public bool Mounted { get; private set; }

    /// <summary>
    /// The player is about to get on or off, or has only just done so. Whoever presses again then still wants that, and would get
    /// the opposite.
    /// </summary>
    public bool IsMountSettling => NetworkAPI.IsWaiting(MountWait) || Clock.Now < mountSettles;

    /// <summary>An item's id, or for an NFT an ability's.</summary>
    static long? LastMount =>
        long.TryParse(Preferences.GetText("last_mount"), out long id) && id is not (NoMount or 0) ? id : null;

    static bool LastMountIsNft => Stored("last_mount_nft") ?? true;

    /// <summary>None while the server has not said.</summary>
    static bool? PlayerRides => ClientAPI.GetPlayerObject() is { } player && player.PropertyExists("mount")
        ? player.GetProperty("mount") is string { Length: > 0 }
        : null;

    bool HasLastMount => LastMount is { } id && (LastMountIsNft
        ? availableNftAbilities.Exists(ability => ability == id)
        : Inventory.Instance?.GetInventoryItem(OID.fromLong(id)) is not null);

    public void ToggleMount()
    {
        if (IsMountSettling || PlayerRides is not { } rides)
            return;
        Mounted = rides;
        if (rides)
        {
            AwaitMount();
            NetworkAPI.SendForPlayer("zv.DISMOUNT");
        }
        else if (!inMountPause)
        {
            CallLastMount();
            StartMountPause();
        }
    }

    /// <summary>To be called with each request that the server answers by seating the player, or setting them down.</summary>
    public static void AwaitMount() => NetworkAPI.BeginWait(MountWait);

    /// <summary>The mob controller's report.</summary>
    public void ToggleMounted(bool mounted)
    {
        NetworkAPI.EndAllWaits(MountWait);
        if (mounted != Mounted)
            mountSettles = Clock.Now + UiEvents.LongestPause;
        Mounted = mounted;
        RefreshMountButton();
    }

    void CallLastMount()
    {
        if (LastMount is not { } id)
            return;
        AwaitMount();
        if (LastMountIsNft)
            NetworkAPI.SendTargetedCommand(ClientAPI.GetTargetOid(), $"/ability2 {id}");
        else
            NetworkAPI.SendActivateItemMessage(OID.fromLong(id)!, ClientAPI.GetPlayerOid(), isMount: true);
    }

    void StartMountButton()
    {
        Mounted = PlayerRides ?? Mounted;
        StartMountPause();
    }

    void StartMountPause()
    {
        inMountPause = true;
        RunAfter(MountPauseSeconds, () =>
        {
            inMountPause = false;
            RefreshMountButton();
        });
    }

    void RefreshMountButton()
    {
        if (!inMountPause || !Mounted)
        {
            bool shown = !inMountPause && HasLastMount;
            dismountButton.Active = shown;
            secondDismountButton?.Active = shown;
        }

        dismountButtonIcon.Sprite = Mounted ? mountedSprite : dismountedSprite;
        secondDismountButtonIcon?.Sprite = Mounted ? mountedSprite : dismountedSprite;
    }
}
