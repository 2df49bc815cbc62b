/*
 * Lends a fixed set of panels to combat texts and chat bubbles. PanelFor and PanelForClaim get an
 * entry from TakeEntry, bind it to a mob or a building, and return its panel for the caller to
 * fill. PlacePooled moves the entries in use from the controller's late update, and Release ends a
 * loan by clearing the binding and switching the panel off.
 */
namespace Zuvan;

/// <summary>One panel of the pool, and what it is shown over. It is free while the panel is switched off.</summary>
public sealed class CombatTextData(UGUIFloatingMobPanel panel)
{
    public UGUIFloatingMobPanel FloatingPanel { get; } = panel;

    public Renderer? RendererReference { get; set; }

    public float LastTimeUsed { get; set; }

    public ZuvanObjectNode? CurrentNode { get; set; }

    public ClaimObject? CurrentCliamObject { get; set; }

    /// <summary>
    /// Place switches off a panel that is too far away, so such an entry is free too, though its
    /// node or building is still set.
    /// </summary>
    public bool IsFree => !FloatingPanel.Owner.ActiveInHierarchy;
}

public sealed partial class UGUIFloatingMobPanelController
{
    public int CombatTextPoolAmount = 50;

    public List<CombatTextData> ALLcombatTextData { get; } = [];

    /// <summary>The entry that was taken longest ago, or -1 for an empty pool.</summary>
    public int GetCombatTextToReset() =>
        ALLcombatTextData.Count == 0 ? -1 : ALLcombatTextData.Index().MinBy(entry => entry.Item.LastTimeUsed).Index;

    /// <summary>
    /// Panels pass their ThisPanelID as the index. That works because FillPool numbers them in list
    /// order, so the list must not be sorted or thinned out.
    /// </summary>
    internal void Release(int index)
    {
        CombatTextData entry = ALLcombatTextData[index];
        entry.CurrentNode = null;
        entry.CurrentCliamObject = null;
        entry.RendererReference = null;
        entry.FloatingPanel.Owner.Active = false;
    }

    void FillPool()
    {
        for (int i = 0; i < CombatTextPoolAmount; i++)
        {
            UGUIFloatingMobPanel panel = MakePanel(ClientAPI.GetPlayerObject(), showPlayerName);
            panel.FloatingPanelController = this;
            panel.ThisPanelID = i;
            panel.Owner.Active = false;
            ALLcombatTextData.Add(new(panel));
        }
    }

    /// <param name="joins">Shares the panel of a text that the object is showing already.</param>
    UGUIFloatingMobPanel? PanelFor(ZuvanObjectNode node, bool joins)
    {
        if (!UseNewCombatTexts)
            return activePanels.GetValueOrDefault(node);
        // A hit does not join, so it takes an entry of its own and several hits on one mob can
        // float at once.
        CombatTextData? showing = joins ? ALLcombatTextData.Find(entry => !entry.IsFree && entry.CurrentNode == node) : null;
        if ((showing ?? TakeEntry()) is not { } taken)
            return null;
        taken.CurrentNode = node;
        taken.LastTimeUsed = Clock.Now;
        taken.FloatingPanel.SetMobDetails(node, true);
        return taken.FloatingPanel;
    }

    UGUIFloatingMobPanel? PanelForClaim(string? claimText, string? objectText)
    {
        // A missing or unreadable number becomes -1, which the check below turns away together
        // with 0.
        int claimId = int.TryParse(claimText, out int id) ? id : -1, objectId = int.TryParse(objectText, out id) ? id : -1;
        ZuvanLogger.LogDebugMessage($"OnEvent claimId={claimId} claimObjectId={objectId}");
        if (claimId <= 0 || objectId <= 0 ||
            WorldBuilder.Instance?.GetClaim(claimId)?.claimObjects.GetValueOrDefault(objectId).OrNone is not { } building)
            return null;

        // Has to be read before TakeEntry, which may use up the last free entry. The renderer is
        // set after it, because Release clears that field.
        bool isPoolFull = !ALLcombatTextData.Exists(entry => entry.IsFree);
        if (TakeEntry() is not { } taken)
            return null;
        taken.CurrentCliamObject = building;
        taken.LastTimeUsed = Clock.Now;
        taken.RendererReference = isPoolFull ? building.Owner.GetInChildren<Renderer>() : null;
        taken.FloatingPanel.SetClaimObject(building);
        return taken.FloatingPanel;
    }

    CombatTextData? TakeEntry()
    {
        // With no entry free, the smallest LastTimeUsed loses its panel: one taken at 12.0 goes
        // before one taken at 12.5. An empty pool gives -1, and the caller gets no panel.
        int index = ALLcombatTextData.FindIndex(entry => entry.IsFree) is >= 0 and var free ? free : GetCombatTextToReset();
        if (index < 0)
            return null;
        Release(index);
        CombatTextData taken = ALLcombatTextData[index];

        // A panel that was hidden or taken over still holds what another object said.
        taken.FloatingPanel.ClearTexts();
        taken.FloatingPanel.Owner.Active = true;
        return taken;
    }

    void PlacePooled(Camera camera)
    {
        foreach (CombatTextData entry in ALLcombatTextData)
        {
            if (entry.IsFree)
                continue;
            Vector3? target = entry.CurrentNode is { GameObject: not null } node
                ? node.Position
                : entry.CurrentCliamObject.OrNone?.Owner.Position;
            if (target is null)
            {
                Release(entry.FloatingPanel.ThisPanelID);
                return;
            }

            Place(entry.FloatingPanel, camera, target.Value, entry.RendererReference);
        }
    }
}
