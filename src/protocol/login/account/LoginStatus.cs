namespace Zuvan;

/// <summary>The account server's verdict on a login or a registration.</summary>
public enum LoginStatus
{
    InvalidPassword = 0,
    Success = 1,
    AlreadyLoggedIn = 2,
    ServerError = 3,
    NoAccess = 4,
    Banned = 5,
    UsernameUsed = 6,
    EmailUsed = 7,
    DatabaseError = 8,
    ServerMaintenance = 10,
}
