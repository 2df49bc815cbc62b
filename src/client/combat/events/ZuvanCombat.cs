/*
 * Turns combat and duel messages from the server into client events once ClientReady has
 * subscribed to them. Each combat message is parsed into a CombatEvent, which first ends the wait
 * on the player's own ability and then, by its kind, is dropped, passed on as a casting event or
 * announced, with an animation on the target for criticals and misses. A duel challenge becomes a
 * question whose answer goes back as a slash command. Separately, objects other than the player
 * are hidden while they are spirits.
 */
namespace Zuvan;

/// <summary>Turns the server's combat messages into client events, answers duel challenges and hides spirits.</summary>
public sealed partial class ZuvanCombat : Component
{
    public string healthStat = "health";
    public string healthMaxStat = "health-max";
    public string CriticAnimTrigerProperty = "Critic";
    public string EvadedAnimTrigerProperty = "Evaded";

    /// <summary>An ability used without a target picks one within this many degrees of the camera's line.</summary>
    public float angleToAutoSelectSingleTarget = 30;

    public static ZuvanCombat? Instance => Singleton<ZuvanCombat>.Instance;

    public void ClientReady()
    {
        this.ListenToServer("combat_event", HandleCombatEvent);
        this.ListenToServer("combat_text", _ => { });
        this.ListenToServer("Duel_Challenge", HandleDuelChallenge);
        this.ListenToServer("Duel_Challenge_End", _ => this.WithdrawQuestion());
        this.WatchAll("state", HideSpirit);
        // Objects are checked on arrival as well as on a change of state, so that one which is
        // already a spirit when it appears is hidden too.
        ClientAPI.WorldManager.ObjectAdded.Add(this, HideArrivingSpirit);
    }

    public void HandleCombatEvent(Props props)
    {
        CombatEvent happened = CombatEvent.Read(props);
        // A missing caster equals no player, so it ends no wait. This stands ahead of the switch
        // so that kinds which are dropped there, such as CombatDodged, still free the ability that
        // caused them.
        if (happened.Caster?.ToLong() == ClientAPI.GetPlayerOid())
        {
            // During the cast a second press would only be refused.
            if (happened.Kind == "CastingStarted")
                RunAfter(ZuvanTimeTool.ToSeconds(happened.Value1), () => AbilityCommand.EndWait(happened.AbilityId));
            else
                AbilityCommand.EndWait(happened.AbilityId);
        }

        switch (happened.Kind)
        {
            case "CombatDodged" or "CombatBlocked" or "CombatParried" or "CombatEvaded" or "CombatImmune":
            case "CombatBuffGained" or "CombatDebuffGained" or "CombatBuffLost" or "CombatDebuffLost":
                break;
            case "CastingStarted":
                // A cast without a length raises no event, so the casting bar is not started for
                // it.
                if (happened.Value1 > 0)
                {
                    ZuvanEventSystem.DispatchEvent(
                        ClientEvents.CastingStarted, $"{ZuvanTimeTool.ToSeconds(happened.Value1)}", $"{happened.Caster}",
                        $"{happened.AbilityId}");
                }

                break;
            case "CastingCancelled":
                // The caster goes second, as in CastingStarted, because UGUICastingBar reads it
                // from args[1] in both to tell whether the cast is the player's.
                ZuvanEventSystem.DispatchEvent(ClientEvents.CastingCancelled, $"{happened.AbilityId}", $"{happened.Caster}");
                break;
            case "CombatDamageCritical":
                Animate(happened.Target, CriticAnimTrigerProperty);
                Announce(happened);
                break;
            case "CombatMissed":
                Animate(happened.Target, EvadedAnimTrigerProperty);
                // The word travels in the place of the amount, where other kinds send Value1.
                Announce(happened, "Missed");
                break;
            default:
                Announce(happened);
                break;
        }
    }

    public void HandleDuelChallenge(Props props)
    {
        string challenger = props.String("challenger");

        // An answer names no challenger, so the one to an earlier challenge would be taken for this one's.
        this.WithdrawQuestion();
        this.Ask<object?>(
            $"{challenger} has challenged you to a Duel. Do you accept the challenge?", null, DuelChallengeResponse,
            traits: QuestionTraits.IsInvitation);
    }

    public void DuelChallengeResponse(object? context, bool accepted) =>
        NetworkAPI.SendCommand(accepted ? "/duelAccept" : "/duelDecline");

    protected override void OnStart() => Singleton<ZuvanCombat>.Claim(this);

    // A creature that plays plain clips has no triggers, and reports being asked for one as an error.
    static void Animate(OID? target, string trigger)
    {
        // A target that is null, has no node or has no controller fails the pattern, and nothing
        // is played.
        if (ClientAPI.GetObjectNode(target)?.MobController is { } controller and not ZuvanLegacyAnimationMobController3D)
            controller.PlayAnimationTrigger(trigger, "", 1);
    }

    /// <summary>
    /// Listeners read the arguments by position, so their order is part of the contract. An event
    /// without a caster is logged and goes no further, though a critical or a miss has by then
    /// played its animation.
    /// </summary>
    static void Announce(CombatEvent happened, string? amount = null)
    {
        if (happened.Caster is null)
        {
            ZuvanLogger.LogError($"COMBAT_EVENT Exception:{happened.Kind} has no caster");
            return;
        }

        ZuvanEventSystem.DispatchEvent(
            ClientEvents.CombatEvent, happened.Kind, $"{happened.Caster}", $"{happened.Target}", amount ?? $"{happened.Value1}",
            $"{happened.Value2}", $"{happened.AbilityId}", $"{happened.EffectId}", happened.Value3, happened.Value4);
    }

    static void HideArrivingSpirit(ZuvanObjectNode node)
    {
        if (node.IsSpirit)
            HideSpirit(node);
    }

    static void HideSpirit(ZuvanObjectNode node)
    {
        // The player's own figure is left alone. Active is set both ways, so any other figure
        // comes back when its state is no longer a spirit's.
        if (node.Oid != ClientAPI.GetPlayerOid())
            node.GameObject?.Active = !node.IsSpirit;
    }

    sealed record CombatEvent(
        string Kind, OID? Caster, OID? Target, int AbilityId, int EffectId, int Value1, int Value2, string Value3, string Value4)
    {
        public static CombatEvent Read(Props props) => new(
            props.String("event"), Party(props, "caster"), Party(props, "target"), props.Int("abilityID"), props.Int("effectID"),
            props.Int("value1"), props.Int("value2"), props.String("value3"), props.String("value4"));

        // The key must be there, though it may hold nobody.
        static OID? Party(Props props, string key) => props.ContainsKey(key) ? props.OidOrNone(key) : props.Oid(key);
    }
}
