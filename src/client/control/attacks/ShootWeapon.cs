namespace Zuvan;

/// <summary>Uses an ability on the target in every frame that its key is held.</summary>
public sealed class ShootWeapon : Component
{
    public Key shootKey;
    public int ability;

    protected override void OnUpdate()
    {
        if (!Input.IsHeld(shootKey))
            return;
        Log.Info("sending shoot");
        NetworkAPI.SendTargetedCommand(ClientAPI.GetTargetOid(), AbilityCommand.TextFor(ability));
    }
}
