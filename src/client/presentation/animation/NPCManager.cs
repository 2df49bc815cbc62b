namespace Zuvan;

/// <summary>Swaps parts of an NPC's model when its clip says that it has died.</summary>
public sealed class NPCManager : Component
{
    public SceneObject[] objToEnable = [], objToDisable = [];

    public void Dead()
    {
        Array.ForEach(objToDisable, part => part.OrNone?.Active = false);
        Array.ForEach(objToEnable, part => part.OrNone?.Active = true);
    }
}
