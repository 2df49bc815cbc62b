/*
 * Drives the real client by pointer and keys and alters the server's side directly, so that a run
 * does not hang on chance. SignIn has to come first, since Hero and Body need a player who has
 * entered the world. Play then hands each part to the frame watch, which counts the time and names
 * long frames after the part. The parts are built from WalkTo, Click and Await, which step the
 * host until their goal is reached or their time is up.
 */
using Vorlesk.Content;
using Vorlesk.StandIn;
using Vorlesk.Testing;

namespace Vorlesk.Bench;

/// <summary>
/// Three minutes of a first evening with the demo account, played with pointer and keys. What would take luck or patience, the
/// server sees to: it keeps the hero in mana, weakens him for his death, and sends him to the next scene.
/// </summary>
sealed class Outing(HeadlessHost host, SampleWorld world, FrameWatch watch, Hands hands, Journal journal)
{
    const float Minutes = 3, Patience = 60, NearEnough = 1.5f, BlowReach = 2.5f;
    /// <summary>
    /// FastestTurn counts pixels a frame, so the camera is asked to turn by at most 30 * 0.35 =
    /// 10.5 degrees a frame.
    /// </summary>
    const float DegreesPerPixel = 0.35f, FastestTurn = 30;

    /// <summary>A walk that takes longer has met an obstacle, and is over.</summary>
    const float LongestWalk = 15;

    /// <summary>Where no window or bar is, as a share of the screen.</summary>
    static readonly Vector2 openView = new(0.4f, 0.6f);

    /// <summary>
    /// Each pair is world X and Z. This round ends at (0, -9), and so does the way to the market,
    /// which leaves the hero in the village for the parts that follow.
    /// </summary>
    static readonly Vector2[] roundTheVillage =
        [new(4, -5), new(4.5f, 3), new(0, 9), new(0, 21), new(0, 9), new(-4.5f, 3), new(-3, -8), new(0, -22), new(0, -9)];

    static readonly Vector2[] toTheMarket =
        [new(0, -24), new(-2.5f, -38), new(0, -44), new(9, -44), new(0, -44), new(-2.5f, -38), new(0, -24), new(0, -9)];

    static readonly Vector2[] toTheMeadow = [new(6, 0), new(20, -1), new(30, -5), new(43, -4)];

    static readonly Vector2[] upTheNorthRoad = [new(0, 9), new(0, 24), new(4, 40), new(16, 54), new(31, 66)];

    static readonly Vector2[] roundTheHollow = [new(6, -12), new(6, -2), new(-6, -2), new(-6, -12)];

    static readonly Key[][] windowKeys =
        [[Key.C], [Key.I], [Key.K], [Key.L], [Key.N], [Key.H], [Key.LeftAlt, Key.M], [Key.Escape]];

    static readonly string[] windowsUnderMore = ["Achievements button", "Auction house button", "Shop button"];

    Player Hero => world.Players.Single();

    static SceneObject Body => ClientAPI.GetPlayerObject()!.GameObject!;

    public void SignIn()
    {
        Await(() => UiEvents.Selected is not null, "the sign-in form is ready");
        hands.Type(DemoAccount.Name);
        hands.Press([Key.Tab]);
        hands.Type(DemoAccount.Password);
        hands.Press([Key.Return]);
        Click(WorldLoginServer.WorldName);
        Click("Connect");
        Click("Enter world");
        // The pattern asks for exactly one player, which Hero's Single relies on from here.
        Await(() => world.Players is [{ InScene: true }] && !Hands.IsLoading, "the hero is in the village");
    }

    public void Play()
    {
        watch.Follow("walking through the village", () => Array.ForEach([.. roundTheVillage, .. toTheMarket], WalkTo));
        watch.Follow("opening windows", OpenWindows);
        watch.Follow("walking to the meadow", () => Array.ForEach(toTheMeadow, WalkTo));
        watch.Follow("fighting", Fight);
        watch.Follow("dying", Die);
        watch.Follow("riding", Ride);
        watch.Follow("in Pine Hollow", () =>
        {
            Hero.Travel(WorldScene.Hollow);
            Await(() => Scenes.ActiveName == WorldScenes.HollowName && !Hands.IsLoading, "Pine Hollow is shown");
            Fight();
            // Fills what is left of 180 played seconds with laps of the four corners. Loading time
            // does not count towards them, and if the earlier parts used them up, no lap is
            // walked.
            for (int i = 0; watch.SecondsPlayed < Minutes * 60; i++)
                WalkTo(roundTheHollow[i % roundTheHollow.Length]);
        });
    }

    void OpenWindows()
    {
        foreach (Key[] keys in windowKeys)
        {
            hands.Press(keys);
            hands.Wait(1);
            hands.Press(keys);
            hands.Wait(0.3f);
        }

        foreach (string entry in windowsUnderMore)
        {
            Click("More button");
            Click(entry);
            hands.Wait(1);
            Click("Close");
        }
    }

    /// <summary>Every ability of the class, at the nearest creature.</summary>
    void Fight()
    {
        for (int slot = 0; slot < CombatClass.Of(Hero).Abilities.Length; slot++)
        {
            Creature prey = Chase();
            Hero.Set(Stats.Mana, Hero.Stat(Stats.ManaMax));
            Hero.Set(Stats.Health, Hero.Stat(Stats.HealthMax));
            if (ClientAPI.GetTargetOid() != prey.Oid)
                hands.Press([Key.Tab]);
            // Slot 0 is Digit1 and slot 2 is Digit3, so the digit keys must have consecutive
            // values.
            hands.Press([Key.Digit1 + slot]);
            hands.Wait(2);
        }
    }

    void Die()
    {
        // Set before the chase, so that a single blow can kill. Fight would not do here, as it
        // refills his health before each ability.
        Hero.Set(Stats.Health, 1);
        Chase();
        hands.Press([Key.Space], seconds: 1);
        Await(() => Hero.IsDead, "the hero is dead");
        hands.Wait(1);
        Click("Release");
        Await(() => !Hero.IsDead && !Hands.IsLoading, "the hero is back");
    }

    /// <summary>The horseshoe in the bags calls a horse.</summary>
    void Ride()
    {
        hands.Press([Key.I]);
        hands.Wait(1);
        UGUIZuvanActivatable? horseshoe = null;
        // The condition stores what it finds, so horseshoe is set once the wait has succeeded.
        Await(() => (horseshoe = Scenes.FindAll<UGUIZuvanActivatable>().Find(icon =>
            icon.Item?.templateId == ItemIds.Horseshoe && OnScreen.IsReady(icon.Owner))) is not null, "the bags are open");
        hands.Click(horseshoe!.Owner.Rect.ScreenBounds.Center, horseshoe);
        Click("Use");
        hands.Press([Key.I]);
        Await(() => Hero.Properties.GetValueOrDefault("mount") is not (null or ""), "the hero is mounted");
        hands.Wait(1);
        Array.ForEach(upTheNorthRoad, WalkTo);
    }

    /// <summary>
    /// Walks to where the nearest creature stood, then looks again, as it may have moved or another
    /// may be nearer. The result is within BlowReach by the server's positions. The hero's scene
    /// must hold a living, attackable creature, since MinBy gives null for none.
    /// </summary>
    Creature Chase()
    {
        Creature Nearest() => world.Objects.OfType<Creature>()
            .Where(other => other.Scene == Hero.Scene && other.Is(Stats.Attackable) && !other.IsDead)
            .MinBy(other => other.DistanceTo(Hero.Position))!;
        Creature prey = Nearest();
        while (prey.DistanceTo(Hero.Position) > BlowReach)
        {
            WalkTo(new(prey.Position.X, prey.Position.Z), BlowReach);
            prey = Nearest();
        }

        return prey;
    }

    void WalkTo(Vector2 place) => WalkTo(place, NearEnough);

    /// <summary>Holds the forward key, and turns the camera towards the place as a player does.</summary>
    void WalkTo(Vector2 place, float nearEnough)
    {
        journal.Did($"walk to {place}");
        Vector2 pointer = Screen.Size * openView;
        host.Input.MovePointer(pointer);
        host.Input.Press(Key.Mouse1);
        host.Input.Press(Key.W);
        // Measured in played time, which stands still while loading and before the first followed
        // part, so walks belong inside a part.
        float began = watch.SecondsPlayed;
        while (watch.SecondsPlayed - began < LongestWalk)
        {
            Vector3 way = (new Vector3(place.X, 0, place.Y) - Body.Position).Flat;
            if (way.Length() < nearEnough)
                break;
            // Yaw is 0 along Z and 90 along X. A turn of 7 degrees moves the pointer 20 pixels;
            // one of 90 would need 257 and is held to 30, leaving the rest to later frames.
            float yaw = MathF.Atan2(way.X, way.Z) * Maths.RadToDeg;
            float turn = Maths.AngleBetween(Zuvan3rdPersonInput.Instance!.CameraYaw, yaw);
            pointer.X += Math.Clamp(turn / DegreesPerPixel, -FastestTurn, FastestTurn);
            host.Input.MovePointer(pointer);
            host.Step();
        }

        host.Input.Release(Key.W);
        host.Input.Release(Key.Mouse1);
        // Lets the client see both keys up before the next walk presses them again.
        host.Step(2);
    }

    /// <summary>Clicks on the foremost element with this name or text, once it can be clicked.</summary>
    void Click(string query)
    {
        SceneObject? element = null;
        Await(() => (element = OnScreen.Matches(query).Select(OnScreen.Operable)
            .LastOrDefault(OnScreen.IsReady)) is not null, $"{query} can be clicked");
        hands.Click(element!.Rect.ScreenBounds.Center, query);
    }

    void Await(Func<bool> condition, string meaning)
    {
        if (!host.StepUntil(condition, Patience))
            throw new TimeoutException($"After {Patience} s it is still not so: {meaning}.");
    }
}
