/*
 * Covers how events travel: who raises them, when they arrive, who hears them and when a
 * subscription ends. Dispatching only queues an event; delivery happens on the main thread during
 * a frame, so tests step or receive messages before they look. Receiver is the component that
 * subscribes, and it records what reaches its OnEvent or lets handlers write to a shared list.
 * Later tests follow how chat, property changes and interface callbacks turn into events and
 * handler calls.
 */
namespace Zuvan.Tests;

public sealed class EventTests : ClientTest
{
    [Fact]
    public void AnEventFromAWorkerArrivesOnceOnTheMainThreadInTheNextFrame()
    {
        Receiver receiver = Spawn<Receiver>();
        // Registering twice for the same event must still give one delivery.
        receiver.Listen("PING", "PING");
        // Finish waits for the worker, so the event is already queued when the test finds nothing
        // delivered.
        Waiting.Start(() => ZuvanEventSystem.DispatchEvent("PING")).Finish();
        Assert.Empty(receiver.Events);

        Step();
        Assert.Equal([""], Assert.Single(receiver.Events).eventArgs);
        Assert.True(receiver.OnMainThread);
    }

    [Fact]
    public void ReceiversCannotDisturbADeliveryAndWhatTheyRaiseComesInTheSameFrame()
    {
        List<string> order = [];
        Receiver first = Spawn<Receiver>(), second = Spawn<Receiver>(), third = Spawn<Receiver>();
        // The first receiver removes the third while "one" is being delivered. That delivery still
        // reaches the third, and only "two" passes it by.
        first.Listen("PING", () =>
        {
            ZuvanEventSystem.UnregisterEvent("PING", third);
            ZuvanEventSystem.DispatchEvent("PONG");
        });
        second.Listen("PING", () => throw new InvalidOperationException("broken"));
        third.Listen("PING", arguments => order.Add(arguments[0]));
        third.Listen("PONG", () => order.Add("pong"));

        ZuvanEventSystem.DispatchEvent("PING", "one");
        ZuvanEventSystem.DispatchEvent("PING", "two");
        Step();
        // Each of the two PINGs raises a PONG, and both arrive within the single step. "one" is
        // present although the second receiver threw before the third had its turn.
        Assert.Equal(["one", "pong", "pong"], order);
        Logged.ExpectReceiverFailure("broken");
        Assert.Contains(Logged.Warnings, line => line.Contains("broken") && line.EndsWith(" with arg: one"));
    }

    [Fact]
    public void WhatAMessageSetsOffComesByItselfAndWhatThePlayerDoesNot()
    {
        EnterWorld();
        List<bool> byItself = [];
        Receiver receiver = Spawn<Receiver>();
        receiver.ListenToServer("test.NEWS", _ => ZuvanEventSystem.DispatchEvent("PING"));
        // The flag is read during delivery. It must be true for an event raised by a server
        // message, although that event was queued in between, and false for the one raised
        // directly below.
        receiver.Listen("PING", () => byItself.Add(CanvasGroup.ChangesComeByThemselves));
        MessageDispatcher.Instance.QueueMessage(Extension("test.NEWS"));
        Step(2);
        ZuvanEventSystem.DispatchEvent("PING");
        Step();
        Assert.Equal([true, false], byItself);
    }

    [Fact]
    public void OnlyAnEventThatNobodyEverRegisteredForIsLoggedAndOnlyOnce()
    {
        ZuvanLogger.logLevel = LogLevel.Debug;
        Receiver receiver = Spawn<Receiver>();
        receiver.Listen("KNOWN");
        ZuvanEventSystem.UnregisterEvent("KNOWN", receiver);
        // Unregistering a name that was not registered must not make it known, or the warning for
        // it would be lost.
        ZuvanEventSystem.UnregisterEvent("UNKNOWN", receiver);
        ZuvanEventSystem.DispatchEvent("KNOWN");
        ZuvanEventSystem.DispatchEvent("UNKNOWN");
        ZuvanEventSystem.DispatchEvent("UNKNOWN");
        Step();
        // The filter matches both names, since UNKNOWN contains KNOWN. One line in all therefore
        // also proves that KNOWN, which once had a receiver, is not logged.
        Assert.Equal(
            ["DispatchEvent eventName: UNKNOWN not in event registry "], Logged.All.Where(line => line.Contains("KNOWN")));
    }

    [Fact]
    public void EveryKindOfSubscriptionEndsWithItsComponent()
    {
        EnterWorld();
        List<string> calls = [];
        Receiver owner = Spawn<Receiver>();
        owner.Listen("PING", () => calls.Add("event"));
        owner.ListenToServer("test.NEWS", _ => calls.Add("message"));
        owner.Watch(Player, "health", () => calls.Add("node"));
        owner.WatchAll("health", _ => calls.Add("all"));
        owner.WatchPlayer("health", _ => calls.Add("player"));
        owner.ListenForDefinitions("Item", _ => calls.Add("definitions"));
        // Ended at once by hand, so its word must not show up in the list.
        owner.Watch(Player, "health", () => calls.Add("ended")).End();
        // Registered on the node itself and not through the component's own helpers. It must still
        // stop once the component is destroyed, so the count stays at 1 after the second round.
        Player.RegisterPropertyChangeHandler("health", owner.Count);

        TriggerAll();
        owner.DestroyNow();
        TriggerAll();
        // PING was raised first but is heard after the messages, because Receive handles those
        // before queued events. The definitions are handed over directly and come last.
        Assert.Equal(["message", "node", "all", "player", "event", "definitions"], calls);
        Assert.Equal(1, owner.Changes);

        // It may have asked for the news, but nobody has ever listened for this.
        Receive(Extension("test.RUMOUR"));
        Assert.Equal(["ExtensionMessage extensionType=test.RUMOUR does not have handler"], Logged.Warnings);

        static void TriggerAll()
        {
            ZuvanEventSystem.DispatchEvent("PING");
            Receive(Extension("test.NEWS"), Properties(PlayerOid, new() { ["health"] = 5 }));
            Client.NetworkHelper.handlePrefabMessage("Item", []);
        }
    }

    /// <summary>
    /// On channel 2, certain texts from the server are recognised and become other events, while
    /// the rest goes out as a system message. In the say rows the sender is written as 16
    /// hexadecimal digits, so 26 ends in 1a, and a sender of 0 leaves that field blank.
    /// </summary>
    [Theory]
    [InlineData(2, 9, "Ada is not available for chat.", "RECEIVED_WHISPER_MESSAGE", "Ada||Ada is not online at this time.|")]
    [InlineData(2, 9, "Ada is not a valid character name.", "ERROR_MESSAGE", "Ada doesn't exist.")]
    [InlineData(2, 9, "hello", "CHAT_MSG_SYSTEM", "hello|System|")]
    [InlineData(0, 9, "hello", "CHAT_MSG_SERVER", "hello")]
    [InlineData(-2, 9, "hello", "ADMIN_MESSAGE", "hello|Admin|")]
    [InlineData(1, 26, "hello", "CHAT_MSG_SAY", "hello|Bo|1|000000000000001a")]
    [InlineData(5, 0, "hello", "CHAT_MSG_SAY", "hello|Bo|5|")]
    public void ChatBecomesTheEventOfItsChannel(int channel, long sender, string text, string eventName, string arguments)
    {
        List<string> heard = Heard(eventName);
        Receive(new CommMessage { Oid = sender, ChannelId = channel, SenderName = "Bo", Message = text });
        Assert.Equal([arguments], heard);
    }

    [Fact]
    public void APropertyIsAnnouncedForTheTargetThePlayerAndAnyone()
    {
        EnterWorld();
        SpawnMob(20);
        // The player targets itself, so one change is announced three times, as target, as player
        // and as anyone. The mob is neither, and gets only the last.
        ClientAPI.SetTarget(PlayerOid);
        List<string> heard = Heard("PROPERTY_level");
        Receive(Properties(PlayerOid, new() { ["level"] = 2 }), Properties(20, new() { ["level"] = 3 }));
        Assert.Equal(["target", "player", "any|7", "any|20"], heard);
    }

    [Fact]
    public void ClearingTheInterfacesScriptHandlersLeavesTheOthers()
    {
        List<string> calls = [];
        Assert.True(ZuvanAPI.AddInterfaceEventHandler("LoginStarted", () => calls.Add("login")));
        // This name is refused, so its handler must stay silent even though OnWorldConnect is
        // called in both rounds.
        Assert.False(ZuvanAPI.AddInterfaceEventHandler("WorldConnect", () => calls.Add("refused")));
        ZuvanAPI.AddProgressEventHandler("WorldFileUpdateProgress", progress => calls.Add($"{progress.Percentage}"));
        ClientAPI.RegisterEventHandler("FrameStarted", () => calls.Add("frame"));
        for (int round = 0; round < 2; round++)
        {
            ZuvanAPI.OnLoginStarted();
            ZuvanAPI.OnWorldConnect();
            ZuvanAPI.OnWorldFileUpdateProgress(0.5f);
            ZuvanAPI.OnFrameStarted(0.1f);
            // Clearing ends the first round, so the second shows what survives: only the frame
            // handler, which was registered through ClientAPI.
            ZuvanAPI.ClearInterfaceEventHandlers();
        }

        Assert.Equal(["login", "0.5", "frame", "frame"], calls);
    }

    sealed class Receiver : Component
    {
        public List<ZuvanEventData> Events { get; } = [];

        public bool OnMainThread { get; private set; }

        public int Changes { get; private set; }

        /// <summary>
        /// Called for events listened to without a handler of their own. Nothing declares it, so it
        /// is found by name; it notes the thread because events may be raised on another.
        /// </summary>
        public void OnEvent(ZuvanEventData data)
        {
            Events.Add(data);
            OnMainThread = Game.Current.OnMainThread;
        }

        public void Count(ZuvanObjectNode sender, PropertyChangeEventArgs args) => Changes++;
    }
}
