/*
 * Checks that split messages are joined and handled at the right place among the others. Arrive
 * parses raw bytes and passes them to the defragmenter, and Handled shows which messages came out
 * and in what order. Every split message here has the number 1; fragment 0 carries the fragment
 * count where later ones carry their own number.
 */
namespace Zuvan.Tests;

public sealed class DefragmentingTests : NetworkTest
{
    readonly DefragmentingMessageDispatcher defragmenter = new();

    [Fact]
    public void AJoinedMessageKeepsThePlaceOfItsFirstFragment()
    {
        byte[] whole = Free(9);

        // Fragment 2 comes early and holds no place; the first fragment does, after 1 and 2. So 3
        // and the bundled 4 and 5 wait behind it.
        Arrive(Free(1), Fragment(2, whole[14..]), Free(2), First(3, whole[..7]), Free(3), Wire(0L, 74, 2, Free(4), Free(5)));
        Assert.Equal([1, 2], Handled());

        // A repeated first fragment and the numbers 7 and -1, outside 0 to 2, change nothing.
        // Fragment 1 completes the message, and 9 comes out ahead of 3.
        Arrive(First(3, whole[..7]), Fragment(7, [0]), Fragment(-1, [0]), Fragment(1, whole[7..14]));
        Assert.Equal([1, 2, 9, 3, 4, 5], Handled());
    }

    /// <summary>
    /// A count of 1 is complete at once, so its payload is read straight away: too short, of
    /// unknown type 200 (C8), or itself a fragment (35 is 53). Whatever fails, the message behind
    /// must still be handled.
    /// </summary>
    [Theory]
    [InlineData(1, "00")]
    [InlineData(1, "0000000000000009 0000000A 00")]
    [InlineData(1, "0000000000000009 000000C8")]
    [InlineData(1, "0000000000000009 00000035 00000001 00000001 00000000")]
    [InlineData(0, "0000000000000009 0000000A 0000000000000000")]
    [InlineData(int.MinValue, "")]
    public void AJoinedMessageThatMakesNoSenseGivesUpItsPlace(int count, string payload)
    {
        Logged.AllowError("Dropped an unreadable world message");
        Logged.AllowError("Unhandled world message type: 200");

        Arrive(First(count, Hex.Bytes(payload)), Free(1));

        Assert.Equal([1], Handled());
    }

    [Fact]
    public void OnlyUnfinishedMessagesCountTowardsTheLimit()
    {
        byte[] mebibyte = [.. Free(9), .. new byte[1 << 20]];
        // Each of the 70 messages is finished at once and leaves nothing behind. The loose
        // fragments after them stay: 63 of just over 1 MiB fit, and the 64th goes over the limit.
        for (int i = 0; i < 70; i++)
            Arrive(First(2, mebibyte), Fragment(1, []));
        for (int i = 1; i < 64; i++)
            Arrive(Fragment(i, mebibyte));

        Assert.Throws<InvalidDataException>(() => Arrive(Fragment(64, mebibyte)));
        Assert.Equal(70, Handled().Count);
    }

    static byte[] First(int count, byte[] payload) => Wire(0L, 53, 1, 0, count, payload);

    static byte[] Fragment(int number, byte[] payload) => Wire(0L, 53, 1, number, payload);

    void Arrive(params byte[][] messages)
    {
        foreach (byte[] bytes in messages)
            defragmenter.QueueMessage(WorldMessageFactory.ReadMessage(new(bytes))!);
    }
}
