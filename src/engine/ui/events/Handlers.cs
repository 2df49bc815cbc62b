/*
 * Finds handlers by walking from an object up through its parents, and calls them on a single
 * object. Nearest stops at the first object with a running component that accepts, and Bubble
 * hands that object to Call, which goes through its components with CallOne. Handlers further up
 * therefore do not hear the event.
 */
namespace Zuvan.Engine;

/// <summary>Finds and calls the components that handle a kind of UI event.</summary>
static class Handlers
{
    public static SceneObject? Nearest<T>(SceneObject? from)
        where T : class => Nearest<T, bool>(from, true, static (_, _) => true);

    public static SceneObject? Nearest<T, TArgument>(SceneObject? from, TArgument argument, Func<T, TArgument, bool> accepts)
        where T : class
    {
        for (SceneObject? next = from.OrNone; next is not null; next = next.Parent)
        {
            foreach (Component component in next.Components)
            {
                // Gives the object and not the component, so a later Call also reaches handlers
                // there that were not asked or did not accept.
                if (component is T handler && component.IsRunning && accepts(handler, argument))
                    return next;
            }
        }

        return null;
    }

    public static void Bubble<T>(SceneObject? from, PointerEvent pointer, Action<T, PointerEvent> call)
        where T : class => Call(Nearest<T>(from), pointer, call);

    public static void Call<T>(SceneObject? target, PointerEvent pointer, Action<T, PointerEvent> call)
        where T : class => Call<T, PointerEvent>(target, pointer, call);

    public static void Call<T, TArgument>(SceneObject? target, TArgument argument, Action<T, TArgument> call)
        where T : class
    {
        // Alive and Length are read anew each round, as a handler may destroy the target or change
        // its components.
        for (int i = 0; target.Alive && i < target.Components.Length; i++)
            CallOne(target.Components[i], argument, call);
    }

    /// <summary>An exception is logged, and keeps neither other handlers nor the rest of the gesture from running.</summary>
    public static void CallOne<T, TArgument>(Component component, TArgument argument, Action<T, TArgument> call)
        where T : class
    {
        try
        {
            if (component is T handler && component.IsRunning)
                call(handler, argument);
        }
        catch (Exception e)
        {
            Log.Exception(e, component);
        }
    }
}
