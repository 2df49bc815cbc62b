/*
 * Checks the calls by which game scripts talk to the server: handlers for extension messages,
 * sending, lag, the suppression of repeated requests and the heartbeat watchdog. Each test starts
 * inside the world, feeds answers through Receive and inspects Sent or the log. Echo stands for a
 * heartbeat answer and drives both the lag figure and the watchdog.
 */
namespace Zuvan.Tests;

public sealed class NetworkApiTests : ClientTest
{
    public NetworkApiTests() => EnterWorld();

    [Fact]
    public void HandlersRunOnceForEachRegistrationAndMayChangeTheirOwnSubtypesList()
    {
        List<string> calls = [];
        // Each run of Leaving removes one of its two registrations. The first message still
        // reaches both of them and the third handler, the second message only the third: two
        // "leaving", then "7" twice.
        NetworkAPI.RegisterExtensionMessageHandler("test.NEWS", Leaving);
        NetworkAPI.RegisterExtensionMessageHandler("test.NEWS", Leaving);
        NetworkAPI.RegisterExtensionMessageHandler("test.NEWS", props => calls.Add($"{props.Long("ext_msg_subject_oid")}"));

        Receive(Extension("test.NEWS"), Extension("test.NEWS"));
        Assert.Equal(["leaving", "leaving", "7", "7"], calls);

        void Leaving(Props props)
        {
            calls.Add("leaving");
            NetworkAPI.RemoveExtensionMessageHandler("test.NEWS", Leaving);
        }
    }

    [Fact]
    public void TheOldSubtypeKeyStillWorksAndAMissingOneIsWarnedOf()
    {
        int calls = 0;
        Client.ListenToServer("old", _ => calls++);
        // The first message has its subtype under the old key, the second has none under either.
        Receive(new ExtensionMessage { Properties = { ["ext_msg_type"] = "old" } }, new ExtensionMessage());
        Assert.Equal(1, calls);
        Assert.Contains("Received extension message without a subtype", Logged.Warnings);
    }

    [Fact]
    public void ASentMessageCarriesItsSubtypeAndItsTarget()
    {
        // A property that uses the subtype's own key must not replace the subtype: the message is
        // still found under test.ASK.
        NetworkAPI.Send("test.ASK", ("bag", 2), (ExtensionMessage.SubtypeKey, "overridden"));
        NetworkAPI.SendForPlayer("test.ASK");

        List<ExtensionMessage> sent = Sent("test.ASK");
        Assert.Equal([null, OID.fromLong(PlayerOid)], sent.Select(message => message.TargetOid));
        Assert.Equal((PlayerOid, 2), (sent[0].Oid, sent[0].Properties.Int("bag")));
    }

    [Fact]
    public void TheLagIsHalfTheMeanOfTheLastThreeRoundTrips()
    {
        Assert.Equal(0, NetworkAPI.GetLag());
        // The 5 falls out of the window of three. The mean of 0.1, 0.2 and 0.3 is 0.2, and half of
        // that is 0.1.
        foreach (float roundTrip in new[] { 5, 0.1f, 0.2f, 0.3f })
            Receive(Echo(roundTrip));
        Assert.Equal(0.1f, NetworkAPI.GetLag(), 1e-4f);
    }

    [Fact]
    public void AnItemIsUsedOnceUntilTheServerHasAnswered()
    {
        // Item 1 goes out, and again after the answer. The next try is held back, item 2 passes
        // because it waits separately, and item 1 stays held back 0.7 seconds after its last use.
        foreach ((int item, float pause, bool answered) in new[]
            { (1, 0, false), (1, 0.5f, true), (1, 0.1f, false), (2, 0.1f, false), (1, 0.1f, false), (1, 0.4f, false) })
        {
            StepSeconds(pause);
            if (answered)
                NetworkAPI.EndWait(NetworkAPI.ItemUse);
            NetworkAPI.SendActivateItemMessage(OID.fromLong(item)!, PlayerOid);
        }

        Assert.Equal([1, 1, 2], Sent<ActivateItemMessage>().Select(message => message.ItemId.ToLong()));
    }

    [Fact]
    public void WhatIsMeantAgainIsAskedAgainAlsoBeforeTheFirstAnswer()
    {
        var talk = SceneObject.Create("Talk").Add<NpcInteraction>();
        // Asking the same villager twice in a row sends one greeting, but going back to 2 after 3
        // sends a new one.
        Array.ForEach([2, 2, 3, 2], villager => talk.GetInteractionOptionsForNpc(villager));
        Assert.Equal([2, 3, 2], Sent<CommandMessage>().Select(greeting => greeting.ObjectId));

        var bars = SceneObject.Create("Bars").Add<Actions>();
        // The third move equals the first, yet it must be sent because the second has undone it.
        foreach ((int from, int to) in new[] { (0, 8), (8, 0), (0, 8) })
            bars.SetAction(0, to, null, movingSlot: true, 0, from);
        Assert.Equal([8, 0, 8], Sent("combat.UPDATE_ACTIONBAR").Select(move => move.Properties.Int("slot")));
        Assert.True(Actions.AreChanging);

        // The next character has asked for nothing yet.
        Scenes.Load("CharacterSelection");
        Step();
        Assert.False(Actions.AreChanging);
    }

    [Fact]
    public void TheWatchdogWaitsForAFirstEchoSleepsThroughALoadAndThenFiresOnce()
    {
        // Thirty seconds without any echo must not trip the watchdog, which is armed by the echo
        // that follows.
        StepSeconds(30);
        Receive(Echo(0));
        SceneLoad? load = null;
        // Catches the load as it starts and holds it back, so that it lasts as long as the test
        // wants.
        Client.LoadLevelAsync = level => (load = Scenes.LoadAsync(level))!.HeldBack = true;
        Client.LoadLevel("Valley");
        StepSeconds(40);
        load!.HeldBack = false;
        Client.LoadLevelAsync = null;
        // The 40 seconds of loading do not count: 19 seconds after the release the scene is still
        // there. The timeout comes within the next 25.
        StepSeconds(19);
        Assert.Equal("Valley", Scenes.ActiveName);

        StepSeconds(25);
        Assert.Equal("Login", Scenes.ActiveName);
        Assert.Single(Logged.Errors);
        Logged.ExpectError("Hartbeat timeout Loading Login ");
    }

    /// <summary>
    /// Dates the echo back, so the client measures just this round trip when it arrives.
    /// </summary>
    static ExtensionMessage Echo(float roundTrip) => Extension("zv.heartbeat", new() { ["time"] = Clock.Now - roundTrip });
}
