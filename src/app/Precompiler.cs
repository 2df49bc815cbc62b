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
        new Thread(TryToCompileAll) { Name = nameof(Precompiler), IsBackground = true }.Start();
    }

    static void TryToCompileAll()
    {
        try
        {
            CompileAll();
        }
        catch (Exception e)
        {
            Log.Warning($"Some code will only be compiled when it is needed: {e.Message}");
        }
    }

    static void CompileAll()
    {
        Assembly[] assemblies =
        [
            typeof(Game).Assembly, typeof(DesktopHost).Assembly, typeof(Props).Assembly, typeof(ZuvanClient).Assembly,
            typeof(GameContent).Assembly, typeof(StandInServers).Assembly, typeof(Precompiler).Assembly,
        ];
        foreach (MethodBase method in assemblies.SelectMany(MethodsOf))
            Compile(method);

        // The rows of lists are copied, but no window is.
        IEnumerable<Type> components = typeof(ZuvanClient).Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(Component)) && !type.IsSubclassOf(typeof(ZuvanWindow)))
            .Where(type => type is { IsAbstract: false, ContainsGenericParameters: false });
        foreach (Type component in components)
            SceneObject.PrepareToClone(component);

        // The settings are saved in the middle of play, by code that is generic throughout.
        Nrbf.Write(Stream.Null, new ZuvanAllSettings { windowsSettings = { [""] = new() } });
    }

    static void Compile(MethodBase method)
    {
        // The runtime passes over a virtual method that nothing has asked the address of.
        if (method.IsVirtual)
            method.MethodHandle.GetFunctionPointer();
        RuntimeHelpers.PrepareMethod(method.MethodHandle);
    }

    /// <summary>All that can be compiled as it stands. Generic code waits for its type arguments.</summary>
    static IEnumerable<MethodBase> MethodsOf(Assembly assembly) => assembly.GetTypes()
        .SelectMany(type => type.GetMethods(Declared).Concat<MethodBase>(type.GetConstructors(Declared)))
        .Where(method => !method.ContainsGenericParameters && method.DeclaringType is { ContainsGenericParameters: false })
        .Where(method => method.GetMethodBody() is not null);
}
