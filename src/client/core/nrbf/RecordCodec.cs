/*
 * Stores an object by reflection over its fields, and rebuilds it from a decoded class record. The
 * constructor turns the stored fields, inherited ones included, into Members that pair a name with
 * the codec for the field's type. Write announces the class and then has the members write their
 * values in that same order. Read creates a new T and looks members up by name, so the order in
 * the stream does not matter to it.
 */
using System.Formats.Nrbf;
using System.Linq.Expressions;
using System.Reflection;

namespace Zuvan;

/// <summary>A plain class is stored under its full name, with its fields in the order of their declaration.</summary>
sealed class RecordCodec<T> : NrbfCodec<T>
    where T : class, new()
{
    const BindingFlags OwnFields =
        BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    readonly Member[] members;
    readonly (string Name, NrbfCodec Codec)[] description;

    public RecordCodec()
    {
        members = [.. StoredFields(typeof(T)).Select(Member.For)];
        description = Array.ConvertAll(members, member => (member.Name, member.Codec));
    }

    public override void Write(NrbfWriter writer, T value)
    {
        // The values carry no names of their own, so they must follow in exactly the order of the
        // description.
        writer.BeginClass(typeof(T), description);
        foreach (Member member in members)
            member.Write(writer, value);
    }

    public override T Read(object? value, NrbfReader reader)
    {
        if (value is not ClassRecord stored || stored.TypeName.FullName != typeof(T).FullName)
            throw NrbfReader.Unexpected(value, typeof(T));
        var record = new T();
        foreach (Member member in members)
        {
            // A field that the stream lacks keeps what the constructor gave it.
            if (!stored.HasMember(member.Name))
                continue;
            object? content = stored.GetRawValue(member.Name);
            // Without a filter the result is null, which differs from false, so the member is
            // read.
            if (reader.Accepts?.Invoke(typeof(T), member.Name, content) != false)
                member.Read(content, record, reader);
        }

        return record;
    }

    /// <summary>
    /// Recursing into the base type first puts inherited fields ahead of a class's own. Asking type
    /// by type also brings in the private fields of base classes, which reflection on the derived
    /// type leaves out.
    /// </summary>
    static IEnumerable<FieldInfo> StoredFields(Type? type) => type is null
        ? []
        : StoredFields(type.BaseType).Concat(type.GetFields(OwnFields)
            .Where(field => !field.IsDefined(typeof(NotStoredAttribute)))
            .OrderBy(field => field.MetadataToken));

    abstract class Member(string name, NrbfCodec codec)
    {
        public string Name => name;

        public NrbfCodec Codec => codec;

        /// <summary>
        /// A nested generic class takes the outer type argument besides its own, hence the two
        /// types.
        /// </summary>
        public static Member For(FieldInfo field) =>
            (Member)Activator.CreateInstance(typeof(RecordCodec<>.Member<>).MakeGenericType(typeof(T), field.FieldType), field)!;

        public abstract void Write(NrbfWriter writer, T record);

        public abstract void Read(object? value, T record, NrbfReader reader);
    }

    // Compiling an accessor is slow, and a run may only read, or only write.
    sealed class Member<TValue>(FieldInfo info) : Member(info.Name, NrbfCodec<TValue>.Instance)
    {
        readonly NrbfCodec<TValue> codec = NrbfCodec<TValue>.Instance;
        readonly ParameterExpression target = Expression.Parameter(typeof(T)), content = Expression.Parameter(typeof(TValue));

        MemberExpression Access => Expression.Field(target, info);

        Func<T, TValue> Get => field ??= Expression.Lambda<Func<T, TValue>>(Access, target).Compile();

        /// <summary>
        /// An expression tree cannot assign a readonly field, so those are set through reflection.
        /// </summary>
        Action<T, TValue> Set => field ??= info.IsInitOnly
            ? (record, value) => info.SetValue(record, value)
            : Expression.Lambda<Action<T, TValue>>(Expression.Assign(Access, content), target, content).Compile();

        public override void Write(NrbfWriter writer, T record) => codec.WriteOrNone(writer, Get(record));

        /// <summary>Only a text can come back absent. An absent collection or record keeps its default.</summary>
        public override void Read(object? value, T record, NrbfReader reader)
        {
            if (value is not null || codec.MemberType == NrbfMemberType.String)
                Set(record, codec.Read(value, reader));
        }
    }
}
