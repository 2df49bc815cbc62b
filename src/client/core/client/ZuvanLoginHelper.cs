namespace Zuvan;

public sealed record WorldEntry(string WorldId, string WorldName, bool IsDefault);

/// <summary>A world and the token that gets into it, for a server on this machine.</summary>
public sealed record LoopbackWorldResponse(WorldServerEntry WorldServerEntry, byte[] IdToken);

/// <summary>
/// One login or registration: its requests, which block, and the texts that tell how far it has got. Disposing of it abandons it:
/// the requests end, and no screen hears of them any more.
/// </summary>
[Shared]
public sealed class ZuvanLoginHelper : IDisposable
{
    public const string LoggingIn = "Logging In ...";
    public const string ResolvingWorld = "Resolving World ...";
    public const string Checking = "Checking";
    public const string Success = "Success";
    public const string MasterUnreachable = "Unable to connect to Master Server";

    readonly LoginSettings loginSettings;
    readonly ZuvanNetworkHelper networkHelper;
    readonly string preferredWorldId;
    readonly List<WorldEntry> worldEntries = [];
    readonly CancellationTokenSource cancellation = new();
    readonly CancellationToken abandoned;
    bool accountAccepted;

    public ZuvanLoginHelper(LoginSettings loginSettings, ZuvanNetworkHelper networkHelper, bool patchMedia)
    {
        ZuvanLogger.LogInfoMessage($"Login settings: {loginSettings}");
        this.loginSettings = loginSettings;
        this.networkHelper = networkHelper;
        PatchMedia = patchMedia;
        abandoned = cancellation.Token;
        preferredWorldId = loginSettings.worldId;
    }

    public string StatusMessage { get; set; } = "";

    /// <summary>Empty while nothing has failed for good.</summary>
    public string ErrorMessage { get; set; } = "";

    public bool PatchMedia { get; set; }

    /// <summary>Setting another name selects that world.</summary>
    public string WorldName
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Reconnect();
        }
    } = "";

    public void Dispose()
    {
        cancellation.Cancel();
        cancellation.Dispose();
    }

    public bool NeedUpdate() => PatchMedia;

    public bool LoginReady() => !PatchMedia;

    public string GetPreferredWorld() => preferredWorldId;

    public int GetWorldCount() => worldEntries.Count;

    public WorldEntry GetWorldEntry(int index) => worldEntries[index];

    /// <summary>Logs the account in, unless an earlier call has, and then asks where the world is.</summary>
    public NetworkHelperStatus LoginMaster()
    {
        if (!accountAccepted && !LogAccountIn())
            return NetworkHelperStatus.LoginFailure;

        ZuvanLogger.LogInfoMessage("Moving to step 2");
        accountAccepted = true;
        Announce(ResolvingWorld);
        NetworkHelperStatus status = ResolveWorld();
        ZuvanLogger.LogInfoMessage($"Completed Resolve World with status: {status}");
        return status;
    }

    public bool CreateAccountMaster()
    {
        ZuvanLogger.LogDebugMessage("RegisterButton_Click");
        StatusMessage = "Creating account ...";
        NetworkHelperStatus status = Ask(networkHelper.AccountServer.CreateAccountMaster);
        ZuvanLogger.LogInfoMessage($"Register return: {status}");
        if (status == NetworkHelperStatus.Success)
            ErrorMessage = Success;
        else
            Fail(RegistrationError(status));
        Tell(ClientEvents.RegisterResponse, ErrorMessage);
        return true;
    }

    public NetworkHelperStatus ResolveWorldChecking() => networkHelper.Master.RdpResolveWorldResponseCheck();

    /// <summary>True if the world is known. If the settings' world is not, this asks for it.</summary>
    public bool SetWorld(string worldId)
    {
        NetworkHelperStatus status = ResolveWorld();
        ZuvanLogger.LogDebugMessage($"SetWorld status: {status}");
        return status == NetworkHelperStatus.WorldResolveSuccess && networkHelper.HasWorldEntry(worldId);
    }

    /// <summary>Selects the world of <see cref="WorldName"/> again.</summary>
    public void Reconnect()
    {
        loginSettings.worldId = WorldName;
        SetWorld(WorldName);
    }

    /// <summary>One check for the master server's answer, whose outcome goes into the two texts.</summary>
    internal void CheckResolve()
    {
        NetworkHelperStatus status = ResolveWorldChecking();
        if (status == NetworkHelperStatus.WorldResolveSuccess)
        {
            ZuvanLogger.LogInfoMessage($"Success: {status}");
            StatusMessage = Success;
        }
        else if (status != NetworkHelperStatus.WorldResolveChecking)
        {
            Fail(status switch
            {
                NetworkHelperStatus.MasterConnectFailure => MasterUnreachable,
                NetworkHelperStatus.WorldResolveFailure => "Cannot find World Server",
                _ => "Unable to connect to World Server",
            });
        }
    }

    internal void Fail(string error)
    {
        StatusMessage = "";
        ErrorMessage = error;
    }

    internal void Tell(string eventName, params string[] arguments) =>
        ZuvanEventSystem.DispatchEvent(eventName, arguments, abandoned);

    // The screens look these texts up as they are spelt here.
    static string LoginError(NetworkHelperStatus status) => status switch
    {
        NetworkHelperStatus.LoginFailure => "LoginFailure",
        NetworkHelperStatus.NoAccessFailure => "NoAccessFailure",
        NetworkHelperStatus.BannedFailure => "BannedFailure",
        NetworkHelperStatus.ServerMaintenance => "ServerMaintanance",
        _ => "Unable to login",
    };

    static string RegistrationError(NetworkHelperStatus status) => status switch
    {
        NetworkHelperStatus.NoAccessFailure => "NoAccessFailure",
        NetworkHelperStatus.MasterTcpConnectFailure => "MasterTcpConnectFailure",
        NetworkHelperStatus.UsernameUsed => "UsernameUsed",
        NetworkHelperStatus.EmailUsed => "EmailUsed",
        NetworkHelperStatus.Unknown => "Unknown",
        _ => "Unable to Create Account",
    };

    bool LogAccountIn()
    {
        Announce(LoggingIn);
        loginSettings.createAccount = false;
        NetworkHelperStatus status = Ask(networkHelper.AccountServer.LoginMaster);
        ZuvanLogger.LogInfoMessage($"Login return: {status}");
        if (status == NetworkHelperStatus.Success)
            return true;

        ZuvanLogger.LogInfoMessage($"Got error: {status}");
        if (status != NetworkHelperStatus.MasterTcpConnectFailure)
        {
            Fail(LoginError(status));
            Tell(ClientEvents.LoginResponse, ErrorMessage);
        }

        return false;
    }

    NetworkHelperStatus ResolveWorld() => networkHelper.HasWorldEntry(loginSettings.worldId)
        ? NetworkHelperStatus.WorldResolveSuccess
        : Ask(networkHelper.ResolveWorld);

    /// <summary>A screen is waiting for the outcome, so a request that throws must have one too.</summary>
    NetworkHelperStatus Ask(Func<LoginSettings, CancellationToken, NetworkHelperStatus> request)
    {
        try
        {
            return request(loginSettings, abandoned);
        }
        catch (Exception e)
        {
            Log.Exception(e, "The account request");
            return NetworkHelperStatus.Unknown;
        }
    }

    void Announce(string status)
    {
        StatusMessage = status;
        Tell(ClientEvents.LoginResponse, status);
    }
}
