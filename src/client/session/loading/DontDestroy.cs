/*
 * Keeps the object that carries it alive when scenes change.
 */
namespace Zuvan;

public sealed class DontDestroy : Component
{
    protected override void OnCreate() => Owner.KeepAcrossScenes();
}
