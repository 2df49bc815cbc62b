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
            if (!stored.HasMember(member.Name))
                continue;
            object? content = stored.GetRawValue(member.Name);
            if (reader.Accepts?.Invoke(typeof(T), member.Name, content) != false)
                member.Read(content, record, reader);
        }

        return record;
    }

    static IEnumerable<FieldInfo> StoredFields(Type? type) => type is null
        ? []
        : StoredFields(type.BaseType).Concat(type.GetFields(OwnFields)
            .Where(field => !field.IsDefined(typeof(NotStoredAttribute)))
            .OrderBy(field => field.MetadataToken));

    abstract class Member(string name, NrbfCodec codec)
    {
        public string Name => name;

        public NrbfCodec Codec => codec;

        public static Member For(FieldInfo field) =>
            (Member)Activator.CreateInstance(typeof(RecordCodec<>.Member<>).MakeGenericType(typeof(T), field.FieldType), field)!;

        public abstract void Write(NrbfWriter writer, T record);

        public abstract void Read(object? value, T record, NrbfReader reader);
    }

    sealed class Member<TValue> : Member
    {
        readonly NrbfCodec<TValue> codec = NrbfCodec<TValue>.Instance;
        readonly Func<T, TValue> get;
        readonly Action<T, TValue> set;

        public Member(FieldInfo field)
            : base(field.Name, NrbfCodec<TValue>.Instance)
        {
            ParameterExpression record = Expression.Parameter(typeof(T)), value = Expression.Parameter(typeof(TValue));
            MemberExpression access = Expression.Field(record, field);
            get = Expression.Lambda<Func<T, TValue>>(access, record).Compile();
            set = field.IsInitOnly
                ? (target, content) => field.SetValue(target, content)
                : Expression.Lambda<Action<T, TValue>>(Expression.Assign(access, value), record, value).Compile();
        }

        public override void Write(NrbfWriter writer, T record) => codec.WriteOrNone(writer, get(record));

        /// <summary>Only a text can come back absent. An absent collection or record keeps its default.</summary>
        public override void Read(object? value, T record, NrbfReader reader)
        {
            if (value is not null || codec.MemberType == NrbfMemberType.String)
                set(record, codec.Read(value, reader));
        }
    }
}
