/*
 * Locks and unlocks items through toggles that keep their state in Preferences, under the
 * identifier followed by the type, as in GEAR-01upgrade.
 */
using Dornwix;

namespace Zuvan.Tests;

public class LockInteractionsTests : GameTest
{
    [Fact]
    public void ALockIsKeptForEachItemAndEachKindOfInteraction()
    {
        LockInteractions upgrade = Toggle("upgrade"), bonus = Toggle("bonus");
        Assert.False(IsLocked(upgrade, "GEAR-01"));
        upgrade.Lock();
        // The tuple is evaluated from left to right, so GEAR-01 is checked last and is the item
        // that Unlock then acts on.
        Assert.Equal(
            (false, false, true), (IsLocked(bonus, "GEAR-01"), IsLocked(upgrade, "GEAR-02"), IsLocked(upgrade, "GEAR-01")));

        upgrade.Unlock();
        // Unlocking stores 0; a removed entry would give back the default, -1.
        Assert.Equal((false, 0), (upgrade.locked.Active, Preferences.GetInt("GEAR-01upgrade", -1)));

        // A null identifier shares its lock with the empty one.
        bonus.CheckLocked(null);
        bonus.Lock();
        Assert.True(IsLocked(bonus, ""));
    }

    static LockInteractions Toggle(string type) =>
        Spawn<LockInteractions>(toggle =>
        {
            toggle.type = type;
            toggle.locked = SceneObject.Create("Lock");
        });

    static bool IsLocked(LockInteractions toggle, string identifier)
    {
        toggle.CheckLocked(identifier);
        return toggle.locked.Active;
    }
}
