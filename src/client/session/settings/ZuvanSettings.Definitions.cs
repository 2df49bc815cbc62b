/*
 * Asks the server for definitions and stores the answers. ClientReady registers three handlers and
 * sends two requests; the one for races is not sent here. Each handler does its reading inside
 * ReadAnswer, which gives MessageGuard an error text naming the kind of data.
 */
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
        // The handlers are registered before the requests go out, so that an answer finds them.
        network.GetPrefabs([], "ActionSettings");
        network.GetPrefabs([], "GameSettings");
    }

    public void HandleGamePrefabData(Props props) => ReadAnswer("game settings", () =>
    {
        List<MessageRow> qualities = props.Rows("num", "*#");
        qualityNames.Clear();
        foreach (MessageRow row in qualities)
        {
            Require(row, "i");
            // Row index 0 becomes quality 1.
            qualityNames[row.Index + 1] = row.String("c");
        }
    });

    public void HandleActionsPrefabData(Props props) => ReadAnswer("actions", () =>
    {
        ZuvanKeySettings keys = settings.keySettings;
        // The new list replaces the old one only after all rows are converted, so a row that
        // throws leaves the old list in place.
        keys.additionalActions = props.Rows("aNum", "*#").ConvertAll(row =>
        {
            Require(row, "k");
            string name = row.String("a");
            return keys.AdditionalActions(name) ?? new ZuvanKeyDefinition { name = name };
        });
    });

    public void HandleRacePrefabData(Props props) => ReadAnswer("race", () =>
    {
        ZuvanPrefabManager cache = ZuvanPrefabManager.Required;
        new RaceAnswer(props, cache).ReadInto(cache.GetRaceData());
        // Counts only readings that finished; an exception in ReadInto skips it.
        cache.reloaded++;
    });

    static void Require(MessageRow row, string field) => _ = row[field];

    static void ReadAnswer(string kind, Action read) =>
        MessageGuard.Run($"Exception loading {kind} prefab data Exception:", read);
}
