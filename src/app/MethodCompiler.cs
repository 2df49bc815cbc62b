using System.Reflection;
using System.Runtime.CompilerServices;

namespace Vorlesk;

/// <summary>Compiles methods before they are called, and the generic code that they call with its type arguments.</summary>
sealed class MethodCompiler
{
    public const BindingFlags Declared =
        BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    /// <summary>What is called of a sequence without being named, because it goes through an interface.</summary>
    static readonly string[] sequenceMethods = ["GetEnumerator", "MoveNext", "get_Current", "Dispose"];

    readonly HashSet<(Module, int)> callsSeen = [];

    /// <summary>Hashes take a tenth of the memory. Should two be equal, one method is compiled later.</summary>
    readonly HashSet<int> shapesSeen = [];

    readonly Dictionary<Type, RuntimeMethodHandle[]> hiddenMethods = [];
    readonly Queue<MethodBase> due = [];

    public static void Compile(MethodBase method)
    {
        // The runtime passes over a virtual method that nothing has asked the address of.
        if (method.IsVirtual)
            method.MethodHandle.GetFunctionPointer();
        RuntimeHelpers.PrepareMethod(method.MethodHandle);
    }

    public void CompileGenericCodeOf(IEnumerable<MethodBase> methods)
    {
        foreach (MethodBase method in methods)
            Follow(method);
        while (due.TryDequeue(out MethodBase? method))
        {
            if (method.GetMethodBody() is null)
                continue;
            Compile(method);
            Follow(method);
        }
    }

    void Follow(MethodBase caller)
    {
        Type[] ofType = caller.DeclaringType!.GenericTypeArguments;
        Type[] ofMethod = caller.IsGenericMethod ? caller.GetGenericArguments() : [];
        bool isPlain = ofType.Length + ofMethod.Length == 0;
        foreach (int token in CodeReader.CallsIn(caller.GetMethodBody()!.GetILAsByteArray()!))
        {
            if (!isPlain || callsSeen.Add((caller.Module, token)))
                Add(caller.Module.ResolveMethod(token, ofType, ofMethod)!);
        }
    }

    void Add(MethodBase called)
    {
        // The compiler has code of its own in place of the Unsafe class.
        Type type = called.DeclaringType!;
        if (!(called.IsGenericMethod || type.IsGenericType) || called.ContainsGenericParameters || type == typeof(Unsafe))
            return;
        Enqueue(called);
        if (!called.IsConstructor || type.IsValueType || type.IsSubclassOf(typeof(Delegate)))
            return;
        for (Type? built = type; built is { IsGenericType: true }; built = built.BaseType)
        {
            foreach (RuntimeMethodHandle hidden in HiddenMethodsOf(built.GetGenericTypeDefinition()))
                Enqueue(MethodBase.GetMethodFromHandle(hidden, built.TypeHandle)!);
        }
    }

    RuntimeMethodHandle[] HiddenMethodsOf(Type definition)
    {
        if (!hiddenMethods.TryGetValue(definition, out RuntimeMethodHandle[]? found))
        {
            found = [.. definition.GetMethods(Declared)
                .Where(method => method.IsVirtual && !method.IsGenericMethod)
                .Where(method => Array.Exists(sequenceMethods, method.Name.EndsWith))
                .Append<MethodBase?>(definition.TypeInitializer)
                .OfType<MethodBase>()
                .Select(method => method.MethodHandle)];
            hiddenMethods.Add(definition, found);
        }

        return found;
    }

    void Enqueue(MethodBase method)
    {
        if (!method.IsAbstract && shapesSeen.Add(ShapeOf(method).GetHashCode()))
            due.Enqueue(method);
    }

    /// <summary>The same for methods that share their compiled code: all classes are alike as type arguments.</summary>
    static string ShapeOf(MethodBase method)
    {
        string ofType = ShapeOf(method.DeclaringType!.GenericTypeArguments);
        string ofMethod = ShapeOf(method.IsGenericMethod ? method.GetGenericArguments() : []);
        return $"{method.Module.Name} {method.MetadataToken} <{ofType}> <{ofMethod}>";
    }

    static string ShapeOf(Type[] arguments) => string.Join(',', arguments.Select(argument =>
        !argument.IsValueType ? ""
        : argument.IsGenericType ? $"{argument.GetGenericTypeDefinition().FullName}<{ShapeOf(argument.GenericTypeArguments)}>"
        : argument.FullName));
}
