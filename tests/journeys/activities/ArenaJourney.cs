using static Vorlesk.Content.Kit;

namespace Vorlesk.Journeys;

public sealed class ArenaJourney : ActivityJourney
{
    static UGUITimer Timer => Scenes.Find<UGUITimer>()!;

    Combat Combat => StandIn.World.Feature<Combat>();

    ArenaMatch Match => StandIn.World.Feature<Arenas>().MatchOf(Hero)!;

    [Fact]
    public void TheNamedQueueIsLeftAndTheNightArenaKeepsItsHours()
    {
        TheCharacter().Properties[Stats.Level] = 10;
        EnterWithStartingKit();
        Player.Press(Key.H);
        Choose("Join alone");
        Player.WaitFor("Instance Type: Deathmatch");
        Screenshot("list");
        Choose("Leave queue");
        Player.WaitFor("Are you sure you want abandon queue Proving Bout?");
        // The selection moves on while the question still stands open. Yes must leave the queue
        // that the question named, so the one request carries 150 and not the arena selected last.
        Choose("Midnight Melee");
        AnswerYes();
        Assert.Equal(150, Assert.Single(Received.Extensions("arena.leaveQueue")).Int("arenaTemp"));
        Assert.False(Player.Sees("Queued"));

        // The opening hours run across midnight: 23 and 1 lie inside them on either side of the
        // day's change, and 12 lies outside.
        foreach ((int hour, bool open) in new[] { (23, true), (1, true), (12, false) })
        {
            StandIn.World.Feature<WorldClock>().Time = new(1204, 6, 15, hour, 0, 0);
            // Going by way of Proving Bout makes the second click a new selection, made after the
            // clock was moved.
            Choose("Proving Bout", "Midnight Melee");
            Assert.Equal(open, Player.Sees("Join alone"));
        }

        Screenshot("closed");
        Arena.Instance!.ArenaEntrySelected(0);
        Player.WaitFor("Join alone");
        // An index of -1 selects no arena, so the join button that entry 0 brought back must go
        // again.
        Arena.Instance.ArenaEntrySelected(-1);
        Player.WaitUntilGone("Join alone");
    }

    [Fact]
    public void ANewCharacterPlaysAMatchFromTheQueueBackToTheValley()
    {
        PacketLoss = 0;
        Combat.HasLuck = false;
        EnterAmongPlayers();
        // Kept for the end of the test, which expects the hero back within 0.1 of this spot.
        Vector3 cameFrom = Hero.Position;
        Send("/arena");
        Player.Press(Key.Return);
        AwaitMatch();
        WorldObject rival = Match.Fighters[1].Body;
        List<ArenaObject> gates = Scenes.FindAll<ArenaObject>();
        Assert.True(Timer.showing && !Combat.CanHarm(Hero, rival));
        // The closed gate stops this walk at a Z between -14 and -12. The same walk is repeated
        // once the gates are up, and then leads on to the rival.
        Player.Hold(Key.W, 1.5f);
        Assert.InRange(Hero.Position.Z, -14, -12);
        Screenshot("pen");

        // A timer at 2:59 shows that the countdown has given way to the time of the match itself.
        // The wait allows two seconds more than the countdown lasts.
        StepUntil(() => Player.Sees("2:59"), Arenas.CountdownSeconds + 2);
        Assert.All(gates, gate => Assert.True(gate.Get<SoundSource>()!.IsPlaying));
        StepUntil(() => gates.TrueForAll(gate => gate.Owner.Position.Y >= gate.moveDistanceY));
        Player.Hold(Key.W, 1.5f);
        StepUntil(() => rival.DistanceTo(Hero.Position) < 3, withinSeconds: 20);
        Screenshot("fight");
        // Uses the first action of the bar four times a second, for 30 seconds of game time at
        // most. The loop also ends when time runs out, so the assertion after it is what proves
        // the kill.
        for (float began = Clock.Now; !rival.IsDead && Clock.Now < began + 30; StepSeconds(0.25f))
            Zuvan.Actions.Instance!.PlayerActions[0][0].Activate();
        Assert.True(rival.IsDead && !Hero.IsDead);
        Player.Press(Key.F2);
        Player.WaitFor("1 : 0");
        Assert.StartsWith("Maren 10 1 0", Player.TextOf(Scenes.Find<UGUIArenaScore>()!._teams[0][0]));
        Player.Press(Key.F2);

        // The rival has to be alive again to strike back. With health at 1, one point of damage
        // kills the hero, who must then revive at his own pen; this gives the rival his single
        // point.
        StepUntil(() => !rival.IsDead);
        Hero.Set(Stats.Health, 1);
        Combat.Damage(rival, Hero, 1);
        Assert.True(Hero.IsDead);
        StepUntil(() => !Hero.IsDead);
        Assert.Equal(0, Hero.DistanceTo(Match.Fighters[0].Pen), 0.1f);
        // The score stands at 1 : 1 here. Two passes bring it to 2 : 1 and 3 : 1, which ends the
        // fought phase. Every pass first waits for the rival to revive, since a dead one cannot be
        // killed again.
        while (Match.Phase == MatchPhase.Fought)
        {
            StepUntil(() => !rival.IsDead);
            Combat.Damage(Hero, rival, 1000);
        }

        Player.WaitFor("3 : 1");
        Assert.Equal((false, 1), (Timer.showing, Hero.Saved<Feats>().ArenaWins));
        Screenshot("final-score");
        Choose("Scoreboard > Done", "Leave button");
        Player.WaitFor("Are you sure you want exit arena ?");
        AnswerYes();
        AwaitScene(WorldScenes.ValleyName);
        Assert.Equal(0, Hero.DistanceTo(cameFrom), 0.1f);
        // The last blow left the rival dead in the arena; back in the valley he must be shown
        // alive.
        Assert.False(AwaitNode(rival).CheckBooleanProperty(Stats.Dead));
    }

    [Fact]
    public void AGroupFightsTogetherAndLoggingOutLeadsBackToTheValley()
    {
        EnterAmongPlayers();
        Open("Arena");
        Choose("Brothers in Arms");
        // This arena offers its group button only once Tashka has joined the group, while Proving
        // Bout does not offer one even then.
        Assert.False(Player.Sees("Join as group"));
        UseTargetMenu("Tashka", "Invite to group");
        Player.WaitFor("Join as group");
        Choose("Proving Bout");
        Assert.False(Player.Sees("Join as group"));
        Choose("Brothers in Arms", "Join as group");
        AwaitMatch();
        Player.Press(Key.F2);
        Assert.Equal(["Maren", "Tashka"], Arena.Instance!.ArenaTeamEntries[0].players.Select(player => player.playerName));
        Match.MakeBelievers.ToList().ForEach(fighter => AwaitNode(fighter.Body));
        StepUntil(() => Arena.Instance.ArenaTeamEntries[0].players[1].damageDealt > 0, withinSeconds: 40);
        Assert.False(Combat.CanHarm(Hero, Person("Tashka")));
        Screenshot("two-against-two");

        // Logging out in the middle of the match must put the hero's saved scene, and the other
        // travellers, back in the valley.
        Hero.LogOut();
        Assert.Equal(WorldScenes.ValleyName, TheCharacter().Scene);
        Assert.All(StandIn.World.Feature<People>().Travellers, other => Assert.Equal(WorldScene.Valley, other.Scene));
    }

    [Fact]
    public void TheScoreboardShowsNamesAsTypedAndOutlivesADamagedSetUp()
    {
        string name = MarkupCheck.Baited("<color=#FF0000><link=1>Rook");
        Enter();
        Meet(name, "Elf_Male_Warrior", east: 2);
        Player.Press(Key.F2);
        Assert.False(Player.Sees("Scoreboard"));
        // The message comes from a match object made on the spot, so the scoreboard can be tried
        // without a queue or a change of scene.
        Props setUp = new ArenaMatch(ArenaRow.All[0], Hero, [], [Person(name)]).SetUpMessage();
        Push("arena_setup", setUp);
        Push("arena_end");
        Player.WaitFor($"Scoreboard > {name}");

        // With one key gone the handler fails and logs its error. What the earlier message set up,
        // two teams and InArena, must still be there afterwards.
        setUp.Remove("team1Kills0");
        PushDamaged("arena_setup", setUp, "Arena._HandleArenaSetup Exeption ");
        Assert.Equal((true, 2), (Arena.Instance!.InArena, Arena.Instance.ArenaTeamEntries.Count));
    }

    [Fact]
    public void ADuelHasATimerAndTheHollowALeaveButton()
    {
        PacketLoss = 0;
        Enter();
        NetworkAPI.SendTargetedCommand(Brannoch.Oid, "/duel");
        Player.WaitFor("1:59");
        StandIn.World.Feature<Duels>().Defeat(Brannoch);
        StepUntil(() => !Timer.showing, withinSeconds: 1);

        Hero.Travel(WorldScene.Hollow);
        AwaitScene(WorldScenes.HollowName);
        Choose("Leave button");
        Player.WaitFor("Are you sure you want exit instance ?");
        Choose("Cancel");
        // Cancel must not send a request; the one that leads out follows from Yes.
        Assert.Empty(Received.Extensions("zv.leaveInstance"));
        Choose("Leave button");
        AnswerYes();
        AwaitScene(WorldScenes.ValleyName);
        Assert.InRange(Hero.DistanceTo(Valley.On(Valley.Gate)), 1, 10);
    }

    [Fact]
    public void ABarButtonJoinsOrLeavesItsQueue()
    {
        EnterWithStartingKit();
        ScreenCanvas("Test", Window<UGUIArenaBarMenu>("Bar", bar => Button("Bout", () => bar.ClickArena(150)))).Spawn();
        Choose("Bout");
        // The message names arena 150 twice, yet the bar must hold it once. Because it is held,
        // the next click on the same button leaves the queue instead of joining.
        Push("Arena_Queued", new Props().SetList("numArenasQueued", "arenaTemp", [150, 150]));
        Choose("Bout");

        Assert.Equal([150], Scenes.Find<UGUIArenaBarMenu>()!.queued);
        Assert.All(["arena.joinQueue", "arena.leaveQueue"], subtype =>
            Assert.Equal(150, Assert.Single(Received.Extensions(subtype)).Int("arenaTemp")));
    }

    void AwaitMatch()
    {
        // The scene can be there before the client has handled the set-up of the match, so both
        // are awaited, in this order.
        AwaitScene(WorldScenes.ArenaName);
        StepUntil(() => Arena.Instance!.InArena);
    }
}
