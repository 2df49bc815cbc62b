/*
 * Delivers a named message to the components of one object, of its subtree or of its ancestors,
 * using reflection only the first time a combination is seen. The Send methods go through Deliver,
 * which offers the message to each component by Receive. Receive looks up the method in a shared
 * cache that Resolve fills, and Checked reports a required message that nobody took.
 */
using System.Buffers;
using System.Collections.Concurrent;
using System.Reflection;

namespace Zuvan.Engine;

/// <summary>
/// Calls methods by name. The overload is the one nearest to the argument's run-time type, else the one without
/// parameters. Disabled components receive and inactive objects do not; a receiver's exception reaches the sender.
/// Each call tells whether anyone received it, and with <c>required</c> logs an error when nobody did.
/// </summary>
public static class Messages
{
    /// <summary>
    /// The argument's type is part of the key because it decides the overload. A null value records
    /// that no method fits, so misses are not searched again either.
    /// </summary>
    static readonly ConcurrentDictionary<(Type Receiver, string Name, Type? Argument), Receiver?> receivers = new();

    extension(SceneObject target)
    {
        public bool Send(string method, object? argument = null, bool required = false) =>
            Checked(Deliver(target, method, argument), required, target, method);

        /// <summary>To the object and everything below it.</summary>
        public bool SendDown(string method, object? argument = null, bool required = false)
        {
            bool received = false;
            foreach (SceneObject next in target.Tree(includeInactive: false))
                received |= Deliver(next, method, argument);
            return Checked(received, required, target, method);
        }

        /// <summary>To the object and its ancestors.</summary>
        public bool SendUp(string method, object? argument = null, bool required = false)
        {
            bool received = false;
            // Parent is read after delivery, so a receiver that moves its object changes who hears
            // the message next.
            for (SceneObject? next = target; next is not null; next = next.Parent)
                received |= Deliver(next, method, argument);
            return Checked(received, required, target, method);
        }
    }

    extension(Component target)
    {
        /// <summary>To this component alone, not to the others on its object.</summary>
        public bool Receive(string method, object? argument = null)
        {
            // Checked for each component just before its call, so one that an earlier receiver
            // destroyed, or whose object it deactivated, is passed over.
            if (target.IsDestroyed || !target.Owner.ActiveInHierarchy)
                return false;
            if (receivers.GetOrAdd((target.GetType(), method, argument?.GetType()), Resolve) is not { } receiver)
                return false;
            _ = receiver.TakesArgument ? receiver.Invoker.Invoke(target, argument) : receiver.Invoker.Invoke(target);
            return true;
        }
    }

    static bool Deliver(SceneObject target, string method, object? argument)
    {
        target.RequireMainThread();

        // Receivers may add and destroy components.
        int count = target.Components.Length;
        // The rented array may be longer than asked for, so the loop below runs to count and not
        // to its length.
        Component[] snapshot = ArrayPool<Component>.Shared.Rent(count);
        target.Components.CopyTo(snapshot);
        try
        {
            bool received = false;
            for (int i = 0; i < count; i++)
                received |= snapshot[i].Receive(method, argument);
            return received;
        }
        finally
        {
            // Runs even when a receiver throws. Clearing keeps the pool from holding on to
            // components.
            ArrayPool<Component>.Shared.Return(snapshot, clearArray: true);
        }
    }

    static bool Checked(bool received, bool required, SceneObject target, string method)
    {
        if (required && !received)
            Log.Error($"The message \"{method}\" to {target} has no receiver.");
        return received;
    }

    static Receiver? Resolve((Type Receiver, string Name, Type? Argument) key)
    {
        const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        MethodInfo? plain = null, typed = null;
        Type? typedParameter = null;
        // Goes from the most derived class up and stops before Component. Taking each class's own
        // methods makes private ones of base classes reachable too.
        for (Type type = key.Receiver; type != typeof(Component); type = type.BaseType!)
        {
            foreach (MethodInfo method in type.GetMethods(Own).Where(m => m.Name == key.Name && !m.IsGenericMethod))
            {
                switch (method.GetParameters())
                {
                    case []:
                        // The first one found is the most derived, so later ones must not replace
                        // it.
                        plain ??= method;
                        break;
                    case [{ ParameterType: var parameter }]
                        when Accepts(parameter, key.Argument) && IsNearer(parameter, typedParameter):
                        typed = method;
                        typedParameter = parameter;
                        break;
                }
            }
        }

        // Without an argument the parameterless method wins, and a typed one is called with null
        // only if there is no other. With an argument the order is reversed, and a parameterless
        // method simply drops it.
        MethodInfo? chosen = key.Argument is null ? plain ?? typed : typed ?? plain;
        return chosen is null ? null : new Receiver(MethodInvoker.Create(chosen), chosen == typed);
    }

    /// <summary>
    /// A null argument fits any parameter that is not a value type.
    /// </summary>
    static bool Accepts(Type parameter, Type? argument) => argument?.IsAssignableTo(parameter) ?? !parameter.IsValueType;

    /// <summary>
    /// For a string argument, a string parameter replaces an object one, even if declared in a base
    /// class. An equal type does not replace, which keeps the derived class's method; of two
    /// unrelated types the first found stays.
    /// </summary>
    static bool IsNearer(Type parameter, Type? best) => best is null || (parameter != best && parameter.IsAssignableTo(best));

    sealed record Receiver(MethodInvoker Invoker, bool TakesArgument);
}
