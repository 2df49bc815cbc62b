/*
 * Tests the queue that passes world messages to the handlers registered for their type, in the
 * stages pre, main and post. A message stays at the head until it has been through them, unless a
 * handler clears the queue. Handled drains the queue and gives the subjects seen so far in the
 * test, so its results add up from call to call. A filter, if set, decides when a message is
 * queued and not when it is handled.
 */
namespace Zuvan.Tests;

public sealed class MessageDispatcherTests : NetworkTest
{
    const WorldMessageType Type = WorldMessageType.FreeObject;

    [Fact]
    public void AFailingHandlerIsLoggedAndTheOtherStagesStillRun()
    {
        List<string> calls = [];
        // Registered in the wrong order on purpose: the stage decides when a handler runs. The one
        // that throws is logged and costs neither its neighbour nor the later stage.
        Dispatcher.RegisterPostHandler(Type, _ => calls.Add("post"));
        Dispatcher.RegisterHandler(Type, _ => throw new InvalidOperationException("broken"));
        Dispatcher.RegisterHandler(Type, _ => calls.Add("main"));
        Dispatcher.RegisterPreHandler(Type, _ => calls.Add("pre"));
        Queue(1);

        Assert.Equal([1], Handled());

        Assert.Equal(["pre", "main", "post"], calls);
        Assert.Equal(0, Dispatcher.MessageCount);
        Logged.ExpectError("HandleMessage Exception System.InvalidOperationException: broken");
    }

    [Fact]
    public void ADelayedOrAbortedMessageStaysAtTheHeadAndStartsAgain()
    {
        int passes = 0;
        Dispatcher.RegisterPreHandler(Type, message =>
        {
            // The flags stay on the message between passes, so each pass has to set both again.
            // Pass 1 is delayed before the main stage, pass 2 is aborted in it and so shows 1 once
            // without removing it, and pass 3 completes 1 and goes on to 2.
            message.DelayHandling = ++passes == 1;
            message.AbortHandling = false;
        });
        Dispatcher.RegisterHandler(Type, message => message.AbortHandling = passes == 2);
        Queue(1, 2);

        Assert.Empty(Handled());
        Assert.Equal([1], Handled());
        Assert.Equal([1, 1, 2], Handled());
        // The aborted pass is not counted, although 1 was seen twice.
        Assert.Equal(2, Dispatcher.MessagesHandled);
    }

    [Fact]
    public void AMessageQueuedAfterAHandlerClearedTheQueueIsNotLost()
    {
        Dispatcher.RegisterHandler(Type, message =>
        {
            // Without this check message 2 would clear the queue and add itself again.
            if (message.Oid != 1)
                return;
            // Message 1 is still being handled here. Removing it afterwards must not take away 2,
            // which is now at the head and waits for the next drain.
            Dispatcher.ClearQueue();
            Queue(2);
        });
        Queue(1);

        Assert.Equal([1], Handled());
        Assert.Equal([1, 2], Handled());
    }

    [Fact]
    public void ADrainStopsAtItsMessageLimitOrItsTimeLimit()
    {
        // Each message moves the test clock by 50 ms, so a limit of 100 ms lets two of the
        // remaining three through.
        Dispatcher.RegisterHandler(Type, _ => Host.Platform.Time.Advance(TimeSpan.FromMilliseconds(50)));
        Queue(1, 2, 3, 4, 5, 6);

        Dispatcher.HandleMessageQueue(3);
        Assert.Equal(3, Dispatcher.MessageCount);
        Dispatcher.HandleMessageQueue(TimeSpan.FromMilliseconds(100));
        Assert.Equal(1, Dispatcher.MessageCount);
    }

    [Fact]
    public void NothingPassesTheLoginFilterBeforeASuccessfulAnswer()
    {
        Dispatcher.SetWorldMessageFilter(new RequireLoginFilter(World).ShouldQueue);
        Queue(1);
        Dispatcher.QueueMessage(new AuthorizedLoginResponseMessage { Oid = 8, Message = "Login Failed: Already connected" });
        Queue(2);
        Dispatcher.QueueMessage(new AuthorizedLoginResponseMessage { Oid = 9, Success = true });
        Queue(3);

        // Messages 1 and 2 were turned away when queued, so the later success does not bring them
        // back.
        Assert.Equal([3], Handled());

        Assert.Equal(9, World.PlayerId);
        // The game is told the reason without the "Login Failed: " in front, while the log keeps
        // the whole text.
        Assert.Equal(["login|Already connected"], World.Told);
        Logged.ExpectError("Failure Login to World with message Login Failed: Already connected");
    }

    static void Queue(params long[] subjects)
    {
        foreach (long subject in subjects)
            Dispatcher.QueueMessage(new FreeObjectMessage { Oid = subject });
    }
}
