namespace Zuvan;

/// <summary>One thing that an NPC offers to do or to talk about.</summary>
[Shared]
public class NpcInteractionEntry
{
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
        else
            Send($"/startInteraction {interactionID} {interactionType}");
    }

    protected void Send(string command) => NetworkAPI.SendTargetedCommand(npcId?.ToLong() ?? 0, command);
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
