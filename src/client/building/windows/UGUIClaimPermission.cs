/*
 * Shows a player's name and level in one row, and sends the removal by that name.
 */
namespace Zuvan;

/// <summary>One player who has rights on the active claim.</summary>
public sealed class UGUIClaimPermission : Component
{
    public Label permissionText = null!;

    ClaimPermission? permission;

    public void SetPermissionDetails(ClaimPermission permission)
    {
        this.permission = permission;
        Owner.GetOrAdd<CanvasGroup>().Meaning = permission.playerName;
        // Levels count from 1 and names from 0, so level 1 reads index 0. A level outside the
        // names is shown as its number.
        string level = ClaimPermission.LevelNames.ElementAtOrDefault(permission.permissionLevel - 1)
            ?? $"{permission.permissionLevel}";
        permissionText.Text = $"{permission.playerName} ({level})";
    }

    public void RemoveClaimPermission()
    {
        if (permission is not null)
            WorldBuilder.Required.Requests.RemovePermission(permission.playerName);
    }
}
