using System.Security.Cryptography;

namespace Vorlesk.StandIn;

/// <summary>Random bytes that stand for a holder until the servers stop.</summary>
sealed class Tokens<T>
    where T : class
{
    const int Length = 24;

    readonly Dictionary<string, T> holders = [];

    public byte[] Issue(T holder)
    {
        byte[] token = RandomNumberGenerator.GetBytes(Length);
        holders[Convert.ToHexString(token)] = holder;
        return token;
    }

    public T? Find(byte[] token) => Find(Convert.ToHexString(token));

    public T? Find(string hex) => holders.GetValueOrDefault(hex);
}
