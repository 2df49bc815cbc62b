using System.Reflection;
using Vorlesk.Content;
using Vorlesk.StandIn;
using Zuvan;
using Zuvan.Desktop;

namespace Vorlesk;

/// <summary>Compiles the game's code on a spare thread, so that no frame stalls over a window's first opening.</summary>
public static class Precompiler
{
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
            MethodCompiler.Compile(method);

        // The rows of lists are copied, but no window is.
        IEnumerable<Type> components = typeof(ZuvanClient).Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(Component)) && !type.IsSubclassOf(typeof(ZuvanWindow)))
            .Where(type => type is { IsAbstract: false, ContainsGenericParameters: false });
        foreach (Type component in components)
            SceneObject.PrepareToClone(component);

        // Windows call most of the generic code for types of their own. The rest is not worth its memory.
        new MethodCompiler().CompileGenericCodeOf(MethodsOf(typeof(ZuvanClient).Assembly));
    }

    /// <summary>All that can be compiled as it stands. Generic code waits for its type arguments.</summary>
    static IEnumerable<MethodBase> MethodsOf(Assembly assembly) => assembly.GetTypes()
        .SelectMany(type =>
            type.GetMethods(MethodCompiler.Declared).Concat<MethodBase>(type.GetConstructors(MethodCompiler.Declared)))
        .Where(method => !method.ContainsGenericParameters && method.DeclaringType is { ContainsGenericParameters: false })
        .Where(method => method.GetMethodBody() is not null);
}
