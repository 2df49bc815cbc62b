/*
 * Plays out what happens when the player points at, clicks or starts something in the world, and
 * checks the target, the messages sent and the errors shown. The constructor enters the world and
 * sets up the managers and the cursor that the tests share. Click tests place a mob with MobWith
 * and send a press and a release through the cursor. Object tests build an InteractiveObject with
 * Thing and start it directly. Results are read after a frame, from sent messages or from events
 * heard.
 */
namespace Zuvan.Tests;

public sealed class InteractionTests : ClientTest
{
    const long MobOid = 40;

    readonly ZuvanCursor cursor;

    public InteractionTests()
    {
        Step();
        EnterWorld();
        SceneObject.Create("Managers").With<NpcInteraction>().With<InteractiveObjectsManager>();
        cursor = Spawn<ZuvanCursor>();
        // Gives the cursor and the managers a frame before a test uses them.
        Step();
    }

    /// <summary>
    /// The distances sit on either side of each limit. Looting works at 3.9 and is refused at 4, so
    /// the limit itself is already too far; for quests and tellers the same holds at 6. A refusal
    /// replaces the request, as the outcome holds a single text.
    /// </summary>
    [Theory]
    [InlineData("lootable", true, 3.9f, "/getLootList")]
    [InlineData("lootable", true, 4, "That object is too far away (4 meters)")]
    [InlineData("questavailable", true, 5.9f, "/getNpcInteractions")]
    [InlineData("bankteller", true, 6, "That object is too far away (6 meters)")]
    [InlineData("dialogue_available", 0, 1, "")]
    [InlineData("dialogue_available", 2, 6, "")]
    [InlineData("playerShop", true, 50, "inventory.openPlayerShop")]
    [InlineData("arena_portal", 1, 5, "arena.getTypes")]
    [InlineData("arena_portal", 1, 6, "You need to be closer to the portal to activate it")]
    [InlineData("arena_flag", 2, 5, "arena.pickupFlag")]
    [InlineData("Usable", true, 5, "zv.OBJECT_ACTIVATED")]
    [InlineData("itemavailable", true, 5, "/openMob")]
    public void AClickTargetsAndTakesUpWhatIsOffered(string property, object value, float distance, string outcome)
    {
        List<string> told = Heard("CHAT_MSG_SYSTEM");
        ZuvanNode node = MobWith(property, value, distance);
        cursor.Clicks.OnRightClick(down: true, node);
        cursor.Clicks.OnRightClick(down: false, node);
        Step();

        Assert.Equal(MobOid, ClientAPI.GetTargetOid());
        // Joins system messages, commands and extension subtypes into one string, so an unexpected
        // extra reaction of these kinds fails the case too. Chat arguments are separated by bars,
        // and only the text before the first one is compared.
        Assert.Equal(outcome, string.Concat(told.Select(line => line.Split('|')[0])
            .Concat(Sent<CommandMessage>().Select(message => message.Command))
            .Concat(Sent<ExtensionMessage>().Select(message => message.Properties.String(ExtensionMessage.SubtypeKey)))));
    }

    [Fact]
    public void AThingIsUsedOnceUntilItHasChanged()
    {
        ZuvanNode node = MobWith("Usable", true, 1);
        // Clicks three times. The first is sent, the second is ignored because nothing has
        // changed, and the third counts again because the state property arrived before it. The
        // pause is the same in each round, so timing does not explain the difference.
        foreach (bool hasChanged in (bool[])[false, false, true])
        {
            if (hasChanged)
                Receive(Properties(MobOid, new() { ["state"] = "open" }));
            StepSeconds(0.5f);
            cursor.Clicks.OnRightClick(down: true, node);
            cursor.Clicks.OnRightClick(down: false, node);
        }

        Assert.Equal(2, Sent("zv.OBJECT_ACTIVATED").Count);
    }

    [Fact]
    public void AReleaseOverAnotherObjectOnlyDropsWhatIsCarried()
    {
        cursor.Carried.SetCursorItem(new ZuvanInventoryItem());
        // The press lands on nothing and the release on a lootable mob. The two do not match, so
        // this is no click on the mob: it is neither targeted nor looted.
        cursor.Clicks.OnRightClick(down: true, null);
        cursor.Clicks.OnRightClick(down: false, MobWith("lootable", true, 1));
        Assert.False(cursor.Carried.CursorHasItem());
        Assert.NotEqual(MobOid, ClientAPI.GetTargetOid());
        Assert.Empty(Sent<CommandMessage>());
    }

    [Fact]
    public void ADeclaredObjectStartsRedAndTurnsGreyWhenLeftBehind()
    {
        ZuvanNode node = SceneObject.Create("Door").Add<ZuvanNode>();
        byte[] PixelAt(float distance)
        {
            node.Owner.Position = Player.Position + Vector3.Forward * distance;
            // The object is declared only while the cursor is over none. Declaring it again would
            // start it afresh in red and hide the change to grey.
            if (!cursor.isOverObject())
                cursor.SetMouseOverObject(node, new(1, 1, [new Color32(255, 255, 255, 77)]), 4);
            Step();
            return Mouse.Image!.Pixels.ToArray();
        }

        // The last argument of the declaration, 4, is its range. Out of reach at 5, green and blue
        // drop to 204, which is 255 * 0.8; at 4 the picture is plain; back at 5 red drops as well.
        // Alpha stays at 77 throughout.
        Assert.Equal([255, 204, 204, 77], PixelAt(5));
        Assert.Equal([255, 255, 255, 77], PixelAt(4));
        Assert.Equal([204, 204, 204, 77], PixelAt(5));
    }

    /// <summary>
    /// The next state is the one after the current in the list, and the last wraps round: C asks
    /// for A.
    /// </summary>
    [Theory]
    [InlineData("", "B")]
    [InlineData("C", "A")]
    [InlineData("Unknown", "")]
    public void AnObjectAsksForItsNextStateOnceWithinItsCooldown(string current, string asked)
    {
        List<string> errors = Heard("ERROR_MESSAGE");
        InteractiveObject thing = Thing();
        thing.activateCoordEffects = [new("A"), new("B"), new("C")];
        thing.currentState = current;
        thing.StartInteraction();
        // This comes at once after the first start, so it falls within the cooldown: it raises the
        // error and sends no second request.
        thing.StartInteraction();
        Step();
        Assert.Equal(asked, Assert.Single(Sent("zv.INTERACT_WITH_OBJECT")).Properties.String("state"));
        Assert.Equal(["You cannot perform that action yet."], errors);
    }

    [Theory]
    [InlineData(0, "to low.")]
    [InlineData(100, "to heigh.")]
    public void APortalKeepsOutOtherLevels(int level, string reason)
    {
        List<string> errors = Heard("ERROR_MESSAGE");
        // The portal's own limits stay at their defaults, so 0 lies below them and 100 above.
        Receive(Properties(PlayerOid, new() { ["level"] = level }));
        InteractiveObject portal = Thing();
        portal.interactionType = InteractiveObject.InstancePortal;
        portal.StartInteraction();
        Step();
        Assert.EndsWith(reason, Assert.Single(errors));
        Assert.Empty(Sent("zv.INTERACT_WITH_OBJECT"));
    }

    [Fact]
    public void TheLatestStateWaitsForItsObject()
    {
        static ExtensionMessage State(bool active, string name) =>
            Extension("interactive_object_state", new() { ["nodeID"] = 5, ["active"] = active, ["state"] = name });

        // Both states arrive before an object with id 5 exists. The later one is applied when it
        // appears, so it comes up inactive; the name B is not taken over.
        Receive(State(true, "A"), State(false, "B"));
        InteractiveObject thing = Thing();
        Assert.Equal((false, ""), (thing.Owner.Active, thing.currentState));
        // Here the state is the word "null" as text, which switches the object on but does not
        // become its state.
        Receive(State(true, "null"));
        Assert.Equal((true, ""), (thing.Owner.Active, thing.currentState));
    }

    InteractiveObject Thing()
    {
        // The id is set while spawning, before the object's first frame, and matches the nodeID of
        // the state messages.
        InteractiveObject thing = Spawn<InteractiveObject>(thing => thing.id = 5);
        Step();
        return thing;
    }

    ZuvanNode MobWith(string property, object value, float distance)
    {
        ZuvanMobNode mob = SpawnMob(MobOid, Player.Position + Vector3.Forward * distance);
        Receive(Properties(MobOid, new() { [property] = value }));
        return mob.GameObject!.Require<ZuvanNode>();
    }
}
