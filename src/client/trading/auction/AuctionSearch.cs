namespace Zuvan;

public enum AuctionSort
{
    Count,
    Name,
    Price,
}

/// <summary>The filters and the order of a search of the auction house.</summary>
public sealed class AuctionSearch
{
    public AuctionSort sort = AuctionSort.Name;
    public bool sortAsc = true;
    public string searchRace = "Any", searchClass = "Any", searchText = "";
    public int minLevel = 1, maxLevel = 100;

    /// <summary>The chosen line of the category menu.</summary>
    public string searchCat = "", searchCatType = "";

    /// <summary>The same for that line and for each above it: its value, by its type.</summary>
    public OrderedDictionary<string, string> searchCatDic = [];

    /// <summary>Whether each quality is asked for, from quality 1 up.</summary>
    public List<bool> qualities = [];

    public Props ToProps()
    {
        List<int?> levels = [.. qualities.Select((wanted, index) => wanted ? index + 1 : (int?)null)];
        return new()
        {
            ["sortCount"] = sort == AuctionSort.Count,
            ["sortName"] = sort == AuctionSort.Name,
            ["sortPrice"] = sort == AuctionSort.Price,
            // A quality that is not asked for keeps its separator, as in ";2;;;5;".
            ["searchQuality"] = string.Join(';', levels),
            ["searchQuality2"] = levels.OfType<object?>().ToList(),
            ["searchCatDic"] = new Props(searchCatDic.Select(pair => KeyValuePair.Create<string, object?>(pair.Key, pair.Value))),
            ["searchRace"] = searchRace,
            ["searchClass"] = searchClass,
            ["searchLevelMin"] = minLevel,
            ["searchLevelMax"] = maxLevel,
            ["searchCatType"] = searchCatType,
            ["searchCat"] = searchCat,
            ["searchText"] = new List<object?> { searchText },
            ["sortAsc"] = sortAsc,
        };
    }
}
