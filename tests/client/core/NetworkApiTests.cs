namespace Zuvan.Tests;

public sealed class NetworkApiTests : ClientTest
{
    public NetworkApiTests() => EnterWorld();

    [Fact]
    public void Handlers_run_once_for_each_registration_and_may_change_their_own_subtypes_list()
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
    public void The_old_subtype_key_still_works_and_a_missing_one_is_warned_of()
    {
        int calls = 0;
        Client.ListenToServer("old", _ => calls++);
        Receive(new ExtensionMessage { Properties = { ["ext_msg_type"] = "old" } }, new ExtensionMessage());
        Assert.Equal(1, calls);
        Assert.Contains("Received extension message without a subtype", Logged.Warnings);
    }

    [Fact]
    public void A_sent_message_carries_its_subtype_and_its_target()
    {
        NetworkAPI.Send("test.ASK", ("bag", 2), (ExtensionMessage.SubtypeKey, "overridden"));
        NetworkAPI.SendForPlayer("test.ASK");

        List<ExtensionMessage> sent = Sent("test.ASK");
        Assert.Equal([null, OID.fromLong(PlayerOid)], sent.Select(message => message.TargetOid));
        Assert.Equal((PlayerOid, 2), (sent[0].Oid, sent[0].Properties.Int("bag")));
    }

    [Fact]
    public void The_lag_is_half_the_mean_of_the_last_three_round_trips()
    {
        Assert.Equal(0, NetworkAPI.GetLag());
        foreach (float roundTrip in new[] { 5, 0.1f, 0.2f, 0.3f })
            Receive(Echo(roundTrip));
        Assert.Equal(0.1f, NetworkAPI.GetLag(), 1e-4f);
    }

    [Fact]
    public void One_item_activation_goes_out_in_each_second_of_the_clock()
    {
        foreach (int milliseconds in new[] { 12_100, 12_900, 13_000 })
        {
            Host.Platform.Time.SetWallClock(DateTimeOffset.FromUnixTimeMilliseconds(milliseconds));
            NetworkAPI.SendActivateItemMessage(OID.fromLong(1)!, milliseconds);
        }

        Assert.Equal([12_100, 13_000], Sent<ActivateItemMessage>().Select(message => message.ObjectId));
    }

    [Fact]
    public void The_watchdog_waits_for_a_first_echo_sleeps_through_a_load_and_then_fires_once()
    {
        StepSeconds(30);
        Receive(Echo(0));
        SceneLoad? load = null;
        Client.LoadLevelAsync = level => (load = Scenes.LoadAsync(level))!.HeldBack = true;
        Client.LoadLevel("Valley");
        StepSeconds(40);
        (load!.HeldBack, Client.LoadLevelAsync) = (false, null);
        StepSeconds(19);
        Assert.Equal("Valley", Scenes.ActiveName);

        StepSeconds(25);
        Assert.Equal("Login", Scenes.ActiveName);
        Assert.Single(Logged.Errors);
        Logged.ExpectError("Hartbeat timeout Loading Login ");
    }

    static ExtensionMessage Echo(float roundTrip) => Extension("zv.heartbeat", new() { ["time"] = Clock.Now - roundTrip });
}
