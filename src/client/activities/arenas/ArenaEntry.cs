namespace Zuvan;

/// <summary>An arena that the player can queue for.</summary>
public sealed class ArenaEntry
{
    public const int Deathmatch = 1;

    /// <summary>Of its template.</summary>
    public int ArenaId = -1;

    public string ArenaName = "", Description = "";
    public int ArenaType, ArenaLenght;

    /// <summary>Its daily hours on the world's clock. With all four at 0 it is always open.</summary>
    public int StartHour, StartMin, EndHour, EndMin;

    public List<int> teamSize = [];
    public int ReqLeval = 1, MaxLeval = 1;
    public bool ArenaQueued;

    public string Opening => $"{StartHour}:{StartMin:00}";

    public string Closing => $"{EndHour}:{EndMin:00}";

    public bool Admits(int level) => level >= ReqLeval && level <= MaxLeval;

    public bool IsOpenNow(bool endsIncluded) =>
        IsOpenAt(TimeManager.Instance?.hour ?? 0, TimeManager.Instance?.minute ?? 0, endsIncluded);

    /// <summary>An arena that closes before it opens is open across midnight.</summary>
    public bool IsOpenAt(int hour, int minute, bool endsIncluded)
    {
        if (this is { StartHour: 0, StartMin: 0, EndHour: 0, EndMin: 0 })
            return true;
        int now = hour * 60 + minute, opening = StartHour * 60 + StartMin, closing = EndHour * 60 + EndMin;
        if (now == opening || now == closing)
            return endsIncluded;
        return closing < opening ? now > opening || now < closing : now > opening && now < closing;
    }
}
