/*
 * Turns presses and releases over objects in the world into targeting, requests and messages. A
 * click counts when it is pressed and released on the same node, so both handlers store the
 * pressed node and compare it on release. OnLeftClick leads to Select, which runs ActOnSelection
 * and then targets the node or, if it is the target already, replays a click through OnRightClick.
 * That one targets the node and lets Interact take up the first offer that applies. Reach carries
 * the distance measured for the click and decides whether an action runs.
 */
namespace Zuvan;

/// <summary>What a click on an object in the world does.</summary>
public sealed class WorldClicks(CursorLoad carried)
{
    const float SecondsBetweenAutoAttacks = 1;
    const string PortalTooFar = "You need to be closer to the portal to activate it";

    ZuvanNode? pressedToSelect, pressedToInteract;
    float autoAttackLastUse;
    long autoAttackLastOID;

    /// <summary>Targets the node and takes up what it offers. Despite the name, the primary button drives it.</summary>
    public void OnRightClick(bool down, ZuvanNode? node)
    {
        if (ClientAPI.GetPlayerObject() is null)
            return;
        if (down)
        {
            pressedToInteract = node;
            return;
        }

        // This comes before the checks on the node, so a release off the interface empties the
        // cursor even when it ends on nothing or on another object.
        if (!ZuvanUiSystem.IsMouseOverFrame())
            carried.ResetCursor();

        // Something that only this client knows, such as an item on the ground, has no number to target or to ask about.
        if (node?.Node is null || node != pressedToInteract || node.DistanceFromPlayer is not { } distance)
            return;
        if (node.IsTargetable)
            Target(node, responds: !node.Is("deadstate"));
        // A node with a click_handler may become the target, but gets no interaction from here.
        if (!node.Has("click_handler"))
            Interact(node, distance);
    }

    /// <summary>A press on the interface, from which a drag may end over what was pressed before it.</summary>
    public void ForgetPress() => pressedToInteract = null;

    /// <summary>Selects the node. On the one that is selected already, it interacts.</summary>
    public void OnLeftClick(bool down, ZuvanNode? node)
    {
        // A release here throws away the carried item. A drag that began on a living object and
        // ends on the ground does not come in here, because pressedToSelect is still set, and so
        // it throws nothing away.
        if (node is null && !pressedToSelect.Alive)
        {
            if (!down && carried.CursorHasItem() && !ZuvanUiSystem.IsMouseOverFrame())
                carried.StartItemThrowaway();
        }
        else if (down)
        {
            // A press on nothing stores null, which clears a node left over from such a drag. The
            // release that follows can then reach the branch above.
            pressedToSelect = node;
        }
        else if (node is not null && node == pressedToSelect)
        {
            pressedToSelect = null;
            Select(node);
        }
    }

    static void Target(ZuvanNode node, bool responds)
    {
        ClientAPI.SetTarget(node.Oid);
        if (responds && node.Oid != ClientAPI.GetPlayerOid())
            node.Get<MobSoundSet>()?.PlaySoundEvent(MobSoundEvent.Response);
    }

    /// <summary>
    /// Runs before the target changes, and the first matching branch ends it. What has itemstosell
    /// does nothing at this stage and is left to Interact.
    /// </summary>
    static void ActOnSelection(ZuvanNode node, float distance)
    {
        var reach = new Reach(distance, NodeOffers.TalkingReach);
        if (node.Has("arena_portal"))
        {
            reach.DoOrComplain(() =>
            {
                ClientAPI.Write("Retrieving available arenas...");
                node.AskForArenas();
            });
        }
        else if (node.Has("itemstosell"))
            return;
        else if (node.Is("playerShop"))
            node.OpenShop();
        else if (node.Has("arena_flag"))
            reach.DoOrComplain(node.PickUpFlag);
        else if (node.Has("specialUse"))
            ShowIntro(node, reach);
        else if (node.Has("DomeWarden"))
            reach.Do(node.AskAboutDome);
        else if (node.Is("Usable"))
            reach.Do(node.Use);
    }

    static void ShowIntro(ZuvanNode node, Reach reach)
    {
        if (node.ValueOf("specialUse") is "Intro")
            reach.Do(() => ZuvanEventSystem.DispatchEvent(ClientEvents.ShowIntro));
    }

    /// <summary>
    /// Out of reach, a click that starts a walk to the object stays silent, and any other tells the
    /// player the distance.
    /// </summary>
    static void AskOrApproach(ZuvanNode node, Reach reach, Action ask)
    {
        if (ClickWalking.LeadsTo(node.Owner))
            reach.Do(ask);
        else
            reach.DoOrComplain(ask);
    }

    void Select(ZuvanNode node)
    {
        if (node.DistanceFromPlayer is not { } distance)
            return;
        ActOnSelection(node, distance);
        if (!node.IsTargetable)
            return;
        // The first click on a node makes it the target and stops here. The next one finds it
        // targeted and goes on to the interaction.
        if (node.Oid != ClientAPI.GetTargetOid())
        {
            Target(node, responds: true);
            return;
        }

        // The press stores the node that the release is compared with. Without it the release
        // would return before interacting.
        OnRightClick(down: true, node);
        OnRightClick(down: false, node);
    }

    /// <summary>
    /// The order of the tests is the priority: a lootable body that also has quest business is
    /// looted. A match ends the chain even when the player is too far away. At 5 metres looting
    /// fails, its limit being 4, while talking works, its limit being 6.
    /// </summary>
    void Interact(ZuvanNode node, float distance)
    {
        var reach = new Reach(distance, NodeOffers.TalkingReach);
        if (node.Is("lootable"))
            AskOrApproach(node, new(distance, NodeOffers.ArmsReach), node.AskForLoot);
        else if (node.QuestBusiness is { } business)
        {
            ZuvanLogger.LogDebugMessage(business);
            AskOrApproach(node, reach, node.AskForOptions);
        }
        else if (node.Is("playerShop"))
            node.OpenShop();
        else if (node.Is("itemstosell"))
            AskOrApproach(node, reach, node.AskForOptions);
        else if (node.Has("dialogue_available"))
        {
            // Having the property is enough to end the chain. With a value of 0 nothing is asked,
            // and the test for attackable below is not reached.
            if (node.OffersDialogue)
                reach.Do(node.AskForOptions);
        }
        else if (node.Is("bankteller"))
            AskOrApproach(node, reach, node.AskForOptions);
        else if (node.Is("attackable"))
            AutoAttack(node);
        else if (node.ValueOf("specialUse") is "arenaMaster")
            reach.DoOrComplain(() => ZuvanEventSystem.DispatchEvent(ClientEvents.ArenaMasterClick));
        else if (node.Has("specialUse"))
            ShowIntro(node, reach);
        else if (node.Has("arena_portal"))
            reach.DoOrComplain(node.AskForArenas, PortalTooFar);
        else if (node.Has("arena_flag"))
            reach.DoOrComplain(node.PickUpFlag);
        else if (node.Is("Usable"))
            reach.Do(node.Use);
        else if (node.Is("itemavailable"))
            reach.Do(node.AskForItems);
        else if (node.Has("skinnableLevel"))
            reach.Do(node.Skin);
    }

    /// <summary>
    /// After an attack at 10.0 seconds, the same node is ignored up to and including 11.0, while
    /// another node can be attacked at once.
    /// </summary>
    void AutoAttack(ZuvanNode node)
    {
        if (node.IsPeaceful || (node.Oid == autoAttackLastOID && Clock.Now <= autoAttackLastUse + SecondsBetweenAutoAttacks))
            return;
        ZuvanTarget.AttackTarget(node.Oid);
        autoAttackLastUse = Clock.Now;
        autoAttackLastOID = node.Oid;
    }

    /// <summary>Does things only when the player is nearer than the limit.</summary>
    readonly record struct Reach(float Distance, float Limit)
    {
        public void Do(Action action)
        {
            // The limit itself is out of reach: at exactly 6 metres with a limit of 6, nothing
            // runs.
            if (Distance < Limit)
                action();
        }

        public void DoOrComplain(Action action, string? complaint = null)
        {
            if (Distance < Limit)
                action();
            else
                ClientAPI.Write(complaint ?? $"That object is too far away ({Distance:0.#} meters)");
        }
    }
}
