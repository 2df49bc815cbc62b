namespace Zuvan;

/// <summary>The places that the admin panel offers to teleport to in one instance.</summary>
public sealed record TkAdminPanelSettings(string InstanceName, List<TkAdminLocation> Loc);

public sealed record TkAdminLocation(string Name, Vector3 Loc);

/// <summary>A server restart that the admin panel offers ready-made.</summary>
public sealed record TkAdminRestart(string Name, string Message, string Schedule, int CountdownTime);
