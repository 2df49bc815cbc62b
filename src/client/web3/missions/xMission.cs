namespace Zuvan;

public sealed record xMission(
    int id, string title, string subTitle, List<xMissionRequirement> requirements, List<xMissionReward> rewards, bool claimed);

/// <param name="template">The item that a daily mission asks for, and how many of it.</param>
public sealed record xMissionRequirement(string type, bool completed, string name, int template = 0, int count = 0);

public sealed record xMissionReward(string type, long count, string name);
