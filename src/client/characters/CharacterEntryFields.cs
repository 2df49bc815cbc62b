namespace Zuvan;

/// <summary>Who an entry's character is. An id that the entry lacks reads -1.</summary>
static class CharacterEntryFields
{
    extension(CharacterEntry entry)
    {
        public string CharacterName => entry.String("characterName", "");

        public int RaceId => entry.Int("raceId", -1);

        public int AspectId => entry.Int("aspectId", -1);

        /// <summary>An entry may only name its gender.</summary>
        public int GenderId => entry.Get<int?>("genderId", null)
            ?? ZuvanPrefabManager.Instance?.GetRaceData().GetValueOrDefault(entry.RaceId)
                ?.classList.GetValueOrDefault(entry.AspectId)
                ?.genderList.Values.LastOrDefault(gender => gender.name == entry.String("gender", null))?.id
            ?? -1;
    }
}
