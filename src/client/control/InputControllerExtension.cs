namespace Dornwix;

public sealed partial class InputControllerExtension : Component
{
    /// <summary>Nothing can be thrown off the action bars.</summary>
    public bool lockState;

    public static InputControllerExtension? Instance => Singleton<InputControllerExtension>.Instance;
}
