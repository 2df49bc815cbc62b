using System.Text;

namespace Zuvan;

/// <summary>Logs an account in, or creates it.</summary>
public sealed class MasterTcpLoginMessage() : BaseMasterTcpMessage(MasterTcpMessageType.Login)
{
    public uint MagicCookie { get; set; } = uint.MaxValue;
    public int Version { get; set; } = 1;
    public string Username { get; set; } = "";
    public string Password { get; set; } = "";
    public bool CreateAccount { get; set; }
    public string EmailAddress { get; set; } = "";
    public Props Props { get; set; } = [];

    public override void WriteMessage(ZuvanOutgoingMessage writer)
    {
        writer.Write(MagicCookie);
        writer.Write(Version);
        writer.Write(Username);
        writer.Write(Password);
        IEnumerable<string> pairs = Props.Select(pair => $"{Base64(pair.Key)}-{Base64($"{pair.Value}")}|");
        writer.Write(string.Concat(pairs));
        writer.Write(CreateAccount);
        if (CreateAccount)
            writer.Write(EmailAddress);
    }

    static string Base64(string text) => Convert.ToBase64String(Encoding.UTF8.GetBytes(text));
}
