namespace Zuvan;

/// <summary>Puts the caret into its object's input field whenever that appears.</summary>
public sealed class SetFocus : Component
{
    protected override void OnEnable() => Get<InputField>()?.Focus();
}
