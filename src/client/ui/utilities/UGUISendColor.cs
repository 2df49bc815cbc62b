namespace Zuvan;

/// <summary>A colour swatch: it sends the colour of its button to a receiver.</summary>
public sealed class UGUISendColor : Component
{
    public SceneObject? receiver;
    public string functionName = "";

    public void SendButtonColor() => receiver.OrNone?.Send(functionName, Require<Button>().NormalColor);
}
