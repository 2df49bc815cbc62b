using System.Reflection;
using System.Runtime.CompilerServices;
using Vorlesk.Content;
using Vorlesk.StandIn;
using Zuvan;
using Zuvan.Desktop;

namespace Vorlesk;

/// <summary>Compiles the game's code on a spare thread, so that no frame stalls over a window's first opening.</summary>
public static class Precompiler
{
    const BindingFlags Declared =
        BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    /// <summary>Begins once the player has signed in. Any sooner, it would hold up the start by half a second.</summary>
    public static void Schedule() => Scenes.Loaded.Add(StartAfterSignIn);

    static void StartAfterSignIn(string scene)
    {
        if (scene != CharacterScene.Name)
            return;
        Scenes.Loaded.Remove(StartAfterSignIn);
        new Thread(CompileAll) { Name = nameof(Precompiler), IsBackground = true }.Start();
    }

    static void CompileAll()
    {
        // Generic code waits for its type arguments.
        Assembly[] assemblies =
        [
            typeof(Game).Assembly, typeof(DesktopHost).Assembly, typeof(Props).Assembly, typeof(ZuvanClient).Assembly,
            typeof(GameContent).Assembly, typeof(StandInServers).Assembly, typeof(Precompiler).Assembly,
        ];
        IEnumerable<MethodBase> methods = assemblies.SelectMany(assembly => assembly.GetTypes())
            .SelectMany(type => type.GetMembers(Declared))
            .OfType<MethodBase>()
            .Where(method => !method.ContainsGenericParameters && method.DeclaringType is { ContainsGenericParameters: false })
            .Where(method => method.GetMethodBody() is not null);
        foreach (MethodBase method in methods)
            RuntimeHelpers.PrepareMethod(method.MethodHandle);
    }
}
