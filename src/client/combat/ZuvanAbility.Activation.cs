/*
 * Sends the ability's command for TargetOrPlayer and returns true without awaiting an answer.
 */
namespace Zuvan;

public sealed partial class ZuvanAbility
{
    public override bool Activate()
    {
        NetworkAPI.SendTargetedCommand(TargetOrPlayer, $"/ability {id}");
        return true;
    }
}
