namespace Zuvan;

/// <summary>A button of the creation screen that stands for one race, class or gender.</summary>
public abstract class CharacterChoiceSlot : Component
{
    public Button? button;
    public Image? icon;
    public Label? caption;

    /// <summary>Shows the manager's frames. Without it, the chosen slot's button looks pressed.</summary>
    public Image? SelectedImage;

    public bool selected;

    /// <summary>What is hidden while there is nothing for the slot to offer.</summary>
    public SceneObject Root { get => field ?? Owner; set; }

    protected static CharacterSelectionCreationManager? Manager => CharacterSelectionCreationManager.Instance;

    protected static ZuvanPrefabManager Definitions => ZuvanPrefabManager.Required;

    protected int Id { get; private set; } = -1;

    internal void Mark(int chosenId)
    {
        selected = chosenId == Id;
        SelectedImage?.Sprite = Manager?.FrameSprite(selected);
        button ??= Get<Button>();
        button?.FixedLook = !selected ? null : SelectedImage is null ? ControlState.Pressed : ControlState.Normal;
    }

    protected static RaceData? Race(int raceId) => Definitions.GetRaceData().GetValueOrDefault(raceId);

    protected void Show(int id, string? name, Sprite? picture)
    {
        Id = id;
        if (name is null)
            return;
        caption?.Text = name;
        icon?.Sprite = picture;
    }
}

public sealed class UGUICharacterRaceSlot : CharacterChoiceSlot
{
    public void SetRace(int raceId) => Show(raceId, Race(raceId)?.name, Definitions.GetRaceIconByID(raceId));

    public void SelectRace() => Manager?.SetCharacterRace(Id);

    public void RaceSelected(int raceId) => Mark(raceId);
}

public sealed class UGUICharacterClassSlot : CharacterChoiceSlot
{
    public void SetClass(int raceId, int classId) =>
        Show(classId, Race(raceId)?.classList.GetValueOrDefault(classId)?.name, Definitions.GetClassIconByID(raceId, classId));

    public void SelectClass() => Manager?.SetCharacterClass(Id);

    public void ClassSelected(int classId) => Mark(classId);
}

public sealed class UGUICharacterGenderSlot : CharacterChoiceSlot
{
    public void SetGender(int raceId, int classId, int genderId) => Show(
        genderId,
        Race(raceId)?.classList.GetValueOrDefault(classId)?.genderList.GetValueOrDefault(genderId)?.name,
        Definitions.GetGenderIconByID(raceId, classId, genderId));

    public void SelectGender() => Manager?.SetCharacterGender(Id);

    public void GenderSelected(int genderId) => Mark(genderId);
}
