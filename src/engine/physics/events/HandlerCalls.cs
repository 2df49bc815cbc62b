/*
 * Calls handlers from a pooled copy of the target's component list, so the loop survives changes
 * to that list. Each component is checked again just before its call, since an earlier handler may
 * have destroyed it or deactivated the object.
 */
using System.Buffers;

namespace Zuvan.Engine;

static class HandlerCalls
{
    /// <summary>Calls each handler on an active object; an exception ends only that call.</summary>
    public static void Tell<THandler, TArgument>(SceneObject target, TArgument argument, Action<THandler, TArgument> call)
        where THandler : class
    {
        if (target.Get<THandler>() is null)
            return;

        // Handlers may add and destroy components.
        int count = target.Components.Length;
        // The rented array can be longer than count, hence the slice below.
        Component[] snapshot = ArrayPool<Component>.Shared.Rent(count);
        target.Components.CopyTo(snapshot);
        foreach (Component component in snapshot.AsSpan(0, count))
        {
            try
            {
                if (component is THandler handler && component.Alive && target.ActiveInHierarchy)
                    call(handler, argument);
            }
            catch (Exception e)
            {
                Log.Exception(e, component);
            }
        }

        // Uncleared, the shared pool would keep the components reachable.
        ArrayPool<Component>.Shared.Return(snapshot, clearArray: true);
    }
}
