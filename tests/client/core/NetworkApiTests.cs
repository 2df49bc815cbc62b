namespace Zuvan.Tests;

public sealed class NetworkApiTests : ClientTest
{
    public NetworkApiTests() => EnterWorld();

    [Fact]
    public void HandlersRunOnceForEachRegistrationAndMayChangeTheirOwnSubtypesList()
    {
        List<string> calls = [];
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
        Receive(new ExtensionMessage { Properties = { ["ext_msg_type"] = "old" } }, new ExtensionMessage());
        Assert.Equal(1, calls);
        Assert.Contains("Received extension message without a subtype", Logged.Warnings);
    }

    [Fact]
    public void ASentMessageCarriesItsSubtypeAndItsTarget()
    {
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
        foreach (float roundTrip in new[] { 5, 0.1f, 0.2f, 0.3f })
            Receive(Echo(roundTrip));
        Assert.Equal(0.1f, NetworkAPI.GetLag(), 1e-4f);
    }

    [Fact]
    public void OneItemActivationGoesOutInEachSecondOfTheClockAndTheSameItemOnlyAfterAWholeOne()
    {
        foreach ((int item, int milliseconds) in new[] { (1, 12_100), (2, 12_900), (1, 13_000), (2, 13_050), (2, 14_050) })
        {
            Host.Platform.Time.SetWallClock(DateTimeOffset.FromUnixTimeMilliseconds(milliseconds));
            NetworkAPI.SendActivateItemMessage(OID.fromLong(item)!, milliseconds);
        }

        Assert.Equal([12_100, 13_050, 14_050], Sent<ActivateItemMessage>().Select(message => message.ObjectId));
    }

    [Fact]
    public void TheWatchdogWaitsForAFirstEchoSleepsThroughALoadAndThenFiresOnce()
    {
        StepSeconds(30);
        Receive(Echo(0));
        SceneLoad? load = null;
        Client.LoadLevelAsync = level => (load = Scenes.LoadAsync(level))!.HeldBack = true;
        Client.LoadLevel("Valley");
        StepSeconds(40);
        load!.HeldBack = false;
        Client.LoadLevelAsync = null;
        StepSeconds(19);
        Assert.Equal("Valley", Scenes.ActiveName);

        StepSeconds(25);
        Assert.Equal("Login", Scenes.ActiveName);
        Assert.Single(Logged.Errors);
        Logged.ExpectError("Hartbeat timeout Loading Login ");
    }

    static ExtensionMessage Echo(float roundTrip) => Extension("zv.heartbeat", new() { ["time"] = Clock.Now - roundTrip });
}
