namespace Zuvan;

/// <summary>On a child of a weapon's model: hands its trail and its hit collider to the wielder's animation events.</summary>
public sealed class WeaponManager : Component
{
    public Collider? col;

    protected override void OnStart()
    {
        AnimatorEventsManager? events = Owner.GetInParents<AnimatorEventsManager>();
        switch (Owner.Parent?.Parent?.Name)
        {
            case "weapon_r":
                events?.meleeWeaponTrail = Owner.GetInChildren<Trail>();
                break;
            case "weapon_l":
                events?.meleeWeaponTrail2 = Owner.GetInChildren<Trail>();
                break;
            default:
                Log.Error("weapon_r & weapon_l NOT FOUND");
                break;
        }

        if (col is not null)
            events?.col = col;
    }
}
