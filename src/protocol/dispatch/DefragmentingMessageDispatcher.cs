using System.Net;

namespace Zuvan;

/// <summary>
/// Stands between one world connection and the shared dispatcher. It joins fragments and unpacks aggregates, and passes
/// messages on in the order in which they began to arrive.
/// </summary>
public sealed class DefragmentingMessageDispatcher(Func<long, long>? adjustTimestamp = null) : MessageDispatcher
{
    // Charged for each fragment and each waiting message, so that a flood of empty ones reaches the limit too.
    const int EntryCost = 128;

    // A first fragment holds the place of its whole message here, and everything behind it waits.
    readonly LinkedList<BaseWorldMessage> pending = [];
    readonly Dictionary<int, FragmentInfo> fragmentDictionary = [];
    long storedBytes;

    /// <exception cref="InvalidDataException">Too much is held back, and the connection must be closed.</exception>
    public override void QueueMessage(BaseWorldMessage message)
    {
        lock (pending)
        {
            if (message is FragmentMessage fragment)
                Store(fragment);
            else
                pending.AddLast(message);
            Forward();
            if (storedBytes + (long)pending.Count * EntryCost > WireLimits.MaxLength)
                throw new InvalidDataException($"Unfinished messages take up more than {WireLimits.MaxLength} bytes.");
        }
    }

    void Store(FragmentMessage fragment)
    {
        if (!fragmentDictionary.TryGetValue(fragment.MessageNumber, out var info))
            fragmentDictionary[fragment.MessageNumber] = info = new();
        if (fragment.FragmentNumber == 0)
            info.Place ??= pending.AddLast(fragment);

        storedBytes -= info.Size;
        info.Add(fragment);
        if (info is not { IsComplete: true, Place: { } place })
        {
            storedBytes += info.Size;
            return;
        }

        fragmentDictionary.Remove(fragment.MessageNumber);
        if (Parse(info.Join()) is { } whole and not FragmentMessage)
            place.Value = whole;
        else
            pending.Remove(place);
    }

    BaseWorldMessage? Parse(byte[] joined) =>
        WorldMessageIntake.Parse(joined, new IPEndPoint(IPAddress.Loopback, 0), adjustTimestamp);

    void Forward()
    {
        while (pending.First?.Value is { } message and not FragmentMessage)
        {
            pending.RemoveFirst();
            if (message is AggregatedRDPMessage aggregate)
                aggregate.SubMessages.ForEach(Instance.QueueMessage);
            else
                Instance.QueueMessage(message);
        }
    }

    /// <summary>The fragments of one message so far. Those numbered outside it are stored, but never joined.</summary>
    sealed class FragmentInfo
    {
        readonly Dictionary<int, byte[]> payloads = [];
        int numFragments;
        int firstMissing;

        public LinkedListNode<BaseWorldMessage>? Place { get; set; }

        public long Size { get; private set; }

        /// <summary>Only meaningful once the first fragment, which tells the count, has come.</summary>
        public bool IsComplete => firstMissing >= numFragments;

        public void Add(FragmentMessage fragment)
        {
            if (payloads.Remove(fragment.FragmentNumber, out byte[]? replaced))
                Size -= replaced.Length + EntryCost;
            payloads[fragment.FragmentNumber] = fragment.Payload;
            Size += fragment.Payload.Length + EntryCost;
            if (fragment.FragmentNumber == 0)
                numFragments = Math.Max(fragment.NumFragments, 0);
            while (payloads.ContainsKey(firstMissing))
                firstMissing++;
        }

        public byte[] Join()
        {
            using var joined = new MemoryStream();
            for (int i = 0; i < numFragments; i++)
                joined.Write(payloads[i]);
            return joined.ToArray();
        }
    }
}
