using System.Reflection;
using System.Runtime.CompilerServices;
using Vorlesk.Content;
using Zuvan;

namespace Vorlesk;

/// <summary>Compiles the game's code on a spare thread, so that no frame stalls over a window's first opening.</summary>
public static class Precompiler
{
    const BindingFlags Declared =
        BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    public static void Start() => new Thread(CompileAll) { Name = nameof(Precompiler), IsBackground = true }.Start();

    static void CompileAll()
    {
        // In the order in which a start needs them. Generic code waits for its type arguments.
        Assembly[] assemblies = [typeof(Game).Assembly, typeof(ZuvanClient).Assembly, typeof(GameContent).Assembly];
        IEnumerable<MethodInfo> methods = assemblies.SelectMany(assembly => assembly.GetTypes())
            .SelectMany(type => type.GetMethods(Declared))
            .Where(method => !method.ContainsGenericParameters && method.GetMethodBody() is not null);
        foreach (MethodInfo method in methods)
            RuntimeHelpers.PrepareMethod(method.MethodHandle);
    }
}
