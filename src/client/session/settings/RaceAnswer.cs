/*
 * Rebuilds the race dictionary from one message. ReadInto takes a row per race and class,
 * ReadClass adds the class and looks up its genders in further rows of the same message, and
 * ReadGender fills in each gender. Rows that share an id land in one record, and ReadIcon hands
 * each record's picture to the cache.
 */
namespace Zuvan;

/// <summary>The definitions server's list of races. Each entry is one race and class, with its genders.</summary>
sealed class RaceAnswer(Props props, ZuvanPrefabManager cache)
{
    public void ReadInto(OrderedDictionary<int, RaceData> races)
    {
        races.Clear();
        foreach (MessageRow entry in props.Rows("num", "*#"))
        {
            int id = entry.Int("raceId");
            // Rows for race 1 with classes 1 and 2 give one race with two classes; its name and
            // description come from the later row.
            RaceData race = races.GetValueOrDefault(id) ?? new() { id = id };
            race.name = entry.String("raceName");
            race.description = entry.String("raceDesc");
            ReadIcon(race, "race", entry);
            ReadClass(race.classList, entry);
            races[id] = race;
        }

        // "3;;5" removes races 3 and 5. Text that is no integer throws, after the rows have been
        // stored.
        foreach (string id in props.String("RaceToRemove", "").Split(';', StringSplitOptions.RemoveEmptyEntries))
            races.Remove(int.Parse(id));
    }

    void ReadClass(OrderedDictionary<int, ClassData> classes, MessageRow entry)
    {
        int id = entry.Int("classId");
        ClassData calling = classes.GetValueOrDefault(id) ?? new() { id = id };
        calling.name = entry.String("className");
        calling.description = entry.String("classDesc");
        ReadIcon(calling, "class", entry);
        // The entry with Index 2 finds its genders under "*2_#".
        foreach (MessageRow gender in props.Rows(entry.Key("gennum"), $"*{entry.Index}_#"))
            ReadGender(calling.genderList, gender);
        classes[id] = calling;
    }

    void ReadGender(OrderedDictionary<int, GenderData> genders, MessageRow row)
    {
        int id = row.Int("genId");
        GenderData gender = genders.GetValueOrDefault(id) ?? new() { id = id };
        gender.name = row.String("genName");
        gender.prefab = row.String("genPrefab");
        ReadIcon(gender, "gen", row);
        genders[id] = gender;
    }

    void ReadIcon(IconRecord record, string prefix, MessageRow row)
    {
        string path = record.iconPath = row.String($"{prefix}IconP");
        string image = row.String($"{prefix}Icon");
        cache.SaveIcon(IconImages.DecodeSprite(image), image, path, record);
    }
}
