/*
 * Tests the channel that fetches prefabs over TCP. Requests wait in a queue, go out in order and
 * are repeated until an answer can be read. Answers are queued in turn and reach the handlers of
 * their type only when the test calls handlePrefabMessages, one message per call.
 */
namespace Zuvan.Tests;

public sealed class DefinitionsChannelTests : NetworkTest
{
    readonly ScriptedServer server = new();

    public override void Dispose()
    {
        base.Dispose();
        server.Dispose();
    }

    [Fact]
    public void ARequestIsRepeatedUntilAnsweredAndTheOrderHolds()
    {
        List<int> handled = [];
        Helper.RegisterPrefabMessageHandler("Item", answer => handled.Add(answer.Int("n")));
        Helper.GetPrefabs(Numbered(1), "Item");
        Helper.GetIconPrefabs(Numbered(2), "Item");
        Helper.StartClientPrefab(server.Host, server.Port);

        server.Accept();
        // This announces 100 bytes but holds four, and the next Accept hangs up, so the client has
        // to connect anew and ask again. The whole but unusable frame after it makes the client
        // repeat the request on the same connection.
        server.Answer(Wire(100, 16));
        server.Accept();
        server.Answer(Frame(14, "not an answer"));
        Assert.Equal(Wire(15, "Item", Numbered(1)), server.Answer(Frame(16, "Item", Numbered(1))));
        Assert.Equal(Wire(17, "Item", Numbered(2)), server.Answer(Frame(18, "Item", Numbered(2))));

        Waiting.Until(() => Helper.UnansweredPrefabRequests == 0);
        Helper.handlePrefabMessages();
        Assert.Equal([1], handled);
        Helper.handlePrefabMessages();
        Assert.Equal([1, 2], handled);
        Logged.ExpectError("Read message from prefab server got");
    }

    [Fact]
    public void StoppingEndsAReadAtOnceAndSendsNothingMore()
    {
        NetworkTimings.Current.ReceiveTimeout = Timeout.InfiniteTimeSpan;
        Helper.StartClientPrefab(server.Host, server.Port);
        Helper.GetPrefabs([], "Item");
        server.Accept();
        // Once the request has been read, the client is waiting for an answer without a timeout,
        // so only the disconnect can end that.
        server.Reader.ReadBytes();

        Helper.TcpPrefabDisconnect();
        Helper.GetPrefabs([], "Race");

        server.ExpectHangUp();
        // The unanswered "Item" request stays counted, and "Race" is queued although it is not
        // sent.
        Assert.Equal(2, Helper.UnansweredPrefabRequests);
    }

    [Fact]
    public void AFailingHandlerCostsTheLaterOnesThatAnswerOnly()
    {
        List<int> handled = [];
        Helper.RegisterPrefabMessageHandler("Item", answer => answer.Int("n"));
        Helper.RegisterPrefabMessageHandler("Item", answer => handled.Add(answer.Count));

        // Empty properties make the first handler throw, so the second is skipped. The next answer
        // still reaches both and adds its count, 1.
        Helper.handlePrefabMessage("Item", []);
        Helper.handlePrefabMessage("Item", Numbered(1));

        Assert.Equal([1], handled);
        Logged.ExpectError("Exception Zuvan.PropertyException");
    }

    static Props Numbered(int number) => new() { ["n"] = number };
}
