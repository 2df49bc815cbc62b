/*
 * Offers one list for four kinds of things, with chooseType deciding what Choices supplies.
 * OpenChooser sets the kind and builds the list; ShowMatches filters it into matches, from which
 * NumberOfCells and UpdateCell serve the rows. A click runs the Selected callback of its choice,
 * which stores the id for the commands and closes the chooser. Icons come in two ways: item rows
 * ask for their own as they come into view, and the load buttons fetch whole parts through an
 * IconLoader. Both end in OnIconsArrived.
 */
namespace Zuvan;

// The list from which an item, a currency, a skill or a weather is chosen, and the icons that it shows.
public sealed partial class UGUIAdminPanel
{
    public SceneObject choosePanel = null!;
    public Label chooseTitle = null!;
    public InputField filterInputField = null!, iconLoadPartCountField = null!;

    /// <summary>The captions of the buttons that open the chooser.</summary>
    public Label chooseItemButton = null!, chooseCurrencyButton = null!, chooseSkillButton = null!, chooseWeatherButton = null!;
    public Sprite weatherIcon = null!;
    public Label TMPItemIconCountText = null!, TMPSkillIconCountText = null!, TMPCurrencyIconCountText = null!;
    public SceneObject itemIconLoadButton = null!, skillIconLoadButton = null!, currencyIconLoadButton = null!;

    /// <summary>Since the chooser was opened. Each letter of the filter rebuilds the list, whose cells would then ask again.</summary>
    readonly HashSet<int> iconsAskedFor = [];
    /// <summary>
    /// The rows refer to this list by index, so it is replaced just before Refresh.
    /// </summary>
    List<Choice> matches = [];
    ChooseType chooseType;
    int currencyID = -1, itemID = -1, skillID = -1, profileId = -1;

    public enum ChooseType
    {
        Currency,
        Item,
        Skill,
        Weather,
    }

    /// <summary>
    /// Built on first use, when the label and button have been assigned, and then kept, because the
    /// loader remembers whether it is running and how large a part is.
    /// </summary>
    IconLoader ItemIcons => field ??=
        new(TMPItemIconCountText, itemIconLoadButton, Cache.GetCountLoadedItemIcons, Cache.GetCountItems, Cache.LoadItemIcons);

    IconLoader SkillIcons => field ??= new(
        TMPSkillIconCountText, skillIconLoadButton, Cache.GetCountLoadedSkillIcons, Cache.GetCountSkills, Cache.LoadSkillIcons);

    IconLoader CurrencyIcons => field ??= new(TMPCurrencyIconCountText, currencyIconLoadButton,
        Cache.GetCountLoadedCurrencyIcons, Cache.GetCountCurrencies, Cache.LoadCurrencyIcons);

    public void ChooseCurrency() => OpenChooser(ChooseType.Currency, "Choose Currency");

    public void ChooseItem() => OpenChooser(ChooseType.Item, "Choose Item");

    public void ChooseSkill() => OpenChooser(ChooseType.Skill, "Choose Skill");

    public void ChooseWeatherProfile() => OpenChooser(ChooseType.Weather, "Weather Profile");

    public void UpdateChooseFilter()
    {
        // A new filter can put another choice in each row, so the cells are dropped here, unlike
        // when icons arrive.
        ClearAllCells();
        ShowMatches();
    }

    public override int NumberOfCells() => matches.Count;

    public override void UpdateCell(int index, UGUIAdminChooseEntry cell)
    {
        Choice choice = matches[index];
        AdminChooseEntryClicked seen = chooseType == ChooseType.Item ? ItemIconUpdate : SkillIconUpdate;
        cell.SetEntryDetails(choice.Selected, choice.Id, choice.Name, choice.Icon, seen);
    }

    /// <summary>
    /// The assignment inside the string stores the id and gives the caption: choosing 12 sets
    /// currencyID to 12 and the button to "12".
    /// </summary>
    public void CurrencySelected(int id) => CloseChooser(chooseCurrencyButton, $"{currencyID = id}");

    public void ItemSelected(int id) => CloseChooser(chooseItemButton, $"{itemID = id}");

    public void SkillSelected(int id) => CloseChooser(chooseSkillButton, $"{skillID = id}");

    public void WeatherProfileSelected(int id)
    {
        profileId = id;
        // Falls back to the number when there is no weather manager or it does not know the id.
        CloseChooser(chooseWeatherButton, ZuvanWeatherManager.Instance?.Profiles.GetValueOrDefault(id)?.name ?? $"{id}");
    }

    public void ItemIconUpdate(int id)
    {
        // Asks only if the choice is still listed and has no icon. Add returns false for an id
        // asked for before, so a row that scrolls out and back sends no second request.
        if (matches.Find(choice => choice.Id == id) is { Icon: null } && iconsAskedFor.Add(id))
            ZuvanPrefabManager.Required.AskForItemIcons([id]);
    }

    /// <summary>The other kinds ask for their icons by themselves.</summary>
    public void SkillIconUpdate(int id)
    {
    }

    public void GetItemIcons() => ItemIcons.Toggle(iconLoadPartCountField);

    public void GetSkillIcons() => SkillIcons.Toggle(iconLoadPartCountField);

    public void GetCurrencytIcons() => CurrencyIcons.Toggle(iconLoadPartCountField);

    /// <summary>
    /// Evaluated lazily: the sources are read when ShowMatches enumerates the result. Weather is
    /// the default arm.
    /// </summary>
    IEnumerable<Choice> Choices() => chooseType switch
    {
        ChooseType.Currency => Inventory.Required.Money.currencies.Values
            .Select(currency => new Choice(currency.id, currency.name, currency.Icon, CurrencySelected)),
        ChooseType.Item => Cache.GetItemPrefabData()
            .Select(item => new Choice(item.templateId, item.name ?? "", Cache.GetIcon(item.iconPath), ItemSelected)),
        ChooseType.Skill => Singleton<Skills>.Required.SkillsList.Values
            .Select(skill => new Choice(skill.id, skill.skillname, skill.Icon, SkillSelected)),
        _ => Singleton<ZuvanWeatherManager>.Required.Profiles.Values
            .Select(weather => new Choice(weather.id, weather.name, weatherIcon, WeatherProfileSelected)),
    };

    void ShowMatches()
    {
        string filter = filterInputField.Text;
        // An empty filter lets everything through, and "sw" finds "Sword".
        matches = [.. Choices().Where(choice => choice.Name.Contains(filter, StringComparison.OrdinalIgnoreCase))];
        Refresh();
    }

    void OpenChooser(ChooseType kind, string title)
    {
        // Reopening the same kind keeps its filter. It is cleared silently because chooseType
        // still holds the old kind at this point, and the list is rebuilt below anyway.
        if (kind != chooseType)
            filterInputField.SetTextSilently("");
        choosePanel.Active = true;
        chooseType = kind;
        chooseTitle.Text = title;
        iconsAskedFor.Clear();
        UpdateChooseFilter();
    }

    void CloseChooser(Label button, string chosen)
    {
        button.Text = chosen;
        choosePanel.Active = false;
    }

    void OnIconsArrived(IconLoader loader, ChooseType kind)
    {
        // Runs whatever the chooser shows, since a load in progress needs this call to request its
        // next part.
        loader.OnIconsArrived();

        // The cells stay, since one of them may be under a press.
        if (chooseType == kind && choosePanel.Active)
            ShowMatches();
    }

    /// <summary>
    /// Holds the icon as it was when the choice was made, so newly arrived icons need a new list.
    /// Icon is null while none is loaded.
    /// </summary>
    sealed record Choice(int Id, string Name, Sprite? Icon, AdminChooseEntryClicked Selected);
}
