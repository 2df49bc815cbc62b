using Dornwix;
using Quenmark.Zuvan;

namespace Zuvan;

/// <summary>A window on one character: a dressed copy of it, filmed live, and three pages of figures.</summary>
public abstract class CharacterSheetWindow : ZuvanWindow
{
    public UGUICharacterBasePanel basePanel = null!;
    public CanvasGroup baseCanvasGroup = null!, attackCanvasGroup = null!, defenseCanvasGroup = null!;

    /// <summary>The marks on the tabs of the pages.</summary>
    public SceneObject baseSelection = null!, attackSelection = null!, defenseSelection = null!;

    /// <summary>Shows what the panel's camera sees.</summary>
    public Image modelPicture = null!;

    protected override WindowTraits Traits => WindowTraits.Usual | WindowTraits.CoversActionBar;

    /// <summary>Where the copy stands; without it none is made.</summary>
    protected abstract SceneObject? Stand { get; }

    protected abstract Camera? ModelCamera { get; }

    /// <summary>The copy. It is kept in the settings, where the figure in the world finds it.</summary>
    protected abstract SceneObject? Avatar { get; set; }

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

    protected void ShowModel(ZuvanObjectNode character)
    {
        if (Stand is not { } stand)
            return;
        ZuvanMobAppearance? figure = character.GameObject?.Get<ZuvanMobAppearance>();
        Avatar?.DestroyNow();
        figure?.ResetAttachObject();
        try
        {
            Avatar = CopyOf(character, stand);
        }
        finally
        {
            // The figure in the world dresses the copy along with itself.
            figure?.ReApplyEquipDisplay();
        }

        ModelCamera?.Enabled = true;
        modelPicture.Texture = ModelCamera?.Target;
    }

    protected override void OnHide() => StopFilming();

    // The camera is kept across scenes.
    protected override void OnDestroy() => StopFilming();

    static void SetPage(CanvasGroup page, SceneObject mark, bool shown)
    {
        page.SetVisible(shown);
        mark.Active = shown;
    }

    /// <summary>Undressed, and without the controller that would make it act as a mob. None for an unknown model.</summary>
    static SceneObject? CopyOf(ZuvanObjectNode character, SceneObject stand)
    {
        string path = character.Properties.String("model", "");
        if (TemplateName.Load(path) is not { } template)
            return null;
        SceneObject copy = template.Clone(stand.Position, stand.Rotation);
        copy.Get<ModularCustomizationManager>()?.ApplyAppearance(character.Properties.GetValueOrDefault);
        copy.Get<MobController3D>()?.DestroyNow();
        return copy;
    }

    void StopFilming() => ModelCamera?.Enabled = false;
}
