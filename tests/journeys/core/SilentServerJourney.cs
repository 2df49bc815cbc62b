/*
 * Makes the proxy silent and counts the requests that still arrive when the player does the same
 * thing twice. Requests in the first group must be heard both times, and those in the second only
 * once while their answer is outstanding. The proxy falls silent only after the dialogue is open,
 * because opening it takes answers.
 */
namespace Vorlesk.Journeys;

/// <summary>The server hears each press, and says nothing. After a good second the player presses again.</summary>
public sealed class SilentServerJourney : VillageJourney
{
    [Fact]
    public void OnlyWhatCostsIsNotAskedForAgain()
    {
        PacketLoss = 0;
        PlayAs(Warrior);
        EnterVillage();
        TalkTo("Old Emrys", "Tell me of the valley", "What lies beyond the old gate?");
        long emrys = Villager("Old Emrys").Oid;
        StandIn.Proxy.Silent = true;

        AssertHeard(2, new()
        {
            ["/getNpcInteractions"] = () => NpcInteraction.Required.GetInteractionOptionsForNpc(emrys),
            ["/dialogueOption"] = () => Player.Click("Dialogue > Let me ask something else."),
            ["/ability"] = () => Abilities.Required.GetAbility(AbilityIds.Might)!.Activate(),
            ["combat.DODGE"] = () => Player.Press(Key.V),
            ["inventory.DRAW_WEAPON"] = () => Player.Press(Key.X),
            ["/gm"] = UGUIAdminPanel.Instance!.ToggleGMMode,
            ["web3manager.XMISSION_LIST"] = Scenes.Find<UGUICharacterEquipFrame>()!.ShowWeb3,
            ["guild.guildCommand"] = () => ZuvanGuild.Instance!.SendGuildCommand("invite", OID.fromLong(emrys), null),
            ["voxel.PAY_TAX_CLAIM"] = () => ClaimRequests.SendPayTaxForClaim(1, confirmed: false),
        });
        // The request names partly repeat those above with other arguments: a guild invitation may
        // be sent again, a promotion may not. The two groups need separate calls, as the names are
        // keys and the count starts afresh.
        AssertHeard(1, new()
        {
            ["/dialogueOption"] = () => Player.Click("Dialogue > I will take it, for 20 copper."),
            ["/ability"] = () => Abilities.Required.GetAbility(AbilityIds.Guard)!.Activate(),
            ["guild.guildCommand"] = () => ZuvanGuild.Instance!.SendGuildCommand("promote", OID.fromLong(emrys), null),
            ["zv.WHEEL_OF_FATE_ROLL"] = () => Scenes.Find<UGUIWheelOfFate>()!.Roll(1),
        });
    }

    /// <summary>
    /// Does all presses, waits 1.1 seconds and does them all again. A request may arrive as an
    /// extension message or as a typed command, so both are counted, commands by their beginning
    /// because arguments follow.
    /// </summary>
    void AssertHeard(int times, Dictionary<string, Action> presses)
    {
        Received.Clear();
        for (int time = 0; time < 2; time++)
        {
            foreach (Action press in presses.Values)
                press();
            StepSeconds(1.1f);
        }

        Assert.All(presses.Keys, request => Assert.Equal(
            times, Received.Extensions(request).Count + Received.Commands.Count(command => command.StartsWith(request))));
    }
}
