namespace Zuvan;

/// <summary>
/// The ciphers and the QR encoder build their tables at first use, which takes several frames' time. This has them do so on
/// another thread, once for the process, with keys that are thrown away.
/// </summary>
static class PairingRehearsal
{
    static readonly Lazy<Task> rehearsal = new(() => Task.Run(Rehearse));

    public static void Start() => _ = rehearsal.Value;

    static void Rehearse()
    {
        var pairing = new Pairing(chainId: "", expiry: 0);
        Envelopes.Seal(pairing.Key, Envelopes.PublicKeyOf(pairing.Key));
        RelayToken.Write(pairing.Key, subject: "", relay: "", now: 0);
        QrPicture.Encode(pairing.Uri).Dispose();
    }
}
