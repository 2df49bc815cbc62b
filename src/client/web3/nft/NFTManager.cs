using Dornwix;

namespace Zuvan;

/// <summary>The fold-out with a button for each mount and pet whose NFT the player holds.</summary>
public sealed class NFTManager : ZuvanWindow
{
    /// <summary>The rows before this one are pets.</summary>
    const int mountStartIndex = 2;

    const float loadDelay = 1.5f;

    /// <summary>How long the panel stays open with nothing to choose from.</summary>
    const float SecondsOfEmptyNote = 4;

    const string CountKey = "mountCount";

    /// <summary>The arrow, which is turned over while the panel is closed.</summary>
    public Image toggleButton = null!;

    public Vector3 toggleRotation = new(0, 0, 180);

    /// <summary>One of each for every row.</summary>
    public readonly List<SceneObject> nftButtons = [];
    public readonly List<UGUIZuvanActivatable> nftAbilities = [];

    public SceneObject emptyNote = null!;
    public RedDotNotification redDot = null!;

    /// <summary>What <see cref="loadedMounts"/> was when the panel was last opened. Dots show only while it is 0.</summary>
    public int mountCount;

    /// <summary>The held rows that all loads so far have counted.</summary>
    public int loadedMounts;

    /// <summary>The ability of each row.</summary>
    public static IReadOnlyList<int> NFT_ABILITIES { get; } = [45, 46, 40, 42, 41, 176, 44, 43];

    /// <summary>The collection of each row. The player has a property of that name, which is true for a holder.</summary>
    public static IReadOnlyList<string> NFT_TOKENS => Deployment.Current.Web3?.MountCollections ?? [];

    protected override WindowTraits Traits => WindowTraits.None;

    /// <param name="id">The row.</param>
    public void ActivateNFT(int id)
    {
        if (nftAbilities[id].ActivatableObject?.GetLongestActiveCooldown() is { IsRunning: true })
            return;
        if (id >= mountStartIndex)
        {
            Preferences.SetText("last_mount", $"{NFT_ABILITIES[id]}");
            Preferences.SetInt("last_mount_nft", 1);
            Preferences.Flush();
        }

        NetworkAPI.SendTargetedCommandOnce(ClientAPI.GetTargetOid(), $"/ability2 {NFT_ABILITIES[id]}");
        Hide();
    }

    public IEnumerator<Wait> LoadNFTs(float delay)
    {
        Log.Info("LoadNFTs()");
        redDot.ResetDot();
        Props? player;
        do
        {
            yield return Wait.RealSeconds(delay);
            player = ClientAPI.GetPlayerObject()?.Properties;
        }
        while (player is null);

        Log.Info($"NFT_TOKENS.Count={NFT_TOKENS.Count}");
        List<int> available = [];
        foreach ((int row, SceneObject button) in nftButtons.Index())
        {
            button.Active = row < NFT_TOKENS.Count && player.GetValueOrDefault(NFT_TOKENS[row]) is true;
            if (!button.Active)
                continue;

            // Not at the start, when the definitions may not be in yet.
            nftAbilities[row].SetActivatable(Abilities.Instance?.GetAbility(NFT_ABILITIES[row]), ActivatableType.Other, null);
            if (mountCount == 0)
                redDot.ShowDot();
            available.Add(NFT_ABILITIES[row]);
        }

        loadedMounts += available.Count;
        emptyNote.Active = available.Count == 0;
        InputControllerExtension.Instance?.availableNftAbilities = available;
        ZuvanEventSystem.DispatchEvent(ClientEvents.EffectUpdate);
        if (showing && emptyNote.Active)
        {
            yield return Wait.RealSeconds(SecondsOfEmptyNote);
            Hide();
        }
    }

    protected override void OnStart()
    {
        mountCount = Preferences.GetInt(CountKey);
        nftButtons.ForEach(button => button.Active = false);
        Hide();
        StartRoutine(LoadNFTs(loadDelay));
    }

    protected override void OnShow()
    {
        mountCount = loadedMounts;
        Preferences.SetInt(CountKey, mountCount);
        StopRoutines();
        StartRoutine(LoadNFTs(0));
        toggleButton.Owner.LocalAngles = Vector3.Zero;

        // The button's hint would lie over what it has just opened.
        UGUIMiniTooltipEvent.HideMiniTooltip();
    }

    protected override void OnHide() => toggleButton.Owner.LocalAngles = toggleRotation;
}
