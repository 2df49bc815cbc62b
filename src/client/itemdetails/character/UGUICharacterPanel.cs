using Dornwix;
using Quenmark.Zuvan;

namespace Zuvan;

/// <summary>The player's character window: a dressed copy of the character, filmed live, and three pages of figures.</summary>
public sealed class UGUICharacterPanel : ZuvanWindow
{
    public UGUICharacterBasePanel basePanel = null!;
    public CanvasGroup baseCanvasGroup = null!, attackCanvasGroup = null!, defenseCanvasGroup = null!;

    /// <summary>The marks on the tabs of the pages.</summary>
    public SceneObject baseSelection = null!, attackSelection = null!, defenseSelection = null!;

    /// <summary>Shows what the panel's camera sees.</summary>
    public Image modelPicture = null!;

    public static UGUICharacterPanel? Instance => Singleton<UGUICharacterPanel>.Instance;

    protected override WindowTraits Traits => WindowTraits.Usual | WindowTraits.CoversActionBar;

    protected override ZuvanKeyDefinition? ToggleBinding => Hotkeys.Bindings?.character;

    public void ShowBasePanel()
    {
        basePanel.UpdateBasePanel();
        HideAttackPanel();
        HideDefensePanel();
        SetPage(baseCanvasGroup, baseSelection, true);
    }

    public void ShowAttackPanel()
    {
        HideBasePanel();
        HideDefensePanel();
        SetPage(attackCanvasGroup, attackSelection, true);
    }

    public void ShowDefensePanel()
    {
        HideBasePanel();
        HideAttackPanel();
        SetPage(defenseCanvasGroup, defenseSelection, true);
    }

    public void HideBasePanel() => SetPage(baseCanvasGroup, baseSelection, false);

    public void HideAttackPanel() => SetPage(attackCanvasGroup, attackSelection, false);

    public void HideDefensePanel() => SetPage(defenseCanvasGroup, defenseSelection, false);

    protected override void OnCreate()
    {
        Singleton<UGUICharacterPanel>.Instance = this;
        Hide();
    }

    protected override void OnShow()
    {
        if (ZuvanSettings.Instance is { CharacterPanelSpawn: { } stand } settings && ClientAPI.GetPlayerObject() is { } player)
            ShowModel(settings, stand, player);
        ShowBasePanel();
    }

    protected override void OnHide() => StopFilming();

    // The camera is kept across scenes.
    protected override void OnDestroy() => StopFilming();

    static void StopFilming() => ZuvanSettings.Instance?.CharacterPanelCamera?.Enabled = false;

    static void SetPage(CanvasGroup page, SceneObject? mark, bool shown)
    {
        page.SetVisible(shown);
        mark?.Active = shown;
    }

    /// <summary>Undressed, and without the controller that would make it act as a mob. None for an unknown model.</summary>
    static SceneObject? CopyOf(ZuvanObjectNode character, SceneObject stand)
    {
        string path = character.Properties.String("model", "");
        if (Resources.Load<SceneObject>(TemplateName.IsFilePath(path) ? TemplateName.KeyOf(path) : path) is not { } template)
            return null;
        SceneObject copy = template.Clone(stand.Position, stand.Rotation);
        copy.Get<ModularCustomizationManager>()?.ApplyAppearance(character.Properties.GetValueOrDefault);
        copy.Get<MobController3D>()?.DestroyNow();
        return copy;
    }

    void ShowModel(ZuvanSettings settings, SceneObject stand, ZuvanObjectNode player)
    {
        ZuvanMobAppearance? figure = player.GameObject?.Get<ZuvanMobAppearance>();
        settings.characterAvatar?.DestroyNow();
        figure?.ResetAttachObject();
        settings.characterAvatar = CopyOf(player, stand);

        // The figure in the world dresses the copy along with itself.
        figure?.ReApplyEquipDisplay();
        settings.CharacterPanelCamera?.Enabled = true;
        modelPicture?.Texture = settings.CharacterPanelCamera?.Target;
    }
}
