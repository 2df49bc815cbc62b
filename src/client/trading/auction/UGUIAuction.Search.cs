/*
 * Runs the buy tab around one AuctionSearch that lives as long as the window. Each filter or
 * header handler changes its part of that object and then sends all of it, so a request carries
 * the choices made earlier too. The answer fills House.Auctions and comes back through an event to
 * ShowResults, which draws the rows. PrepareSearch has to build the menu before a line of it can
 * be clicked, since Search finds lines by their numbers.
 */
namespace Zuvan;

// The buy tab: the category menu, the filters, the sort headers and the results.
public sealed partial class UGUIAuction
{
    const string LowestLevel = "1", HighestLevel = "999";
    const string LimitText = "List of displayed auctions has been limited, please use filters to narrow your search";

    public List<menuTree> menuFilter = [];

    /// <summary>Every line of the tree, each after its parent. A line's place here is its number.</summary>
    public RowPool<UGUIMenuSlot> menuObjects = null!;

    public SceneObject searchPanel = null!, searchPanelMenu = null!;
    public InputField searchInput = null!, searchMinLevelInput = null!, searchMaxLevelInput = null!;
    public Dropdown searchClassDropdown = null!, searchRaceDropdown = null!;

    /// <summary>What is sent for each option of the drop-downs.</summary>
    public List<string> raceKeys = [], classKeys = [];

    /// <summary>From quality 1 up.</summary>
    public List<Toggle> qualityList = [];

    public Button itemCountButton = null!, itemNameButton = null!, itemPriceButton = null!;
    public Label countSortButtonText = null!, nameSortButtonText = null!, priceSortButtonText = null!;
    public string countSortText = "Count", nameSortText = "Name", priceSortText = "Price";
    public RowPool<UGUIAuctionSlot> auctionsList = null!;
    public SceneObject noResultsNote = null!;
    public Label errorText = null!;

    readonly AuctionSearch search = new();

    /// <summary>
    /// The tab is opened first because ShowResults does nothing on another tab. Calling
    /// searchQuality also sends the search, with the filters as they stand, and ShowResults draws
    /// what the table holds meanwhile.
    /// </summary>
    public void ShowAuctionList()
    {
        OpenTab(Tab.Buy);
        searchQuality();
        ShowSearchControls(true);
        ShowResults();
        // There is no telling yet whether the search finds anything.
        noResultsNote.Active = false;
    }

    /// <summary>
    /// Adds each entry before its own submenu, so numbers run down the tree. A first entry with two
    /// children gets path "0", the children "0;1" and "0;2", and the next top entry "3".
    /// </summary>
    public void GenerateMenu(IEnumerable<menuTree> menu, int nest, string nested, UGUIMenuSlot? parentSocket)
    {
        foreach (menuTree entry in menu)
        {
            // Read before Add, so that the number equals the place the line is about to take,
            // which Search relies on as an index.
            int id = menuObjects.Count;
            string path = nested == "" ? $"{id}" : $"{nested};{id}";
            UGUIMenuSlot line = menuObjects.Add();
            line.Setup(entry.name, nest, $"{entry.type}", entry.value, Search, path, id, entry.submenu.Length > 0, parentSocket);
            line.Owner.Active = parentSocket is null;
            GenerateMenu(entry.submenu, nest + 1, path, line);
        }
    }

    /// <summary>Searches a category, and folds the menu to the lines along its path.</summary>
    public void Search(string category, string value, string nested)
    {
        List<UGUIMenuSlot> path = [.. nested.Split(';').Select(id => menuObjects[int.Parse(id)])];
        // The types are the keys, so a type that occurs twice along the path would throw here,
        // before anything is sent.
        search.searchCatDic = new(path.Select(line => KeyValuePair.Create(line.category, line.value)));
        search.searchCatType = category;
        search.searchCat = value;
        foreach (UGUIMenuSlot line in menuObjects)
        {
            line.SetupMark(false);
            line.Selected(line == path[^1]);
            // Leaves the top lines, the children of each line on the path and so the siblings of
            // the chosen one. All else is folded away.
            line.Owner.Active = line.slotparent is null || path.Contains(line.slotparent);
            // A visible line marks its parent as open. The parent comes earlier in the list, so
            // its mark has already been reset in this loop and is not lost again.
            if (line.Owner.Active)
                line.Show();
        }
        House.SearchAuction(search);
    }

    public void searchAuction()
    {
        // The text is read only here. The other filters send again what was taken at the last
        // call.
        search.searchText = searchInput.Text;
        House.SearchAuction(search);
    }

    public void searchClassChange()
    {
        // The option's place picks the key, so classKeys must follow the order of the drop-down
        // and be as long. The same goes for raceKeys.
        search.searchClass = classKeys[searchClassDropdown.Value];
        House.SearchAuction(search);
    }

    public void searchRaceChange()
    {
        search.searchRace = raceKeys[searchRaceDropdown.Value];
        House.SearchAuction(search);
    }

    public void searchQuality()
    {
        search.qualities = qualityList.ConvertAll(toggle => toggle.Value);
        House.SearchAuction(search);
    }

    public void searchMinLevel()
    {
        // Text that is no number sends nothing, and the last valid level stays in force.
        if (LevelIn(searchMinLevelInput, LowestLevel) is not { } level)
            return;
        // The minimum gives way to the maximum: with a maximum of 40, an entry of 50 becomes 40,
        // and the field is rewritten to show it. searchMaxLevel does the reverse and lifts a low
        // maximum to the minimum.
        search.minLevel = Math.Min(level, search.maxLevel);
        searchMinLevelInput.Text = $"{search.minLevel}";
        House.SearchAuction(search);
    }

    public void searchMaxLevel()
    {
        if (LevelIn(searchMaxLevelInput, HighestLevel) is not { } level)
            return;
        search.maxLevel = Math.Max(level, search.minLevel);
        searchMaxLevelInput.Text = $"{search.maxLevel}";
        House.SearchAuction(search);
    }

    public void SortCount() => SortBy(AuctionSort.Count);

    public void SortItemName() => SortBy(AuctionSort.Name);

    public void SortPrice() => SortBy(AuctionSort.Price);

    /// <summary>
    /// Fills an empty field with the given limit before reading it, and gives null for text that
    /// does not parse as an int.
    /// </summary>
    static int? LevelIn(InputField input, string ifEmpty)
    {
        if (string.IsNullOrWhiteSpace(input.Text))
            input.Text = ifEmpty;
        return int.TryParse(input.Text, out int level) ? level : null;
    }

    /// <summary>
    /// Called once, from OnCreate. GenerateMenu only adds lines, so a second call would append the
    /// whole tree again.
    /// </summary>
    void PrepareSearch()
    {
        GenerateMenu(menuFilter, nest: 0, nested: "", parentSocket: null);
        searchMinLevelInput.Text = LowestLevel;
        searchMaxLevelInput.Text = HighestLevel;
    }

    /// <summary>Every click turns the direction round, whichever header it is on.</summary>
    void SortBy(AuctionSort column)
    {
        search.sort = column;
        search.sortAsc = !search.sortAsc;
        WriteHeaders(column);
        // On another tab the order is only remembered. It goes out with the search that
        // ShowAuctionList sends.
        if (tab == Tab.Buy)
            House.SearchAuction(search);
    }

    void ShowSearchControls(bool shown)
    {
        searchPanel.Active = searchPanelMenu.Active = shown;
        itemCountButton.Interactable = itemNameButton.Interactable = itemPriceButton.Interactable = shown;
        priceSortButtonText.Enabled = shown || showPriceSellItem;
        // Null matches no column, so the headers lose their arrow while the search controls are
        // hidden.
        WriteHeaders(shown ? search.sort : null);
    }

    void WriteHeaders(AuctionSort? marked)
    {
        countSortButtonText.Text = countSortText + Arrow(AuctionSort.Count);
        nameSortButtonText.Text = nameSortText + Arrow(AuctionSort.Name);
        priceSortButtonText.Text = priceSortText + Arrow(AuctionSort.Price);

        string Arrow(AuctionSort column) => column == marked ? $"<sprite={(search.sortAsc ? 0 : 1)}>" : "";
    }

    void ShowResults()
    {
        // An answer may arrive after the player has left the tab. It stays in House.Auctions, and
        // ShowAuctionList draws it on return.
        if (tab != Tab.Buy)
            return;
        auctionsList.Show(House.Auctions.Values, (row, result) => row.SetDetale(selectAuction, result));
        noResultsNote.Active = auctionsList.Count == 0;
        // A full list counts as limited, since it cannot be told from one that was cut: at a limit
        // of 100, 100 rows show the text and 99 do not.
        errorText.Text = auctionsList.Count >= House.AuctionsLimit ? LimitText : "";
    }
}
