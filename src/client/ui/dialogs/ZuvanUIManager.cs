/*
 * Sends a question to confirmationUI as separate messages; Show goes last, because
 * ConfirmationRelay asks with what the earlier ones have set.
 */
namespace Zuvan;

/// <summary>Asks the player through whichever object takes the confirmation messages.</summary>
public sealed class ZuvanUIManager : Component
{
    public SceneObject confirmationUI = null!;

    public static ZuvanUIManager? Instance => Singleton<ZuvanUIManager>.Instance;

    public void ShowConfirmationBox(string message, object? confirmObject, ConfirmationResponse responseMethod)
    {
        confirmationUI.Send("SetMessage", message);
        // A null subject becomes a bare object, and that is what the response receives.
        confirmationUI.Send("SetObject", confirmObject ?? new object());
        confirmationUI.Send("SetConfirmationResponse", responseMethod);
        confirmationUI.Send("Show");
    }

    protected override void OnStart() => Singleton<ZuvanUIManager>.Instance = this;
}
