namespace Zuvan;

public enum ServiceErrorCode
{
    // The first three are the client's own.
    Unknown = 1,
    ConnectionError = 2,
    UnreadableAnswer = 3,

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

/// <summary>Why a call to the game services failed.</summary>
public sealed record ServiceError(string Call, ServiceErrorCode Error, string ErrorMessage)
{
    public string Report => $"/Client/{Call}: {ErrorMessage}";
}
