/*
 * Answers one login or registration on each link. Serve reads the fields in the order they were
 * sent, records the request, and then, holding the world's gate, either logs in or registers; a
 * request that carries an email is a registration. The answer is sent after the gate is released.
 */
using System.Text;

namespace Vorlesk.StandIn;

/// <summary>Checks credentials and registers accounts: one request and one answer a connection.</summary>
public sealed class AccountServer : Server
{
    readonly SampleWorld world;
    readonly ReceivedLog received;

    internal AccountServer(SampleWorld world, ReceivedLog received, Transit transit)
        : base(transit)
    {
        this.world = world;
        this.received = received;
        Listen(new TcpListening("Stand-in account server", Serve));
    }

    /// <summary>While set, the answer to every request, whatever its credentials.</summary>
    public LoginStatus? Refusal { get; set; }

    /// <summary>
    /// Entries are split by '|', and key from value by '-', neither of which occurs in standard
    /// Base64. "a2V5-dmFsdWU=" gives key = value. An entry without exactly two parts is skipped, so
    /// an empty text gives no properties, and a repeated key keeps its last value.
    /// </summary>
    static Props ParseProperties(string text)
    {
        static string Decode(string base64) => Encoding.UTF8.GetString(Convert.FromBase64String(base64));

        Props properties = [];
        foreach (string entry in text.Split('|'))
        {
            if (entry.Split('-') is [var key, var value])
                properties[Decode(key)] = Decode(value);
        }

        return properties;
    }

    // A client without the key sends its texts as they were typed.
    static string Reveal(string text) => ServerKey.Decrypt(text) ?? text;

    void Serve(TcpLink link)
    {
        var reader = new ZuvanIncomingMessage(link.Stream);
        // Neither value is used, but both must be read to bring the reader to the name.
        _ = (Cookie: reader.ReadUInt32(), Version: reader.ReadInt32());
        string sentName = reader.ReadString();
        string name = Reveal(sentName);
        string password = Reveal(reader.ReadString());
        Props properties = ParseProperties(reader.ReadString());
        string? email = reader.ReadBool() ? Reveal(reader.ReadString()) : null;
        received.Add(new AccountRequest(name, email, Encrypted: name != sentName, properties));

        var answer = new ZuvanOutgoingMessage();
        lock (world.Gate)
        {
            if (email is null)
                LogIn(name, password, answer);
            else
                answer.Write((int)(Refusal ?? world.Accounts.Register(name, password, email)));
        }

        link.Finish(answer.GetBytes());
    }

    void LogIn(string name, string password, ZuvanOutgoingMessage answer)
    {
        Account? account = Refusal is null ? world.Accounts.Authenticate(name, password) : null;
        answer.Write((int)(Refusal ?? (account is null ? LoginStatus.InvalidPassword : LoginStatus.Success)));
        // The token field is written on failure too, but empty. With Refusal set nobody is
        // authenticated, so it is empty then as well.
        answer.Write(account is null ? [] : world.Accounts.AuthTokens.Issue(account));
    }
}
