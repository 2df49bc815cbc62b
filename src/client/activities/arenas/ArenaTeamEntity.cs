/*
 * Writes a player's name, score, kills, deaths and damage into the labels of a scoreboard row;
 * Fill overwrites each label, so a row can be filled again for another player.
 */
namespace Zuvan;

/// <summary>One player's row of the scoreboard.</summary>
public sealed class ArenaTeamEntity : Component
{
    public Label PlyScore = null!, PlyName = null!, PlyKills = null!, PlyDeaths = null!;
    public Label PlyDamageTaken = null!, PlyDamageDealt = null!;

    public void Fill(ArenaTeamPlayerEntry player)
    {
        PlyName.Text = player.playerName;
        PlyScore.Text = $"{player.score}";
        PlyKills.Text = $"{player.kills}";
        PlyDeaths.Text = $"{player.deaths}";
        PlyDamageTaken.Text = $"{player.damageTaken}";
        PlyDamageDealt.Text = $"{player.damageDealt}";
    }
}
