/*
 * Fills one row from a world's figures and reports a press to the list. The button works only for
 * a world that is online and is not the one the player is in.
 */
namespace Zuvan;

public sealed class UGUIServerListEntry : Component
{
    const string Online = "Online";
    const float HighLoad = 0.8f;
    const float MediumLoad = 0.49f;
    const float MediumLoadOfCurrentWorld = 0.5f;

    public Label serverName = null!, serverPopulation = null!, serverQueue = null!, serverLoad = null!;
    public Label? serverType;
    public Image serverPopulationImage = null!;
    public Sprite serverPopulationLow = null!, serverPopulationMedium = null!, serverPopulationHigh = null!;
    public SceneObject selectedMark = null!;

    WorldServerEntry? entry;
    UGUIServerList? serverList;

    public void SetServerDetails(WorldServerEntry world, UGUIServerList list)
    {
        entry = world;
        // Kept for ServerSelected, which does nothing until both the world and the list have been
        // set.
        serverList = list;
        bool isCurrent = world.Name == ZuvanClient.Instance?.WorldId;
        string status = isCurrent ? "current" : world.Usable("status", "Offline");
        bool isOpen = !isCurrent && status == Online;
        serverName.Text = isOpen ? world.Name : $"{world.Name} ({status})";
        Get<Button>()?.Interactable = isOpen;

        float load = world.Load;
        serverPopulationImage.Enabled = isOpen || isCurrent;
        // At a load of exactly 0.5 another world gets the medium picture, while the current one
        // needs more than 0.5 and still gets the low one.
        serverPopulationImage.Sprite = load > HighLoad ? serverPopulationHigh
            : load > (isCurrent ? MediumLoadOfCurrentWorld : MediumLoad) ? serverPopulationMedium
            : serverPopulationLow;
        serverType?.Text = "";
        // The arms are tried in order: 1 has to come before the test for more than 0.8, or a full
        // world would read "High".
        serverLoad.Text = (load switch { 1 => "Full", > HighLoad => "High", > MediumLoad => "Medium", _ => "Low" }).Translate();
        serverQueue.Text = $"{world.Queue}";
        serverPopulation.Text = $"{world.Population}";
    }

    public void ServerSelected()
    {
        if (entry is not null)
            serverList?.SelectEntry(entry);
    }
}
