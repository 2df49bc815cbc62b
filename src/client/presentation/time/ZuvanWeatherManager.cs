/*
 * Takes the server's weather messages and holds their values for the client to read. Once OnStart
 * has claimed the single instance, it listens for two messages: one replaces the table of
 * profiles, the other updates the weather, the clock and the current profile. sceneLoaded decides
 * through apioff whether the calendar is announced, and has the clock set afresh after a scene
 * outside the world.
 */
namespace Zuvan;

public sealed record WeatherProfile(int id = -1, string name = "");

/// <summary>Keeps the weather and the calendar as the server last told them.</summary>
public sealed partial class ZuvanWeatherManager : Component
{
    public float Temperature, Humidity;
    public float WindDirection, WindSpeed, WindTurbulence;
    public float FogHeightPower, FogHeightMax, FogDistancePower, FogDistanceMax;
    public float RainPower, RainPowerTerrain, RainMinHeight, RainMaxHeight;
    public float HailPower, HailPowerTerrain, HailMinHeight, HailMaxHeight;
    public float SnowPower, SnowPowerTerrain, SnowMinHeight, SnowAge;
    public float ThunderPower;
    public float CloudPower, CloudMinHeight, CloudMaxHeight, CloudSpeed;
    public float MoonPhase, Season;

    /// <summary>The name of the weather that holds now.</summary>
    public string profile = "";

    /// <summary>
    /// Keeps the order in which the server listed the profiles. If an id comes twice, the later
    /// profile takes the place of the earlier.
    /// </summary>
    readonly OrderedDictionary<int, WeatherProfile> profiles = [];

    /// <summary>Outside the world the calendar runs, but is not announced.</summary>
    bool apioff = true;

    public static ZuvanWeatherManager? Instance => Singleton<ZuvanWeatherManager>.Instance;

    /// <summary>
    /// This is the live table, not a copy: whoever holds on to it sees it emptied and refilled by
    /// the next list.
    /// </summary>
    public IReadOnlyDictionary<int, WeatherProfile> Profiles => profiles;

    public void HandleWeatherProfiles(Props props)
    {
        // All rows are read before the table is cleared, so a row that fails to convert leaves the
        // old profiles standing.
        var received = props.Rows("num", "*#").ConvertAll(row => new WeatherProfile(row.Int("id"), row.String("name")));
        profiles.Clear();
        foreach (WeatherProfile each in received)
            profiles[each.id] = each;
        ZuvanEventSystem.DispatchEvent(ClientEvents.WeatherProfileUpdate);
    }

    public void HandleWeatherSync(Props props)
    {
        ReadWeather(props);
        SyncClock(props);
        // A sync without a profile keeps the current one. A new name makes the next announcement
        // rebuild its texts, even within the same minute.
        profile = props.String("profile", null) ?? profile;
    }

    protected override void OnStart()
    {
        // An instance that fails to claim the place hears no messages, and as sceneLoaded is not
        // registered for it, its apioff stays true and it announces nothing.
        if (!Singleton<ZuvanWeatherManager>.Claim(this))
            return;
        this.ListenToServer("zv.weather_Profiles", HandleWeatherProfiles);
        this.ListenToServer("zv.weather_sync", HandleWeatherSync);
        Scenes.Loaded.Add(sceneLoaded);
    }

    void sceneLoaded(string scene)
    {
        apioff = ClientAPI.IsOutsideWorld(scene);
        // Entering the world must not clear the flag, hence |=. It stays set until SyncClock has
        // used it to jump to the server's time.
        firstSync |= apioff;
    }

    /// <summary>
    /// Each field is its own default, so a message with only "temperature" leaves the other values
    /// as they were. The date in SyncClock falls back to fixed defaults instead.
    /// </summary>
    void ReadWeather(Props props)
    {
        Temperature = props.Float("temperature", Temperature);
        Humidity = props.Float("humidity", Humidity);
        WindDirection = props.Float("windDirection", WindDirection);
        WindSpeed = props.Float("windSpeed", WindSpeed);
        WindTurbulence = props.Float("windTurbulence", WindTurbulence);
        FogHeightPower = props.Float("fogHeightPower", FogHeightPower);
        FogHeightMax = props.Float("fogHeightMax", FogHeightMax);
        FogDistancePower = props.Float("fogDistancePower", FogDistancePower);
        FogDistanceMax = props.Float("fogDistanceMax", FogDistanceMax);
        RainPower = props.Float("rainPower", RainPower);
        RainPowerTerrain = props.Float("rainPowerTerrain", RainPowerTerrain);
        RainMinHeight = props.Float("rainMinHeight", RainMinHeight);
        RainMaxHeight = props.Float("rainMaxHeight", RainMaxHeight);
        HailPower = props.Float("hailPower", HailPower);
        HailPowerTerrain = props.Float("hailPowerTerrain", HailPowerTerrain);
        HailMinHeight = props.Float("hailMinHeight", HailMinHeight);
        HailMaxHeight = props.Float("hailMaxHeight", HailMaxHeight);
        SnowPower = props.Float("snowPower", SnowPower);
        SnowPowerTerrain = props.Float("snowPowerTerrain", SnowPowerTerrain);
        SnowMinHeight = props.Float("snowMinHeight", SnowMinHeight);
        SnowAge = props.Float("snowAge", SnowAge);
        ThunderPower = props.Float("thunderPower", ThunderPower);
        CloudPower = props.Float("cloudPower", CloudPower);
        CloudMinHeight = props.Float("cloudMinHeight", CloudMinHeight);
        CloudMaxHeight = props.Float("cloudMaxHeight", CloudMaxHeight);
        CloudSpeed = props.Float("cloudSpeed", CloudSpeed);
        MoonPhase = props.Float("moonPhase", MoonPhase);
        Season = props.Float("season", Season);
    }
}
