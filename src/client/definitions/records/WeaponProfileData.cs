/*
 * Carries a weapon profile as an id, a name and an ordered list of actions, each pointing to an
 * ability by id.
 */
namespace Zuvan;

[Shared]
public sealed class WeaponProfileData
{
    public int id;
    public string? name;
    public long date;
    public List<WeaponProfileActionData> actions = [];
}

[Shared]
public sealed class WeaponProfileActionData
{
    public string? action;
    public int abilityId;
    public bool zoom;
    public string? slot;
    public string? coordEffect;
}
