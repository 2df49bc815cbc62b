/*
 * Loads each assembly by name and lists by reflection the static fields that can be assigned
 * again; none may be left beyond the allowed ones.
 */
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Vorlesk.Journeys;

public sealed class StaticStateTests
{
    const BindingFlags Statics = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    [Theory]
    [InlineData("Zuvan.Engine", "Game.onThisThread")]
    [InlineData("Zuvan.Desktop")]
    [InlineData("Zuvan.Protocol")]
    [InlineData("Zuvan.Client")]
    [InlineData("Vorlesk.Content")]
    [InlineData("Vorlesk.StandIn")]
    [InlineData("Vorlesk")]
    public void NoStaticFieldCanChangeBecauseGamesShareTheProcess(string assembly, params string[] allowed)
    {
        // The compiler's own classes hold only cached lambdas.
        IEnumerable<string> mutable =
            from type in Assembly.Load(assembly).GetTypes()
            where !type.IsDefined(typeof(CompilerGeneratedAttribute))
            from field in type.GetFields(Statics)
            where !field.IsInitOnly && !field.IsLiteral
            select $"{type.Name}.{field.Name}";

        // Names are compared as type and field without the namespace, as in Game.onThisThread.
        // Readonly and const fields are left out above, whatever a readonly one refers to.
        Assert.Empty(mutable.Except(allowed));
    }
}
