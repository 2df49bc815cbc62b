/*
 * Moves settings between ZuvanAllSettings and Preferences in either direction. Read and Write both
 * call Exchange, which passes each section through a table of keys, and Keys.Writing decides which
 * way a Map call copies. The credential and the quest list are handled outside the tables, the
 * quests as one text that Write joins and ParseQuests splits. ZuvanSettings turns to this class
 * when saveInFile is false.
 */
namespace Zuvan;

/// <summary>The settings as preference keys. Only some of them have a key; an absent key leaves its field as it is.</summary>
static class SettingsPreferences
{
    const string QuestsKey = "qs";
    const string LoginKey = "cl";
    const string PasswordKey = "cp";

    public static void Read(ZuvanAllSettings settings)
    {
        if (Preferences.Has(PasswordKey))
        {
            // Earlier versions stored the password as it was typed.
            string stored = Preferences.GetText(PasswordKey);
            // IsProtected tells the two stored forms apart, so that text already protected is not
            // taken for a typed password.
            if (Secrets.IsProtected(stored))
                settings.credential._p = stored;
            else
                settings.credential.p = stored;
        }

        if (Preferences.Has(LoginKey))
            settings.credential.l = Preferences.GetText(LoginKey);
        Exchange(settings, new Keys(Writing: false));
        // Without the key, questListSelected keeps its value. A key that is present replaces the
        // whole dictionary, even when no entry in it parses.
        if (Preferences.Has(QuestsKey))
            settings.questListSelected = ParseQuests(Preferences.GetText(QuestsKey));
    }

    /// <summary>
    /// Call ProtectPassword on the credential first, as ZuvanSettings.Save does, because this
    /// method stores the credential as it finds it.
    /// </summary>
    public static void Write(ZuvanAllSettings settings)
    {
        Exchange(settings, new Keys(Writing: true));
        // A null list would make string.Join throw, so a single one leaves the stored quests as
        // they were, and so does a null dictionary.
        if (settings.questListSelected is { } quests && quests.Values.All(ids => ids is not null))
        {
            // Character 7 with quests 12 and 15 and character 9 with none give "7=12;15!9=".
            IEnumerable<string> byCharacter = quests.Select(pair => $"{pair.Key}={string.Join(';', pair.Value)}");
            Preferences.SetText(QuestsKey, string.Join('!', byCharacter));
        }

        Preferences.SetText(LoginKey, settings.credential.l);
        Preferences.SetText(PasswordKey, settings.credential._p);
        Preferences.Flush();
    }

    static Dictionary<long, List<long>> ParseQuests(string text)
    {
        Dictionary<long, List<long>> quests = [];
        foreach (string[] parts in text.Split('!').Select(entry => entry.Split('=')))
        {
            // An entry whose first part is no number is skipped. "9=" gives an empty list, since
            // the empty text parses to null and OfType drops it; "9" alone gives one through the
            // length check. A repeated character takes its last entry.
            if (Number(parts[0]) is { } character)
                quests[character] = parts.Length > 1 ? [.. parts[1].Split(';').Select(Number).OfType<long>()] : [];
        }

        return quests;

        static long? Number(string digits) => long.TryParse(digits, out long number) ? number : null;
    }

    static void Exchange(ZuvanAllSettings settings, Keys keys)
    {
        Exchange(settings.audioSettings, keys);
        Exchange(settings.videoSettings, keys);
        Exchange(settings.generalSettings, keys);
        Exchange(settings.keySettings, keys);
    }

    /// <summary>
    /// The key texts are the stored format: they need not match the field names, and changing one
    /// would leave values already saved under it unread.
    /// </summary>
    static void Exchange(ZuvanAudioSettings audio, Keys keys)
    {
        keys.Map("masterLevel", ref audio.masterLevel);
        keys.Map("sfxLevel", ref audio.sfxLevel);
        keys.Map("musicLevel", ref audio.musicLevel);
        keys.Map("uiLevel", ref audio.uiLevel);
        keys.Map("ambientLavel", ref audio.ambientLevel);
        keys.Map("footstepsLevel", ref audio.footstepsLevel);
    }

    static void Exchange(ZuvanVideoSettings video, Keys keys)
    {
        keys.Map("Video fps", ref video.fps);
        keys.Map("Snow", ref video.snow);
        keys.Map("Show Grass", ref video.grass);
        keys.Map("Video texture limit", ref video.masterTextureLimit);
        keys.Map("Video quality", ref video.quality);
        keys.Map("Video ambient occlusion", ref video.ambientOcclusion);
        keys.Map("Video deep blur", ref video.depthBlur);
        keys.Map("Video bloom", ref video.bloom);
        keys.Map("Video Vertical sync", ref video.verticalSync);
        keys.Map("Video shadows", ref video.shadows);
        keys.Map("Video lod bias", ref video.lodBias);
        keys.Map("Video antialiasing", ref video.antialiasing);
    }

    static void Exchange(ZuvanGeneralSettings general, Keys keys)
    {
        keys.Map("Language", ref general.language);
        keys.Map("freeCamera", ref general.freeCamera);
        keys.Map("mSens", ref general.sensitivityMouse);
        keys.Map("mWSens", ref general.sensitivityWheelMouse);
        keys.Map("showHelm", ref general.showHelmet);
        keys.Map("savec", ref general.saveCredential);
        keys.Map("alq", ref general.autoLootGroundMinQuality);
    }

    static void Exchange(ZuvanKeySettings bindings, Keys keys)
    {
        keys.Map("ksl", bindings.strafeLeft);
        keys.Map("ksr", bindings.strafeRight);
        keys.Map("kmf", bindings.moveForward);
        keys.Map("kmb", bindings.moveBackward);
        keys.Map("ktl", bindings.turnLeft);
        keys.Map("ktr", bindings.turnRight);
        keys.Map("kar", bindings.autoRun);
        keys.Map("kwr", bindings.walkRun);
        keys.Map("kju", bindings.attack);
        keys.Map("ksw", bindings.showHideWeapon);
        keys.Map("kdo", bindings.dodge);
        keys.Map("ksp", bindings.sprint);
        keys.Map("klo", bindings.loot);
        keys.Map("kinv", bindings.inventory);
        keys.Map("kchar", bindings.character);
        keys.Map("kmail", bindings.mail);
        keys.Map("kquild", bindings.guild);
        keys.Map("kquest", bindings.quest);
        keys.Map("kskill", bindings.skills);
        keys.Map("kmap", bindings.map);
        keys.Map("karena", bindings.arena);
        keys.Map("ksoc", bindings.social);
        keys.Map("ddt", ref bindings.dodgeDoubleTap);
    }

    /// <summary>Copies a field to its key or the key to its field, so that one table serves both ways.</summary>
    readonly record struct Keys(bool Writing)
    {
        /// <summary>
        /// The current value is the default of the read, so an absent key changes nothing.
        /// </summary>
        public void Map(string key, ref int value)
        {
            if (Writing)
                Preferences.SetInt(key, value);
            else
                value = Preferences.GetInt(key, value);
        }

        public void Map(string key, ref float value)
        {
            if (Writing)
                Preferences.SetFloat(key, value);
            else
                value = Preferences.GetFloat(key, value);
        }

        /// <summary>
        /// Text is read only after Has, because this read passes no default that could keep the
        /// current value.
        /// </summary>
        public void Map(string key, ref string? value)
        {
            if (Writing)
                Preferences.SetText(key, value);
            else if (Preferences.Has(key))
                value = Preferences.GetText(key);
        }

        /// <summary>
        /// Goes through the int form: true is stored as 1 and false as 0, an absent key keeps the
        /// current value, and a stored 2 reads as false.
        /// </summary>
        public void Map(string key, ref bool value)
        {
            int number = value ? 1 : 0;
            Map(key, ref number);
            value = number == 1;
        }

        /// <summary>The alternative key is stored under the same name with an "a" in front.</summary>
        public void Map(string key, ZuvanKeyDefinition binding)
        {
            (int main, int alternative) = ((int)binding.key, (int)binding.altKey);
            // A ref int cannot point at an enum field, so the keys pass through locals. When
            // writing, they come back unchanged.
            Map(key, ref main);
            Map("a" + key, ref alternative);
            binding.key = (Key)main;
            binding.altKey = (Key)alternative;
        }
    }
}
