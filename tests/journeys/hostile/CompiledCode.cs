/*
 * Walks the IL bytes of a method, instruction by instruction, to tell whether it loads its last
 * parameter, so the answer also covers branches that a run would not reach. Operands are stepped
 * over by size, because their bytes could pass for opcodes.
 */
using System.Reflection;
using System.Reflection.Emit;

namespace Vorlesk.Journeys;

/// <summary>What a method's instructions tell without running it.</summary>
static class CompiledCode
{
    static readonly Dictionary<short, OpCode> opCodes = typeof(OpCodes).GetFields()
        .Select(field => (OpCode)field.GetValue(null)!).ToDictionary(code => code.Value);

    static readonly OpCode[] loadsOfArgument = [OpCodes.Ldarg_0, OpCodes.Ldarg_1, OpCodes.Ldarg_2, OpCodes.Ldarg_3];

    /// <summary>
    /// An instance method has itself as argument 0, so a sole parameter is argument 1 there, but 0
    /// in a static method. The table ends at argument 3.
    /// </summary>
    public static bool UsesLastParameter(MethodInfo method) =>
        Instructions(method).Contains(loadsOfArgument[method.GetParameters().Length - (method.IsStatic ? 1 : 0)]);

    static IEnumerable<OpCode> Instructions(MethodInfo method)
    {
        byte[] body = method.GetMethodBody()!.GetILAsByteArray()!;
        for (int at = 0; at < body.Length;)
        {
            OpCode code = opCodes[body[at] == OpCodes.Prefix1.Value ? (short)(body[at] << 8 | body[at + 1]) : body[at]];
            yield return code;
            at += code.Size;
            // The opcode is already behind, so a switch reads its count here: 3 targets take 4 +
            // 12 = 16 bytes.
            at += code.OperandType switch
            {
                OperandType.InlineNone => 0,
                OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                OperandType.InlineVar => 2,
                OperandType.InlineI8 or OperandType.InlineR => 8,
                OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(body, at),
                _ => 4,
            };
        }
    }
}
