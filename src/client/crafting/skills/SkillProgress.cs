namespace Zuvan;

/// <summary>How far the player is in a skill: in experience, or in levels for a skill that has none.</summary>
public readonly record struct SkillProgress(int Value, int Most, bool IsExperience = false)
{
    public float Fraction => Most == 0 ? 0 : (float)Value / Most;

    public static SkillProgress Of(Skill skill) => skill is { exp: 0, expMax: 0 }
        ? new(skill.currentLevel, skill.maximumLevel)
        : new(skill.exp, skill.expMax, IsExperience: true);

    /// <param name="progress">None for a skill that the player lacks.</param>
    public static void Show(SkillProgress? progress, Slider? slider)
    {
        slider?.Enabled = progress is not null;
        slider?.Max = Math.Max(progress?.Most ?? 1, 1);
        slider?.Value = progress is { Most: > 0 } known ? known.Value : 0;
    }

    public override string ToString() => $"{Value}/{Most}";
}
