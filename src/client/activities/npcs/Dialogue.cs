/*
 * Turns a server message into a dialogue node with its replies. Read fills the node first and then
 * its actions, because each reply copies the node's dialogueID and npcId; PerformDialogueAction
 * hands over to the chosen reply's own StartInteraction.
 */
namespace Zuvan;

/// <summary>One node of a dialogue: what the NPC says, and what the player may reply.</summary>
[Shared]
public sealed class Dialogue
{
    public int dialogueID;
    public string title = "";
    public string text = "";
    public string audioClip = "";
    public List<DialogueAction> actions = [];
    /// <summary>
    /// Null when the message names no NPC; the replies then carry null as well.
    /// </summary>
    public OID? npcId;

    public static Dialogue Read(Props props)
    {
        var node = new Dialogue
        {
            dialogueID = props.Int("dialogueID"),
            title = props.String("title"),
            text = props.String("text"),
            audioClip = props.String("audio"),
            npcId = props.OidOrNone("npcOid"),
        };
        node.actions = props.Rows("numOptions", "option#*").ReadEach(row => new DialogueAction
        {
            interactionType = row.String("action"),
            interactionID = row.Int("actionID"),
            interactionTitle = row.String("text"),
            currency = row.Int("curr"),
            currencyAmmount = row.Long("currA"),
            itemId = row.Int("item"),
            audioClip = row.String("audio"),
            dialogueID = node.dialogueID,
            npcId = node.npcId,
        });
        return node;
    }

    /// <summary>
    /// The node isn't consulted: the action carries its own copy of the ids.
    /// </summary>
    public void PerformDialogueAction(DialogueAction action) => action.StartInteraction();
}
