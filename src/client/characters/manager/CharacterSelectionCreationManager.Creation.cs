namespace Zuvan;

// Choosing a race, one of its classes, one of that class's genders, and a name. A class is also called an aspect.
public sealed partial class CharacterSelectionCreationManager
{
    public List<UGUICharacterRaceSlot> races = [];
    public List<UGUICharacterClassSlot> classes = [];
    public List<UGUICharacterGenderSlot> genders = [];
    public Image raceIcon = null!, classIcon = null!;
    public Label raceTitle = null!, raceDescription = null!, classTitle = null!, classDescription = null!;
    public InputField createCaracterName = null!;

    public int raceId = -1, aspectId = -1, genderId = -1;
    public string characterName = "";

    static OrderedDictionary<int, RaceData> Races => ZuvanPrefabManager.Instance?.GetRaceData() ?? [];

    RaceData? ChosenRace => Races.GetValueOrDefault(raceId);

    ClassData? ChosenClass => ChosenRace?.classList.GetValueOrDefault(aspectId);

    GenderData? ChosenGender => ChosenClass?.genderList.GetValueOrDefault(genderId);

    public void StartCharacterCreation()
    {
        ShowPresence("Waiting to Create Character");
        ShowCreationUI();
        createCaracterName.Text = "";
        characterName = "";
        enterUI.Active = false;
        DestroyPreview();
        State = LoginState.CharacterCreate;
        StopRoutines();
        StartRoutine(OfferRaces());
    }

    public void ShowCreationUI()
    {
        Swap(hidden: selectUI, shown: createUI);
        CloseAvatarList();
    }

    public void SetCharacterRace(int id)
    {
        raceId = id;
        races.ForEach(slot => slot.RaceSelected(id));
        UpdateRaceDetails();
        Offer(classes, ChosenRace?.classList.Keys.Order(), ref aspectId, (slot, offered) => slot.SetClass(raceId, offered));
        OfferGenders(ChosenClass?.genderList.Keys.Order());
        ShowChoice();
    }

    public void SetCharacterClass(int id)
    {
        aspectId = id;
        classes.ForEach(slot => slot.ClassSelected(id));
        OfferGenders(ChosenClass?.genderList.Keys);
        ShowChoice();
    }

    public void SetCharacterGender(int id)
    {
        genderId = id;
        genders.ForEach(slot => slot.GenderSelected(id));
        ShowChoice();
    }

    public void UpdateRaceDetails()
    {
        if (ChosenRace is not { } race)
            return;
        raceIcon.Sprite = ZuvanPrefabManager.Required.GetRaceIconByID(raceId);
        raceTitle.Text = race.name;
        raceDescription.Text = race.description;
    }

    /// <summary>Also refills the avatar list, whose portraits go by race, gender and class.</summary>
    public void UpdateClassDetails()
    {
        if (ChosenClass is not { } calling)
            return;
        classIcon.Sprite = ZuvanPrefabManager.Required.GetClassIconByID(raceId, aspectId);
        classTitle.Text = calling.name;
        classDescription.Text = calling.description;
        avatarList.PreparSlots(ChosenRace!.name, ChosenGender?.name ?? "", calling.name);
    }

    /// <summary>A fresh figure for the choice. What was done to the one before is lost.</summary>
    public void ResetModel()
    {
        DestroyPreview();
        if (ChosenGender is not { } gender || ShowPreview(gender.prefab) is null || Look is not { } look)
            return;
        ResetRows(look);
        scarbutton.Owner.Active = true;
        tattoobutton.Owner.Active = true;
        ShowMarkingButtons(look);
    }

    /// <summary>A name has no spaces.</summary>
    public void SetCharacterName(string name)
    {
        characterName = name.Replace(" ", "");
        if (characterName != name)
            createCaracterName.SetTextSilently(characterName);
    }

    /// <summary>Fills the slots, and keeps the choice if it is among the ids, or else takes the first.</summary>
    static void Offer<T>(List<T> slots, IEnumerable<int>? offered, ref int chosen, Action<T, int> fill)
        where T : CharacterChoiceSlot
    {
        int[] ids = [.. offered ?? []];
        if (!ids.Contains(chosen))
            chosen = ids.FirstOrDefault(-1);
        foreach (var (index, slot) in slots.Index())
        {
            slot.Root.Active = index < ids.Length;
            if (index < ids.Length)
                fill(slot, ids[index]);
            slot.Mark(chosen);
        }
    }

    // On a first run the definitions may still be on their way.
    IEnumerator<Wait> OfferRaces()
    {
        if (Races.Count == 0)
            yield return Wait.Until(() => Races.Count > 0);
        if (State != LoginState.CharacterCreate)
            yield break;
        int first = -1;
        Offer(races, Races.Keys.Order(), ref first, (slot, id) => slot.SetRace(id));
        SetCharacterRace(first);
    }

    void OfferGenders(IEnumerable<int>? ids) =>
        Offer(genders, ids, ref genderId, (slot, id) => slot.SetGender(raceId, aspectId, id));

    void ShowChoice()
    {
        UpdateClassDetails();
        ResetModel();
    }
}
