namespace Zuvan;

/// <summary>The definitions server's list of races. Each entry is one race and class, with its genders.</summary>
sealed class RaceAnswer(Props props, ZuvanPrefabManager cache)
{
    public void ReadInto(OrderedDictionary<int, RaceData> races)
    {
        races.Clear();
        foreach (int entry in props.Indices("num"))
        {
            int id = props.Int($"raceId{entry}");
            RaceData race = races.GetValueOrDefault(id) ?? new() { id = id };
            (race.name, race.description) = (props.String($"raceName{entry}"), props.String($"raceDesc{entry}"));
            ReadIcon(race, "race", $"{entry}");
            ReadClass(race.classList, entry);
            races[id] = race;
        }

        foreach (string id in props.String("RaceToRemove", "").Split(';', StringSplitOptions.RemoveEmptyEntries))
            races.Remove(int.Parse(id));
    }

    void ReadClass(OrderedDictionary<int, ClassData> classes, int entry)
    {
        int id = props.Int($"classId{entry}");
        ClassData calling = classes.GetValueOrDefault(id) ?? new() { id = id };
        (calling.name, calling.description) = (props.String($"className{entry}"), props.String($"classDesc{entry}"));
        ReadIcon(calling, "class", $"{entry}");
        foreach (int gender in props.Indices($"gennum{entry}"))
            ReadGender(calling.genderList, $"{entry}_{gender}");
        classes[id] = calling;
    }

    void ReadGender(OrderedDictionary<int, GenderData> genders, string suffix)
    {
        int id = props.Int($"genId{suffix}");
        GenderData gender = genders.GetValueOrDefault(id) ?? new() { id = id };
        (gender.name, gender.prefab) = (props.String($"genName{suffix}"), props.String($"genPrefab{suffix}"));
        ReadIcon(gender, "gen", suffix);
        genders[id] = gender;
    }

    void ReadIcon(IconRecord record, string prefix, string suffix)
    {
        string path = record.iconPath = props.String($"{prefix}IconP{suffix}");
        string image = props.String($"{prefix}Icon{suffix}");
        Sprite? icon = IconImages.DecodeSprite(image);
        if (cache.useOldStoreIconsInDefinitions)
            (record.iconData, record.icon) = (image, icon);
        cache.SaveIcon(icon, image, path);
    }
}
