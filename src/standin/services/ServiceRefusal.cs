namespace Vorlesk.StandIn;

/// <summary>Why the game services refuse a call, by their own numbers.</summary>
enum ServiceRefusal
{
    InvalidParams = 1000,
    AccountNotFound = 1001,
    AccountBanned = 1002,
    InvalidUsernameOrPassword = 1003,
    InvalidTitleId = 1004,
    EmailAddressNotAvailable = 1006,
    InvalidUsername = 1007,
    InvalidPassword = 1008,
    UsernameNotAvailable = 1009,
    ItemNotFound = 1047,
    WrongPrice = 1053,
    InsufficientFunds = 1059,
    NotAuthenticated = 1074,
}
