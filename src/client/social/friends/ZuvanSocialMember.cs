namespace Zuvan;

/// <summary>A friend, or a blocked player.</summary>
/// <param name="status">Whether a friend is online.</param>
[Shared]
public sealed record ZuvanSocialMember(OID oid, string name, bool status = false);
