namespace Zuvan;

/// <summary>One text of an object's "effects" property: eleven fields joined by commas, of which three are not used.</summary>
public readonly struct EffectEntry(string text)
{
    readonly string[] fields = text.Split(',');

    public int Id => Field<int>(0);

    public float SecondsLeft => ZuvanTimeTool.ToSeconds(Field<long>(4));

    public bool Active => Field<bool>(5);

    /// <summary>A copy of the definition with the entry's timing.</summary>
    public ZuvanEffect Timed(ZuvanEffect definition)
    {
        ZuvanEffect effect = definition.Clone();
        effect.active = Active;
        effect.length = ZuvanTimeTool.ToSeconds(Field<long>(6));
        effect.expiration = Clock.Now + SecondsLeft;
        return effect;
    }

    /// <summary>A copy of the definition with what an onlooker needs.</summary>
    public ZuvanEffect Seen(ZuvanEffect definition)
    {
        ZuvanEffect effect = Timed(definition);
        effect.stackSize = Field<int>(1);
        effect.isBuff = Field<bool>(2);
        effect.startTime = Field<long>(9);
        return effect;
    }

    /// <summary>A copy of the definition with all of the entry's values.</summary>
    public ZuvanEffect Instance(ZuvanEffect definition)
    {
        ZuvanEffect effect = Seen(definition);
        effect.stateid = Field<long>(10);
        return effect;
    }

    T Field<T>(int index)
        where T : IParsable<T> =>
        index < fields.Length ? T.Parse(fields[index], null) : throw new FormatException($"Too few fields in effect \"{text}\".");
}
