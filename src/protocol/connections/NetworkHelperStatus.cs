/*
 * Tells how a connect or login step ended. Dialer.ConnectTwice stops early on Success alone, not
 * on WorldResolveSuccess. Values are explicit and 4 is unassigned, so a member added in between
 * shifts no other number.
 */
namespace Zuvan;

/// <summary>How a step on the way into the world went.</summary>
public enum NetworkHelperStatus
{
    Success = 0,
    LoginFailure = 1,
    NoAccessFailure = 2,
    BannedFailure = 3,
    WorldConnectFailure = 5,
    MasterConnectFailure = 6,
    WorldTcpConnectFailure = 7,
    MasterTcpConnectFailure = 8,
    WorldResolveSuccess = 9,
    WorldResolveFailure = 10,
    WorldResolveChecking = 11,
    UsernameUsed = 12,
    EmailUsed = 13,
    Standalone = 14,
    UnsupportedClientVersion = 15,
    YouAreNotATester = 16,
    Unknown = 17,
    WorldEnterFailure = 18,
    ServerMaintenance = 19,
    WorldEnterQueue = 20,
}
