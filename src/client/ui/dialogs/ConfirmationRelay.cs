namespace Zuvan;

/// <summary>Gathers the messages of <see cref="ZuvanUIManager"/> into a question for the scene's confirmation panel.</summary>
public sealed class ConfirmationRelay : Component
{
    string message = "";
    object? subject;
    ConfirmationResponse? response;

    public void SetMessage(string text) => message = text;

    public void SetObject(object confirmObject) => subject = confirmObject;

    public void SetConfirmationResponse(ConfirmationResponse responseMethod) => response = responseMethod;

    public void Show()
    {
        if (response is not null)
            this.Ask(message, subject, response.Invoke);
    }
}
