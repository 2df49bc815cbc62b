/*
 * Forms a tree in which a race holds classes and a class holds genders, each level with its own
 * picture.
 */
namespace Zuvan;

public sealed class RaceData : IconRecord
{
    public int id = -1;
    public string name = "";
    public string description = "";
    public OrderedDictionary<int, ClassData> classList = [];
    public long date;
}

public sealed class ClassData : IconRecord
{
    public int id = -1;
    public string name = "";
    public string description = "";
    public OrderedDictionary<int, GenderData> genderList = [];
}

public sealed class GenderData : IconRecord
{
    public int id = -1;
    public string name = "";
    /// <summary>
    /// Only this deepest level names a prefab, so finding one takes a race, a class and a gender.
    /// </summary>
    public string prefab = "";
}
