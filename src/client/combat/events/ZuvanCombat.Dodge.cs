/*
 * Turns the dodge key, or a double tap of a movement key, into a dodge request to the server.
 * OnUpdate first checks the cooldown, the interface focus and the player, and then follows the one
 * input style that the key settings choose. For double taps, Tapped picks the direction pressed in
 * this frame and its DoubleTap decides whether the pair is complete. Dodge sends a different
 * message, with a direction in it, and makes none of the cooldown or focus checks.
 */
namespace Zuvan;

public sealed partial class ZuvanCombat
{
    /// <summary>The server answers it with a cooldown.</summary>
    public const string DodgeRequest = "combat.DODGE";

    readonly DoubleTap forward = new(Vector3.UnitZ), backward = new(-Vector3.UnitZ);
    readonly DoubleTap left = new(-Vector3.UnitX), right = new(Vector3.UnitX);

    /// <summary>
    /// False as well when no dodge ability is set or its prefab is not found, so requests then go
    /// out unhindered.
    /// </summary>
    static bool DodgeIsCoolingDown =>
        Abilities.Instance is { dodgeAbility: > 0 } abilities
        && ZuvanPrefabManager.Instance?.GetAbilityPrefab(abilities.dodgeAbility) is { } dodge
        && abilities.Cooldowns.GetCooldown(dodge.cooldownType, dodge.globalcd) is { IsRunning: true };

    /// <summary>Asks for a dodge to the player's left.</summary>
    public void Dodge()
    {
        if (ClientAPI.GetPlayerObject() is not { } player)
            return;
        Vector3 direction = player.Orientation * -Vector3.UnitX;
        NetworkAPI.SendForPlayer("zv.DODGE_REQ", ("x", direction.X), ("y", direction.Y), ("z", direction.Z));
    }

    protected override void OnUpdate()
    {
        // Leaving here also means that taps during the cooldown are not counted towards a pair.
        if (DodgeIsCoolingDown)
        {
            ZuvanLogger.LogDebugMessage("Dodge Cooldown not expired");
            return;
        }

        if (ClientAPI.UIHasFocus() || ZuvanSettings.Instance is not { } settings || ClientAPI.GetPlayerObject() is not { } player)
            return;
        ZuvanKeySettings keys = settings.GetKeySettings();
        if (!keys.dodgeDoubleTap)
        {
            if (keys.dodge.WasPressed)
                NetworkAPI.SendForPlayerOnce(DodgeRequest, [], costs: false);
        }
        else if (Tapped(keys) is { } tap && tap.Completes(settings.maxTimeBetweenDoubleTap))
        {
            // Not from the player's own heading, which the first tap has turned already.
            if ((Camera.Main?.Owner ?? player.GameObject) is { } steering && player.MobController is MobController3D controller)
                controller.dodgeOrientation = Quaternion.Euler(0, steering.Angles.Y, 0) * tap.Direction;
            // The request carries no direction; that stays on the controller.
            NetworkAPI.SendForPlayerOnce(DodgeRequest, [], costs: false);
        }
    }

    /// <summary>
    /// Gives one direction a frame, the first in this order: forward and left pressed together
    /// count as forward.
    /// </summary>
    DoubleTap? Tapped(ZuvanKeySettings keys)
    {
        if (keys.moveForward.WasPressed)
            return forward;
        if (keys.moveBackward.WasPressed)
            return backward;
        if (keys.turnLeft.WasPressed || keys.strafeLeft.WasPressed)
            return left;
        return keys.turnRight.WasPressed || keys.strafeRight.WasPressed ? right : null;
    }

    /// <summary>
    /// Each direction keeps its own time, so a tap to the left between two forward taps does not
    /// break the forward pair.
    /// </summary>
    sealed class DoubleTap(Vector3 direction)
    {
        /// <summary>
        /// Infinitely long ago, so that the next tap can only be a first one.
        /// </summary>
        double firstTap = double.NegativeInfinity;

        public Vector3 Direction => direction;

        /// <summary>Takes a tap, and tells whether it is the second of a pair. A third starts a new pair.</summary>
        public bool Completes(double withinSeconds)
        {
            // Within 0.3 seconds, taps at 10.0 and 10.2 make a pair; one at 10.3 is then a first
            // tap again.
            bool second = Clock.Now - firstTap <= withinSeconds;
            firstTap = second ? double.NegativeInfinity : Clock.Now;
            return second;
        }
    }
}
