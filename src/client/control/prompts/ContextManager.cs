/*
 * Each frame OnUpdate adds up how long the action key is held on the focused object, and once that
 * reaches its interactTime, Interact carries out the first action that the node qualifies for. The
 * focus comes from the sensor routine that OnStart begins, which repeats every secondsToCheck and
 * sets closestContext and closestContextNode. The time, the key's state and the interacted flag
 * last between frames, so that one press acts once.
 */
namespace Zuvan;

/// <summary>Puts prompts over the objects around the player, and acts on the focused one when the action key is held.</summary>
public sealed partial class ContextManager : Component
{
    public const string CanvasTag = "ContextUI";

    float lastInteractTime;
    bool keybindDown;

    /// <summary>The key has acted, and does nothing more until it is pressed anew.</summary>
    bool interacted;

    public static ContextManager? Instance => Singleton<ContextManager>.Instance;

    ContextInfo? FocusedInfo => closestContext.OrNone?.contextInfo.OrNone;

    /// <summary>There is no test of the distance: the sensor has made it.</summary>
    public void Interact(ZuvanNode? contextNode)
    {
        // Set before the test for a node, so the press is spent even when there is nothing to act
        // on.
        interacted = true;
        if (contextNode.OrNone is not { } node)
            return;
        if (node.Is("lootable"))
            Loot(node);
        else if (node.QuestBusiness is not null)
            node.AskForOptions();
        else if (node.Is("playerShop"))
            node.OpenShop();
        else if (node.Is("itemstosell"))
            node.AskForOptions();
        else if (node.Has("dialogue_available"))
        {
            // A node that has the property but offers nothing stops here and does not fall through
            // to the later actions.
            if (node.OffersDialogue)
                node.AskForOptions();
        }
        else if (node.Is("bankteller"))
            node.AskForOptions();
        else if (node.Is("Usable"))
            node.Use();
        else if (node.Is("itemavailable"))
            node.AskForItems();
        else if (node.Has("skinnableLevel"))
            node.Skin();
        else if (FocusedInfo?.resourceNode.OrNone is { } resource)
            resource.HarvestResource();
        else if (FocusedInfo?.claimObject.OrNone is { } built)
            built.Interact();
        else
            FocusedInfo?.interactiveObject.OrNone?.StartInteraction();
    }

    protected override void OnStart()
    {
        FindCanvas(Scenes.ActiveName);
        Scenes.Loaded.Add(FindCanvas);
        AtTeardown(() => Scenes.Loaded.Remove(FindCanvas));
        if (Singleton<ContextManager>.Claim(this))
            StartRoutine(checkSensorsAndRange(secondsToCheck));
    }

    protected override void OnUpdate()
    {
        if (!centerPointSensor.Alive)
            centerPointSensor = ClientAPI.GetPlayerObject()?.GetControllingTransform();

        // The release may come while nothing has the focus, or while the player types.
        ZuvanKeyDefinition? action = Hotkeys.Bindings?.action;
        keybindDown &= action is { IsHeld: true };
        if (closestContextNode.Alive && FocusedInfo is { } focused)
        {
            // Only a press made while something has the focus starts a hold; a key already down
            // does not.
            keybindDown |= Hotkeys.WasPressed(action) && action!.IsHeld;
            GatherHold(focused);
        }

        if (keybindDown)
            return;
        // After a release the time drains as fast as it grew: 0.1 seconds of holding are gone 0.1
        // seconds later, and a press before that goes on from what is left.
        lastInteractTime = Math.Max(0, lastInteractTime - Clock.Delta);
        interacted = false;
    }

    /// <summary>
    /// A canvas that still lives is kept; otherwise each scene load looks for one again.
    /// </summary>
    void FindCanvas(string scene) => contextCanvas = contextCanvas.OrNone ?? Scenes.FindTagged(CanvasTag);

    void GatherHold(ContextInfo focused)
    {
        if (keybindDown && !interacted && !ZuvanCursor.PointerIsOverUI)
        {
            lastInteractTime += Clock.Delta;
            if (lastInteractTime >= focused.interactTime)
            {
                Interact(closestContextNode);
                lastInteractTime = 0;
            }
        }

        closestContext?.interactFiller?.FillAmount = lastInteractTime / focused.interactTime;
    }

    void Loot(ZuvanNode node)
    {
        ZuvanLogger.LogDebugMessage("Interact");
        if (FocusedInfo?.lootObject.OrNone is { } item)
        {
            ZuvanLogger.LogDebugMessage("Interact Loot");
            item.Loot();
        }
        else
        {
            node.AskForLoot();
        }
    }
}
