using System.Reflection.Emit;

namespace Vorlesk;

/// <summary>Finds calls in intermediate code.</summary>
static class CodeReader
{
    const byte TwoByteCode = 0xFE;

    /// <summary>The tokens that can name a method together with type arguments.</summary>
    const int MemberReference = 0x0A, MethodSpecification = 0x2B;

    static readonly Dictionary<short, OperandType> operands = typeof(OpCodes).GetFields()
        .Select(field => field.GetValue(null))
        .OfType<OpCode>()
        .ToDictionary(code => code.Value, code => code.OperandType);

    /// <summary>The methods that are called or turned into delegates, except for plain ones of the same assembly.</summary>
    public static IEnumerable<int> CallsIn(byte[] code)
    {
        for (int at = 0; at < code.Length;)
        {
            short value = code[at++];
            if (value == TwoByteCode)
                value = (short)(TwoByteCode << 8 | code[at++]);
            OperandType operand = operands[value];
            if (operand == OperandType.InlineMethod
                && BitConverter.ToInt32(code, at) is var token && token >> 24 is MemberReference or MethodSpecification)
                yield return token;
            at += operand switch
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
