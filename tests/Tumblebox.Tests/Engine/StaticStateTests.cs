/*
 * Searches the game's assemblies by reflection for static state that could not be put back to its
 * default. FindBreaches looks at the static fields of a type for two kinds of breach, and
 * FindInitialised adds the third by reading the bytes of the static constructor. One test demands
 * that the assemblies have no breach; the other runs the search on small classes that each contain
 * one, so that a search which finds nothing cannot pass.
 */
using System.Reflection;
using System.Reflection.Emit;

namespace Tumblebox.Tests;

/// <summary>A second game in the same process must find everything as new.</summary>
public class StaticStateTests
{
    const BindingFlags STATIC = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>
    /// These are open definitions, so a List&lt;int&gt; is matched through its generic type
    /// definition.
    /// </summary>
    static readonly Type[] MUTABLE = [typeof(List<>), typeof(Dictionary<,>), typeof(HashSet<>), typeof(Queue<>), typeof(Stack<>)];

    /// <summary>
    /// OpCode.Value is a signed short, negative for two-byte codes. The mask turns it into the
    /// positive key, such as 0xFE01, that FindInitialised builds.
    /// </summary>
    static readonly Dictionary<int, OpCode> OP_CODES = typeof(OpCodes).GetFields().Select(f => (OpCode)f.GetValue(null)!).ToDictionary(c => c.Value & 0xFFFF);

    [Fact]
    public void StaticsStartAtTheirDefaults()
    {
        Assembly[] ours = [typeof(Host).Assembly, typeof(ServiceSettings).Assembly, typeof(Profile).Assembly, typeof(Board).Assembly, typeof(GameStart).Assembly];
        Assert.All(ours, assembly => Assert.True(StaticState.IsOurs(assembly)));
        Assert.Empty(ours.SelectMany(assembly => assembly.GetTypes()).SelectMany(FindBreaches));
    }

    [Fact]
    public void BreachesAreFound()
    {
        Assert.Single(FindBreaches(typeof(Initialised)));
        Assert.Single(FindBreaches(typeof(Generic<>)));
        Assert.Single(FindBreaches(typeof(Collecting)));
    }

    static class Initialised
    {
        public static int count { get; set; } = 1;
    }

    static class Generic<T>
    {
        public static T? last { get; set; }
    }

    static class Collecting
    {
        /// <summary>
        /// The initialiser stores into a read-only field, which FindInitialised leaves out, so this
        /// counts as one breach and not two.
        /// </summary>
        public static readonly List<int> ALL = [];
    }

    static IEnumerable<string> FindBreaches(Type type)
    {
        // Constants are left out, since they can't change.
        foreach (var field in type.GetFields(STATIC).Where(f => !f.IsLiteral))
        {
            // The compiler keeps lambdas in fields of its own; they hold no state.
            var isWritten = field.Name[0] != '<' || field.Name.EndsWith("k__BackingField", StringComparison.Ordinal);
            if (!field.IsInitOnly && isWritten && type.ContainsGenericParameters)
                yield return $"{type}.{field.Name} belongs to a generic class: nothing resets it";
            if (field.IsInitOnly && field.FieldType.IsGenericType && MUTABLE.Contains(field.FieldType.GetGenericTypeDefinition()))
                yield return $"{type}.{field.Name} is read-only, but what it holds can change";
        }
        foreach (var field in FindInitialised(type))
            yield return $"{type}.{field.Name} has an initialiser, which runs only once";
    }

    static IEnumerable<FieldInfo> FindInitialised(Type type)
    {
        if (type.TypeInitializer?.GetMethodBody()?.GetILAsByteArray() is not { } code)
            yield break;
        for (var at = 0; at < code.Length;)
        {
            // 0xFE opens a two-byte code; any other byte is a whole code. Size then moves past one
            // byte or two.
            var opCode = OP_CODES[code[at] == 0xFE ? 0xFE00 | code[at + 1] : code[at]];
            at += opCode.Size;
            // The operand of a store is a four-byte token, read here without moving on; the
            // default case below skips it. A generic type must lend its arguments to resolve the
            // token.
            if (opCode == OpCodes.Stsfld
                && type.Module.ResolveField(BitConverter.ToInt32(code, at), type.IsGenericType ? type.GetGenericArguments() : null, null) is { IsInitOnly: false } field)
            {
                yield return field;
            }
            // Operands must be skipped by their exact length, or the next round would read one as
            // a code. A switch holds a count and that many four-byte targets: three targets take 4
            // + 12 = 16 bytes.
            at += opCode.OperandType switch
            {
                OperandType.InlineNone => 0,
                OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                OperandType.InlineVar => 2,
                OperandType.InlineI8 or OperandType.InlineR => 8,
                OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(code, at),
                _ => 4,
            };
        }
    }
}
