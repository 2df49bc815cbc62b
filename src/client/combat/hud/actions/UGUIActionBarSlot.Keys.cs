namespace Zuvan;

public sealed partial class UGUIActionBarSlot
{
    /// <summary>A shot at the ground is aimed this far above it.</summary>
    const float AimAboveGround = 0.8f;

    public Key activateKey;

    /// <summary>The key went down with Control, which may be up again before it.</summary>
    bool isChord;

    /// <summary>With Control, a digit sends an emoji instead.</summary>
    static bool IsControlHeld => (Input.Modifiers & Modifiers.Control) != 0;

    protected override void OnUpdate()
    {
        isChord = IsControlHeld || (isChord && !Input.WasPressed(activateKey));
        if (activateKey == Key.None || barNum != Actions.Instance?.MainActionBar || ClientAPI.UIHasFocus())
            return;
        if (action?.actionObject is ZuvanInventoryItem && Hotkeys.WasReleased(activateKey) && !isChord)
            Activate();
        else if (action?.actionObject is ZuvanAbility ability && Camera.Main is not null)
            HearKey(ability);
    }

    void HearKey(ZuvanAbility ability)
    {
        Abilities abilities = Abilities.Required;
        if (Input.WasPressed(activateKey) && !IsControlHeld)
        {
            if (IsCoolingDown(ability))
                return;
            if (!ability.IsPowerUp)
                Activate();
            else if (!abilities.IsLettingGo(ability.id) && SendPowerUp(ability.id))
                abilities.NotePowerUp(ability.id, released: false);
        }

        // The server takes the same command again as the release.
        if (Input.WasReleased(activateKey) && ability.IsPowerUp && abilities.abilityPowerUp > 0
            && !abilities.IsLettingGo(ability.id) && SendPowerUp(ability.id))
        {
            abilities.NotePowerUp(ability.id, released: true);
        }
    }

    /// <summary>False when the player aims with the pointer, and it points at nothing.</summary>
    static bool SendPowerUp(int id)
    {
        if (AbilityCommand.ClickToMove is { } controller)
        {
            return SendAtPointer(id, AbilityCommand.PlayerLayers, above: 0)
                || SendAtPointer(id, controller.groundLayers, AimAboveGround);
        }

        bool softTargets = Camera.Main?.Get<CameraTargeting>() is { softTargetMode: true };
        AbilityCommand.Send(ClientAPI.GetTargetOid(), id, softTargets ? AbilityCommand.AimAhead(id) : null);
        return true;
    }

    static bool SendAtPointer(int id, LayerMask layers, float above)
    {
        if (AbilityCommand.UnderPointer(layers) is not { } hit)
            return false;
        ClientAPI.GetPlayerObject()?.GameObject?.LookAt(hit.Point);
        AbilityCommand.Send(ClientAPI.GetPlayerOid(), id, hit.Point + Vector3.Up * above);
        return true;
    }
}
