using Dornwix;

namespace Zuvan;

/// <summary>One thing that an NPC offers to do or to talk about.</summary>
[Shared]
public class NpcInteractionEntry
{
    /// <summary>The kinds that open the NPC crafting window.</summary>
    static readonly Dictionary<string, (string Station, string SourceType)> crafts = new()
    {
        ["Crafting Blacksmith"] = ("CraftingBlacksmith", CraftingSource.Blacksmith),
        ["Crafting Medic"] = ("CraftingMedic", "Medic"),
        ["Crafting Miner"] = ("CraftingMiner", "Miner"),
        ["Crafting Easter"] = ("CraftingEaster", "Easter Bunny"),
        ["Crafting Halloween"] = ("CraftingHalloween", "Jack Pumpkin"),
    };

    /// <summary>The kind of option. Most kinds mean nothing to the client, and only go back to the server.</summary>
    public string interactionType = "";

    public string interactionTitle = "";

    /// <summary>For the quest kinds, the quest's definition.</summary>
    public int interactionID;

    /// <summary>None for an option that the client has made up.</summary>
    public OID? npcId;

    public int currency = -1;
    public long currencyAmmount;

    /// <summary>The template of an item that is shown with the option; 0 for none.</summary>
    public int itemId;

    public string audioClip = "";

    public virtual void StartInteraction()
    {
        NpcInteraction.Required.PlayVoice(audioClip);
        if (interactionType == "Bank")
            Inventory.Required.RequestBankInfo();
        else if (interactionType == "Blacksmith")
            LeaveFor(npc => UGUICraftingPanelNew.Instance?.ShowEmpty(npc, CraftingSource.Blacksmith));
        else if (crafts.TryGetValue(interactionType, out var craft))
            LeaveFor(npc => UGUICustomCrafting.Instance?.ShowCrafting(craft.Station, npc, craft.SourceType));
        else
            Send($"/startInteraction {interactionID} {interactionType}");
    }

    protected void Send(string command) =>
        NetworkAPI.SendTargetedCommandOnce(npcId?.ToLong() ?? 0, command, costs: currencyAmmount >= 1);

    /// <summary>Opens one of the current NPC's windows in place of the conversation.</summary>
    static void LeaveFor(Action<long> open)
    {
        if (NpcInteraction.Required.NpcId is { } npc)
            open(npc.ToLong());
        ZuvanEventSystem.DispatchEvent(ClientEvents.CloseNpcDialogue);
    }
}

/// <summary>A reply in a dialogue. Whatever its kind, the server decides what comes of it.</summary>
[Shared]
public sealed class DialogueAction : NpcInteractionEntry
{
    public int dialogueID;

    public override void StartInteraction()
    {
        Send($"/dialogueOption {dialogueID} {interactionType} {interactionID}");
        ZuvanLogger.LogDebugMessage("Dialogue Clicked");
    }
}
