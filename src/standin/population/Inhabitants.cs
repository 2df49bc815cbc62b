/*
 * Lists the creatures of the sample world and builds its supplies. Each entry starts with a
 * factory of Creature, and the calls chained to it change that same creature and return it. Later
 * calls override what the factory set: OfLevel(5) replaces a bandit's level 4 and its health.
 */
using static Vorlesk.StandIn.Creature;

namespace Vorlesk.StandIn;

/// <summary>Who lives where. Every round and range keeps to open ground.</summary>
static class Inhabitants
{
    /// <summary>
    /// Each call builds new creatures. Places in the Hollow and the Workshop overlap those of the
    /// valley, so In is what sets them apart. A round leaves out home, which follows its last
    /// point: Nessa's names -18, 3 twice so that she returns the way she went.
    /// </summary>
    public static Creature[] Creatures() =>
    [
        Villager("Odda", "Merchant", At(6.2f, 5.6f)).Facing(220).KnownAs(900_100),
        Villager("Torvald", "Smith", At(-6.8f, 3.2f)).Facing(130),
        Villager("Aldous", "Banker", At(-6.5f, -5.5f)).Facing(60),
        Villager("Old Emrys", "Elder", At(2.2f, -1.6f)).Facing(200),
        Villager("Hadrick", "Guard", At(-1, 12)).Walking(At(-1, 24), At(3, 38), At(1, 24)),
        Villager("Wat", "Farmer", At(-1, -16)).Walking(At(-1, -26), At(1.5f, -24), At(1.5f, -14)),
        Hog("Turnip", At(0.5f, -20)).Roaming(1.5f),
        Villager("Nessa", "Herbalist", At(-9, 1.4f)).Walking(At(-18, 3), At(-25, 9), At(-18, 3)),
        Captain("Berrin", At(2.8f, 21)).Facing(210).Wearing("Main Hand", "Greatsword").Wearing("Back", "RoyalCloak"),
        Sentinel("Corvane", At(-2.9f, 21)).Facing(150).Wearing("Chest", "SentinelPlate").Wearing("Main Hand", "Sword"),
        Sentinel("Ulfric", At(3, 24.5f)).Facing(220).Wearing("Chest", "SentinelRobe").Wearing("Back", "SentinelHood")
            .Wearing("Main Hand", "Staff"),
        Boar(At(44, 2)).Roaming(5),
        Boar(At(47, -14)).Roaming(5),
        Boar(At(52, -4)).Roaming(5),
        Wolf(At(62, 4)).Roaming(7),
        Wolf(At(68, -8)).Roaming(7),
        Wolf(At(61, -20)).Roaming(7),
        Bandit(At(29, 80)).Roaming(1.5f),
        Bandit(At(39, 80)).Roaming(1.5f),
        Bandit(At(3.5f, 4)).In(WorldScene.Hollow).OfLevel(5).Roaming(1.5f).Aggressive(),
        Bandit(At(-3.5f, 5)).In(WorldScene.Hollow).OfLevel(5).Roaming(1.5f).Aggressive(),
        Wolf(At(14, 4)).In(WorldScene.Hollow).OfLevel(5).Roaming(3),

        Villager("Tilde", "Banker", At(-3, 3)).In(WorldScene.Workshop).Facing(160).Returning(afterSeconds: 600),
        Hog("Sawdust", At(4, 2)).In(WorldScene.Workshop).Roaming(2),
    ];

    /// <summary>
    /// A plain object, not a Creature, so it has no home, range or round.
    /// </summary>
    public static WorldObject Supplies() =>
        new("Supplies", "Props/Supplies") { Position = At(4.2f, -16), Type = ObjectNodeType.Prop };

    /// <summary>
    /// Takes east-west and north-south places only; the height is zero.
    /// </summary>
    static Vector3 At(float x, float z) => new(x, 0, z);
}
