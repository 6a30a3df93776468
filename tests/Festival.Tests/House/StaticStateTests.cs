using System.Reflection;
using System.Runtime.CompilerServices;

namespace Festival.Tests.House;

public sealed class StaticStateTests
{
    private static readonly Type[] Changeable = [typeof(List<>), typeof(Dictionary<,>), typeof(HashSet<>), typeof(Queue<>), typeof(Stack<>), typeof(Random)];

    // The thread's game itself, and the counter that gives each kind of service its place.
    private static readonly string[] Allowed = ["Session._current", "Session._serviceKinds"];

    [Fact]
    public void Games_of_one_process_share_nothing_that_changes()
    {
        var found =
            from type in typeof(Session).Assembly.GetTypes().Concat(typeof(GameProgram).Assembly.GetTypes())
            where !type.IsDefined(typeof(CompilerGeneratedAttribute), inherit: false)
            from field in type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
            where !field.IsLiteral && (!field.IsInitOnly || IsChangeable(field.FieldType))
            let name = $"{type.Name}.{field.Name}"
            where !Allowed.Contains(name)
            select name;
        Assert.Empty(found);
    }

    private static bool IsChangeable(Type type) => Changeable.Contains(type.IsGenericType ? type.GetGenericTypeDefinition() : type);
}
