namespace Zuvan;

public sealed partial class ZuvanSettings
{
    /// <summary>The names of the item qualities, which count from 1.</summary>
    public OrderedDictionary<int, string> qualityNames = [];

    public void ClientReady()
    {
        ZuvanLogger.LogDebugMessage("GameSettings ClientReady");
        this.ListenForDefinitions("Race", HandleRacePrefabData);
        this.ListenForDefinitions("ActionSettings", HandleActionsPrefabData);
        this.ListenForDefinitions("GameSettings", HandleGamePrefabData);
        ZuvanNetworkHelper network = ZuvanClient.Required.NetworkHelper;
        network.GetPrefabs([], "ActionSettings");
        network.GetPrefabs([], "GameSettings");
    }

    public void HandleGamePrefabData(Props props) => ReadAnswer("game settings", () =>
    {
        int count = props.CountOf("num");
        qualityNames.Clear();
        for (int i = 0; i < count; i++)
        {
            Require(props, $"i{i}");
            qualityNames[i + 1] = props.String($"c{i}");
        }
    });

    public void HandleActionsPrefabData(Props props) => ReadAnswer("actions", () =>
    {
        ZuvanKeySettings keys = settings.keySettings;
        keys.additionalActions = props.List("aNum", i =>
        {
            Require(props, $"k{i}");
            string name = props.String($"a{i}");
            return keys.AdditionalActions(name) ?? new ZuvanKeyDefinition { name = name };
        });
    });

    public void HandleRacePrefabData(Props props) => ReadAnswer("race", () =>
    {
        ZuvanPrefabManager cache = ZuvanPrefabManager.Required;
        new RaceAnswer(props, cache).ReadInto(cache.GetRaceData());
        cache.reloaded++;
    });

    static void Require(Props props, string key)
    {
        if (!props.ContainsKey(key))
            throw new PropertyException(key, "is missing");
    }

    static void ReadAnswer(string kind, Action read)
    {
        try
        {
            read();
        }
        catch (Exception e) when (e is FormatException or OverflowException)
        {
            ZuvanLogger.LogError($"Exception loading {kind} prefab data Exception:{e}");
        }
    }
}
