namespace Zuvan;

/// <summary>
/// Who a new character is to be: a race, one of its classes, one of that class's genders, and one of their portraits. A class is
/// also called an aspect.
/// </summary>
public sealed class CharacterChoice : Component
{
    public List<UGUICharacterRaceSlot> races = [];
    public List<UGUICharacterClassSlot> classes = [];
    public List<UGUICharacterGenderSlot> genders = [];
    public Image raceIcon = null!, classIcon = null!;
    public Label raceTitle = null!, raceDescription = null!, classTitle = null!, classDescription = null!;
    public UGUIAvatarList avatarList = null!;
    public Image avatarIcon = null!;

    /// <summary>The panel whose place the avatar list takes while it is open.</summary>
    public SceneObject createPanelRace = null!;

    public int raceId = -1, aspectId = -1, genderId = -1;

    /// <summary>A race, a class or a gender has been chosen, if only again.</summary>
    public Signal Changed { get; } = new();

    /// <summary>On a first run the definitions may still be on their way.</summary>
    public static bool CanOffer => Races.Count > 0;

    /// <summary>None until there is a race with a class that has one.</summary>
    public GenderData? ChosenGender => ChosenClass?.genderList.GetValueOrDefault(genderId);

    static OrderedDictionary<int, RaceData> Races => ZuvanPrefabManager.Instance?.GetRaceData() ?? [];

    RaceData? ChosenRace => Races.GetValueOrDefault(raceId);

    ClassData? ChosenClass => ChosenRace?.classList.GetValueOrDefault(aspectId);

    /// <summary>Starts with the first race. Class and gender are kept if it has them.</summary>
    public void OfferRaces()
    {
        int first = -1;
        Offer(races, Races.Keys.Order(), ref first, (slot, id) => slot.SetRace(id));
        SetCharacterRace(first);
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

    public void ShowAvatarList() => SetAvatarListOpen(true);

    public void CloseAvatarList() => SetAvatarListOpen(false);

    public void AvatarSelected()
    {
        CloseAvatarList();
        avatarIcon.Sprite = avatarList.icons?.ElementAtOrDefault(avatarList.selected);
    }

    /// <summary>Writes a complete choice into the request for the character.</summary>
    public void AddTo(Props request)
    {
        string race = ChosenRace!.name, calling = ChosenClass!.name, gender = ChosenGender!.name;
        request["prefab"] = ChosenGender.prefab;
        request["race"] = race;
        request["aspect"] = calling;
        request["gender"] = gender;
        request["genderId"] = genderId;
        request.AddCustom("portrait", ChosenPortrait(race, gender, calling)?.Name);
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

    void OfferGenders(IEnumerable<int>? ids) =>
        Offer(genders, ids, ref genderId, (slot, id) => slot.SetGender(raceId, aspectId, id));

    void ShowChoice()
    {
        UpdateClassDetails();
        Changed.Raise();
    }

    void SetAvatarListOpen(bool open)
    {
        avatarList.Owner.Active = open;
        createPanelRace.Active = !open;
    }

    Sprite? ChosenPortrait(string race, string gender, string calling) => PortraitManager.Instance?.portraitType switch
    {
        PortraitType.Custom => ChosenAvatar(race, gender, calling),
        PortraitType.Class => PortraitManager.GetCharacterSelectionPortrait(genderId, raceId, aspectId, PortraitType.Class),
        _ => null,
    };

    Sprite? ChosenAvatar(string race, string gender, string calling)
    {
        if (ZuvanSettings.Instance?.Avatars(race, gender, calling) is not { Length: > 0 } avatars)
            return null;
        if (avatarList is not { selected: var selected })
        {
            Log.Warning("CharacterSelectionCreationManager avatarList is null");
            return null;
        }

        Sprite? avatar = avatars.ElementAtOrDefault(selected).OrNone;
        if (avatar is null && selected < avatars.Length)
        {
            Log.Warning($"CharacterSelectionCreationManager icons for {race} {gender} {calling} is null ; "
                + $"avatarList selected {selected}");
        }

        return avatar;
    }
}
