using System.Globalization;

namespace Zuvan;

/// <summary>
/// Remembers for a day which shops the player has visited. A numbered slot of the preferences names the shop, and the shop's
/// own key holds the time.
/// </summary>
public sealed class ShopView : Component
{
    const int HoursRemembered = 24;
    const string OutOfOrder = "from must not be after to";

    public int shop_view_max = 100;
    public string format = "yyyy-MM-dd HH:mm:ss";

    /// <summary>The time of the visit, by the shop's identifier.</summary>
    public readonly Dictionary<string, string> shop_view_list = [];

    static DateTime Now => Clock.Wall.DateTime;

    IEnumerable<string> Slots => Enumerable.Range(0, shop_view_max).Select(slot => $"shop_list{slot}");

    /// <summary>How often the clock strikes the hour between two times.</summary>
    public static int HourStrikesBetween(DateTime from, DateTime to) => from > to
        ? throw new ArgumentException(OutOfOrder)
        : (int)(to.Ticks / TimeSpan.TicksPerHour - from.Ticks / TimeSpan.TicksPerHour);

    /// <summary>A visit takes the first free slot, or else that of the oldest one. A second visit changes nothing.</summary>
    public void AddOidOnList(string oid)
    {
        string time = Now.ToString(format, CultureInfo.InvariantCulture);
        if (!shop_view_list.TryAdd(oid, time))
            return;
        string slot = Slots.FirstOrDefault(slot => Preferences.GetText(slot) == oid)
            ?? Slots.FirstOrDefault(slot => !Preferences.Has(slot))
            ?? Slots.MinBy(slot => VisitIn(slot) ?? DateTime.MinValue)!;
        if (Preferences.GetText(slot) != oid)
            Forget(slot);
        Preferences.SetText(slot, oid);
        Preferences.SetText(oid, time);
    }

    protected override void OnStart()
    {
        DateTime now = Now;
        foreach (string slot in Slots)
        {
            if (VisitIn(slot) is not { } visit)
                continue;

            // The clock has been put back. The slots from here on wait for the next start.
            if (visit > now)
            {
                ZuvanLogger.LogDebugMessage(OutOfOrder);
                return;
            }

            string shop = Preferences.GetText(slot);
            if (HourStrikesBetween(visit, now) > HoursRemembered)
                Forget(slot);
            else
                shop_view_list.TryAdd(shop, Preferences.GetText(shop));
        }
    }

    DateTime? VisitIn(string slot)
    {
        string time = Preferences.GetText(Preferences.GetText(slot));
        return DateTime.TryParseExact(time, format, CultureInfo.InvariantCulture, DateTimeStyles.None, out DateTime visit)
            ? visit
            : null;
    }

    void Forget(string slot)
    {
        if (!Preferences.Has(slot))
            return;
        string shop = Preferences.GetText(slot);
        shop_view_list.Remove(shop);
        Preferences.Delete(shop);
        Preferences.Delete(slot);
    }
}
