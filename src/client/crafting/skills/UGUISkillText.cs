/*
 * Keeps a label at the player's level in skillID, redrawn at start and on both skill events, with
 * "0" while the player lacks the skill or no Skills instance exists.
 */
namespace Zuvan;

/// <summary>A label with the player's level in one skill.</summary>
public sealed class UGUISkillText : Component
{
    public Label? text;
    public int skillID;
    public bool showMax;

    public void UpdateSkillText() => text?.Text = Skills.Instance?.PlayerSkills.GetValueOrDefault(skillID) switch
    {
        null => "0",
        var skill => showMax ? $"{skill.currentLevel}/{skill.maximumLevel}" : $"{skill.currentLevel}",
    };

    protected override void OnStart()
    {
        text ??= Get<Label>();
        this.Listen(ClientEvents.SkillUpdate, UpdateSkillText);
        this.Listen(ClientEvents.SkillIconUpdate, UpdateSkillText);
        UpdateSkillText();
    }
}
