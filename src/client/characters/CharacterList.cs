namespace Zuvan;

/// <summary>The names of an account's characters, as they are kept on the device and on the game-services back end.</summary>
public sealed class CharacterList
{
    /// <summary>Both the preference key and the user-data key.</summary>
    public const string Key = "character_list";

    public List<Character> characterList = [];

    /// <summary>None for a text that is no such list.</summary>
    public static CharacterList? Parse(string? json) =>
        JsonText.TryRead(json, out CharacterList? list) && list.characterList.TrueForAll(entry => entry is not null)
            ? list : null;

    public string ToJson() => JsonText.Write(this);

    /// <summary>Two are equal when their names are.</summary>
    public sealed class Character : IEquatable<Character>
    {
        public string name = "";

        /// <summary>When the record was made.</summary>
        public string lastLogin = "";

        public static Character StampedNow(string name) =>
            new() { name = name, lastLogin = Clock.Wall.UtcDateTime.ToString("M/d/yyyy h:mm:ss tt") };

        public bool Equals(Character? other) => name == other?.name;

        public override bool Equals(object? obj) => Equals(obj as Character);

        public override int GetHashCode() => name.GetHashCode();
    }
}
