namespace Vorlesk.StandIn;

/// <summary>The smith opens the gear window, and the banker the bank, for a player who clicks on them.</summary>
public sealed class VillageServices : Feature
{
    /// <summary>A little more than the distance from which clients ask.</summary>
    const float Reach = 8;

    protected internal override void SetUp() => OnExtension("zv.OBJECT_ACTIVATED", (player, request) =>
    {
        if (World.Find(request.Long("object")) is not Creature villager || player.DistanceTo(villager.Position) > Reach)
            return;
        switch (villager.Properties.String("subTitle", ""))
        {
            case "Smith": player.Send("gearmod_start", []); break;
            case "Banker": World.Feature<Bank>().Open(player); break;
        }
    });
}
