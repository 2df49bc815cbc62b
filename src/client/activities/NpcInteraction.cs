namespace Zuvan;

/// <summary>Opens the windows of the services that the server's characters offer.</summary>
public sealed partial class NpcInteraction : Component
{
    public static NpcInteraction? Instance => Singleton<NpcInteraction>.Instance;

    public void GetInteractionOptionsForNpc(long npcOid) => NetworkAPI.SendTargetedCommand(npcOid, "/getNpcInteractions");

    protected override void OnStart()
    {
        if (Singleton<NpcInteraction>.Claim(this))
            this.ListenToServer("gearmod_start", _ => ZuvanEventSystem.DispatchEvent(ClientEvents.GearModificationOpen));
    }
}
