using System.Net.Sockets;
using System.Security.Cryptography;

namespace Zuvan;

/// <summary>The account server, which logs an account in or creates one. Each request has a connection of its own.</summary>
/// <param name="lost">Called when a request cannot be written.</param>
public sealed class AccountConnection(Action lost) : IDisposable
{
    // The server ends the other session when it answers AlreadyLoggedIn, so a later try gets in.
    const int AlreadyLoggedInTries = 5;

    readonly CancellationTokenSource lifetime = new();

    /// <summary>The account server's proof of the login, which the world-login server asks for.</summary>
    public byte[]? AuthToken { get; set; }

    public NetworkHelperStatus LoginMaster(LoginSettings settings, CancellationToken abandoned = default) =>
        TcpMasterConnect(settings, abandoned);

    public NetworkHelperStatus CreateAccountMaster(LoginSettings settings, CancellationToken abandoned = default) =>
        TcpMasterConnect(settings, abandoned);

    /// <summary>Logs the account in or, if the settings say so, creates it.</summary>
    public NetworkHelperStatus TcpMasterConnect(LoginSettings settings, CancellationToken abandoned = default)
    {
        AuthToken = null;
        using var ended = CancellationTokenSource.CreateLinkedTokenSource(lifetime.Token, abandoned);
        try
        {
            MasterTcpLoginMessage login = LoginMessageFor(settings);
            LoginStatus status = AskAccountServer(settings, login, ended.Token);
            for (int tries = 1; status == LoginStatus.AlreadyLoggedIn && tries < AlreadyLoggedInTries; tries++)
            {
                ended.Token.WaitHandle.WaitOne(NetworkTimings.Current.RetryPause);
                status = AskAccountServer(settings, login, ended.Token);
            }

            return ToHelperStatus(status);
        }
        catch (Exception e) when (e is CryptographicException or InvalidDataException or IOException)
        {
            ZuvanLogger.LogError($"The account request failed: {e.Message}");
            return NetworkHelperStatus.Unknown;
        }
    }

    /// <summary>Ends a request that is under way, and any later one at once.</summary>
    public void Dispose() => lifetime.Cancel();

    static MasterTcpLoginMessage LoginMessageFor(LoginSettings settings) => new()
    {
        Username = ZuvanEncryption.EncryptString(settings.username),
        Password = ZuvanEncryption.EncryptString(settings.password),
        Props = settings.props,
        CreateAccount = settings.createAccount,
        EmailAddress = settings.createAccount ? ZuvanEncryption.EncryptString(settings.emailAddress) : "",
    };

    static NetworkHelperStatus ToHelperStatus(LoginStatus status)
    {
        if (!Enum.IsDefined(status))
            ZuvanLogger.LogWarning($"Invalid status: {status}");
        return status switch
        {
            LoginStatus.InvalidPassword => NetworkHelperStatus.LoginFailure,
            LoginStatus.Success => NetworkHelperStatus.Success,
            LoginStatus.NoAccess => NetworkHelperStatus.NoAccessFailure,
            LoginStatus.Banned => NetworkHelperStatus.BannedFailure,
            LoginStatus.UsernameUsed => NetworkHelperStatus.UsernameUsed,
            LoginStatus.EmailUsed => NetworkHelperStatus.EmailUsed,
            LoginStatus.DatabaseError or LoginStatus.AlreadyLoggedIn => NetworkHelperStatus.Unknown,
            LoginStatus.ServerMaintenance => NetworkHelperStatus.ServerMaintenance,
            _ => NetworkHelperStatus.MasterTcpConnectFailure,
        };
    }

    /// <summary>A server that cannot be reached, or hangs up too soon, counts as a server error.</summary>
    LoginStatus AskAccountServer(LoginSettings settings, MasterTcpLoginMessage login, CancellationToken ended)
    {
        ZuvanLogger.LogInfoMessage($"Connecting to master (TCP): {settings.tcpServer}, port: {settings.tcpPort}");
        if (Dialer.Connect(settings.tcpServer, settings.tcpPort, abandoned: ended) is not { } client)
            return LoginStatus.ServerError;

        using var channel = new TcpChannel(client, lost);
        using var endEarly = ended.Register(channel.Dispose);
        if (login.CreateAccount)
        {
            LoginStatus created = ReadAnswer<MasterTcpCreateAccountResponseMessage>(channel, login).LoginStatus;
            ZuvanLogger.LogInfoMessage($"Create Account Result: {created}");
            return created;
        }

        var answer = ReadAnswer<MasterTcpLoginResponseMessage>(channel, login);
        AuthToken = answer.AuthToken;
        return answer is { LoginStatus: LoginStatus.Success, AuthToken: null } ? LoginStatus.ServerError : answer.LoginStatus;
    }

    /// <summary>As much of the answer as came before the server hung up. Silence is an error for the caller.</summary>
    static T ReadAnswer<T>(TcpChannel channel, MasterTcpLoginMessage login)
        where T : BaseMasterTcpMessage, new()
    {
        var answer = new T();
        try
        {
            return channel.Exchange(login.CreateMessage(), reader =>
            {
                answer.ParseMasterTcpMessage(reader);
                return answer;
            });
        }
        catch (IOException e) when (e.InnerException is not SocketException { SocketErrorCode: SocketError.TimedOut })
        {
            Log.Info($"Login Result: Got EndOfStreamException {e.Message}");
            return answer;
        }
    }
}
