namespace Zuvan.Tests;

/// <summary>A game with a network helper but no client, and ways to see what the network layer hands on.</summary>
public abstract class NetworkTest : GameTest
{
    readonly List<long> freed = [];

    protected NetworkTest()
    {
        ZuvanLogger.logLevel = LogLevel.Info;
        NetworkTimings.Current.RetryPause = TimeSpan.FromMilliseconds(1);
        Helper = new ZuvanNetworkHelper(World);
        Dispatcher.RegisterHandler(WorldMessageType.FreeObject, message => freed.Add(message.Oid));
    }

    protected static MessageDispatcher Dispatcher => MessageDispatcher.Instance;

    protected ZuvanNetworkHelper Helper { get; }

    private protected FakeWorldManager World { get; } = new();

    /// <summary>A small world message, told apart from others by its subject.</summary>
    protected static byte[] Free(long subject) => new FreeObjectMessage { Oid = subject }.CreateMessage().GetBytes();

    /// <summary>Wire bytes: each value as the writer encodes it.</summary>
    protected static byte[] Wire(params object[] values)
    {
        var writer = new ZuvanOutgoingMessage();
        foreach (object value in values)
        {
            if (value is Props properties)
                new PropertyMap(properties).OldWriteMessage(writer);
            else if (value is PropertyMap tagged)
                tagged.WriteMessage(writer);
            else
                writer.Write((dynamic)value);
        }

        return writer.GetBytes();
    }

    /// <summary>The same behind their length.</summary>
    protected static byte[] Frame(params object[] values) => Wire(Wire(values));

    /// <summary>Drains the queue, and gives the subjects of all <see cref="Free"/> messages handled so far.</summary>
    protected List<long> Handled()
    {
        Dispatcher.HandleMessageQueue(0);
        return freed;
    }
}
