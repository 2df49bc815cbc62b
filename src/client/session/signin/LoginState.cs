/*
 * Names the states of the login screen; Return submits the form only in Login.
 */
namespace Zuvan;

public enum LoginState
{
    Login,
    Register,
    Authenticating,
    CharacterSelect,
    CharacterCreate,
}
