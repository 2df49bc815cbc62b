namespace Zuvan;

/// <summary>Who an entry's character is. An id that the entry lacks reads -1.</summary>
static class CharacterEntryFields
{
    extension(CharacterEntry entry)
    {
        public string CharacterName => entry.Usable("characterName", "");

        public int RaceId => entry.Usable("raceId", -1);

        public int AspectId => entry.Usable("aspectId", -1);

        /// <summary>An entry may only name its gender.</summary>
        public int GenderId => entry.Usable<int?>("genderId", null)
            ?? ZuvanPrefabManager.Instance?.GetRaceData().GetValueOrDefault(entry.RaceId)
                ?.classList.GetValueOrDefault(entry.AspectId)
                ?.genderList.Values.LastOrDefault(gender => gender.name == entry.Usable("gender", ""))?.id
            ?? -1;
    }
}
