namespace Zuvan;

/// <summary>A button of the creation screen that stands for one race, class or gender.</summary>
public abstract class CharacterChoiceSlot : Component
{
    public Button? button;
    public Image icon = null!;
    public Label caption = null!;

    /// <summary>Shows the manager's frames. Without it, the chosen slot's button looks pressed.</summary>
    public Image SelectedImage = null!;

    public bool selected;

    /// <summary>What is hidden while there is nothing for the slot to offer.</summary>
    public SceneObject Root { get => field ?? Owner; set; }

    protected static CharacterSelectionCreationManager? Manager => CharacterSelectionCreationManager.Instance;

    protected static ZuvanPrefabManager Definitions => ZuvanPrefabManager.Required;

    protected int Id { get; private set; } = -1;

    internal void Mark(int chosenId)
    {
        selected = chosenId == Id;
        SelectedImage.Sprite = Manager?.FrameSprite(selected);
        button ??= Get<Button>();
        button?.FixedLook = !selected ? null : SelectedImage is null ? ControlState.Pressed : ControlState.Normal;
    }

    protected static RaceData? Race(int raceId) => Definitions.GetRaceData().GetValueOrDefault(raceId);

    protected void Show(int id, string? name, Sprite? picture)
    {
        Id = id;
        if (name is null)
            return;
        caption.Text = name;
        icon.Sprite = picture;
    }
}
