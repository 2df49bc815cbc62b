/*
 * Compares Nrbf with System.Text.Json in loading and saving the same generated catalogue, and
 * checks how Nrbf's cost grows with its size. Run builds the catalogues and their stored bytes
 * before any timing starts, so only the codecs are measured. Both formats write through Written
 * and so pay alike for the growing stream and the final copy.
 */
using System.Text.Json;
using System.Text.Json.Serialization.Metadata;

namespace Vorlesk.Bench;

/// <summary>The definitions file with 20,000 items, against System.Text.Json on the same records.</summary>
sealed class CacheBenchmark : Benchmark
{
    const int Many = 20_000;
    const int Few = 2_000;

    /// <summary>
    /// System.Text.Json skips public fields unless IncludeFields is set, and the modifier then
    /// takes out those marked as not stored.
    /// </summary>
    static readonly JsonSerializerOptions withFields = new()
    {
        IncludeFields = true,
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { LeaveOutUnstoredFields } },
    };

    public override void Run()
    {
        ZuvanPrefabData many = Catalogue(Many), few = Catalogue(Few);
        byte[] manyStored = Save(many), fewStored = Save(few), json = SaveJson(many);

        double load = Milliseconds(() => Nrbf.Read<ZuvanPrefabData>(manyStored), seconds: 2);
        double save = Milliseconds(() => Save(many), seconds: 2);
        double loadJson = Milliseconds(() => JsonSerializer.Deserialize<ZuvanPrefabData>(json, withFields), seconds: 2);
        // This is the time of one load and one save of 2,000 items, so a cost in step with the
        // size gives a scaling near 10, and a quadratic one near 100.
        double withFew = EachOfTen(() => Nrbf.Read<ZuvanPrefabData>(fewStored)) + EachOfTen(() => Save(few));
        Report("load_ratio", load / loadJson);
        Report("save_ratio", save / Milliseconds(() => SaveJson(many), seconds: 2));
        Report("scaling", (load + save) / withFew);
    }

    /// <summary>Timed singly, most small runs would escape the collections and interruptions that large ones meet.</summary>
    static double EachOfTen(Action work)
    {
        // The integer division gives 10, so Many has to stay a multiple of Few for both sides to
        // handle equal numbers of items.
        const int Runs = Many / Few;
        return Milliseconds(Repeat, seconds: 2) / Runs;

        void Repeat()
        {
            for (int i = 0; i < Runs; i++)
                work();
        }
    }

    static void LeaveOutUnstoredFields(JsonTypeInfo type)
    {
        // The loop walks a copy, because removing from a list while enumerating it throws.
        foreach (JsonPropertyInfo field in type.Properties.ToArray())
        {
            if (field.AttributeProvider?.IsDefined(typeof(NotStoredAttribute), inherit: false) == true)
                type.Properties.Remove(field);
        }
    }

    static byte[] Save(ZuvanPrefabData data) => Written(stream => Nrbf.Write(stream, data));

    static byte[] SaveJson(ZuvanPrefabData data) => Written(stream => JsonSerializer.Serialize(stream, data, withFields));

    static byte[] Written(Action<Stream> write)
    {
        var stream = new MemoryStream();
        write(stream);
        return stream.ToArray();
    }

    static ZuvanPrefabData Catalogue(int items) =>
        new() { items = new(Enumerable.Range(1, items).Select(id => KeyValuePair.Create(id, Item(id)))) };

    static ItemPrefabData Item(int id) => new()
    {
        templateId = id,
        name = $"Sword of the Hills {id}",
        tooltip = $"Forged in the valley and carried up the hill {id} times.",
        iconPath = $"Assets/Resources/Icons/Sword{id % 500}.png",
        itemType = "Weapon",
        subType = "Sword",
        slot = "Main Hand",
        quality = id % 6,
        cost = id * 10L,
        itemEffectTypes = ["Stat", "Stat"],
        itemEffectNames = ["strength", "endurance"],
        itemEffectValues = [$"{id % 40}", $"{id % 25}"],
        itemReqTypes = ["Level"],
        itemReqNames = [""],
        itemReqValues = [$"{id % 60}"],
        date = 1_700_000_000_000 + id,
    };
}
