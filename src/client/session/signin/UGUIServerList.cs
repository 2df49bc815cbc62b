/*
 * Lists the worlds, keeps the player's choice and connects to it. The ShowServerList event opens
 * the panel, an entry reports its choice through SelectEntry, and ConnectToSelectedServer starts a
 * task that OnUpdate watches until character selection can begin.
 */
namespace Zuvan;

/// <summary>The worlds to choose from. It opens when the master server leaves the choice to the player.</summary>
public sealed class UGUIServerList : ZuList<UGUIServerListEntry>
{
    public SceneObject panel = null!;

    List<WorldServerEntry> serverEntries = [];
    WorldServerEntry? selectedEntry;
    Task<bool>? connectTask;

    public bool CanConnect => selectedEntry is not null;

    public override void Show()
    {
        Owner.Active = true;
        showing = true;
        panel.Active = true;
        Refresh();
    }

    public override void Hide()
    {
        // Only the panel is switched off; the owner stays active until OnConnected.
        showing = false;
        panel.Active = false;
    }

    public override int NumberOfCells()
    {
        // Takes a snapshot, so the indexes given to UpdateCell refer to the list that was counted.
        // It has to run before the cells are filled.
        serverEntries = [.. ZuvanClient.Instance?.WorldServerMap.Values ?? []];
        return serverEntries.Count;
    }

    public override void UpdateCell(int index, UGUIServerListEntry cell)
    {
        cell.SetServerDetails(serverEntries[index], this);
        // Compared by name, so the mark survives a refresh that brings new entry objects.
        cell.selectedMark.Active = serverEntries[index].Name == selectedEntry?.Name;
    }

    public void SelectEntry(WorldServerEntry entry)
    {
        selectedEntry = entry;
        ReloadCells();
    }

    public void ConnectToSelectedServer()
    {
        if (selectedEntry is not { } chosen)
            return;
        Hide();
        selectedEntry = null;
        // A null task means there is nothing to wait for, and no message is shown.
        connectTask = ZuvanClient.Required.ConnectToGameServer(chosen.Name);
        if (connectTask is not null)
            CharacterSelectionCreationManager.Instance?.DialogMessage = "Please wait...";
    }

    protected override void OnCreate()
    {
        this.Listen(ClientEvents.ShowServerList, Show);
        ClearAllCells();
        Refresh();
        Hide();
    }

    protected override void OnUpdate()
    {
        if (connectTask is not { IsCompleted: true } finished)
            return;
        connectTask = null;
        // Success is tested before Result, which would throw for a failed or cancelled task.
        if (finished is { IsCompletedSuccessfully: true, Result: true })
            OnConnected();
    }

    void OnConnected()
    {
        if (CharacterSelectionCreationManager.Instance is not { } screens)
            return;
        screens.StartCharacterSelection(fromCreate: false);
        Owner.Active = false;
    }
}
