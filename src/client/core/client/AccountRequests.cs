namespace Zuvan;

/// <summary>
/// Runs logins and registrations off the main thread, one request after another, and repeats a login that reaches no server.
/// </summary>
sealed class AccountRequests(ZuvanNetworkHelper network)
{
    const int MostLoginAttempts = 10;
    const float LoginRetrySeconds = 0.5f;
    const float ResolveCheckSeconds = 1;

    /// <summary>No attempt begins later than this: a host that drops packets costs 30 s each time.</summary>
    const float LoginPatienceSeconds = 35;

    readonly PendingRequests.Line line = new();

    /// <summary>The last of the requests. The next one waits for it, as an abandoned one ends at once.</summary>
    Task accountWork = Task.CompletedTask;

    /// <summary>Those that have not been abandoned.</summary>
    readonly List<ZuvanLoginHelper> helpers = [];

    /// <summary>The helper for a new login or registration.</summary>
    public ZuvanLoginHelper HelperFor(LoginSettings settings)
    {
        var helper = new ZuvanLoginHelper(settings, network, patchMedia: false);
        helpers.Add(helper);
        return helper;
    }

    /// <summary>Ends what is under way, so that nobody hears of it any more.</summary>
    public void Abandon()
    {
        helpers.ForEach(helper => helper.Dispose());
        helpers.Clear();
        network.Master.RdpMasterDisconnect();
    }

    /// <summary>The outcome comes as "REGISTER_RESPONSE".</summary>
    public void Register(ZuvanLoginHelper helper) => Queue(helper.CreateAccountMaster);

    public Task<NetworkHelperStatus> LogInOnce(ZuvanLoginHelper helper) => Queue(helper.LoginMaster);

    /// <summary>Logs in and waits for the world to be resolved. A failure is reported.</summary>
    /// <param name="isUndecided">Whether the player has yet to choose a world.</param>
    /// <param name="resolved">Called at the end, unless it has failed.</param>
    public IEnumerator<Wait> LogIn(ZuvanLoginHelper helper, Func<bool> isUndecided, Action resolved)
    {
        var worldsBefore = network.WorldServerMap;
        float givesUpAt = Clock.Real + LoginPatienceSeconds;
        for (int attempts = 1; helper is { StatusMessage: not ZuvanLoginHelper.Checking, ErrorMessage: "" }; attempts++)
        {
            Task<NetworkHelperStatus> attempt = Queue(helper.LoginMaster);
            yield return Wait.For(attempt);
            JudgeLoginAttempt(helper, attempt.Result, isLast: attempts == MostLoginAttempts || Clock.Real > givesUpAt);
            yield return Wait.Seconds(LoginRetrySeconds);
        }

        while (helper is { StatusMessage: not ZuvanLoginHelper.Success, ErrorMessage: "" })
        {
            helper.CheckResolve();
            bool listIsOnOffer = network.WorldServerMap != worldsBefore && network.WorldServerMap.Count > 0 && isUndecided();
            if (helper.ErrorMessage != "" && !listIsOnOffer)
                Report(helper);
            yield return Wait.Seconds(ResolveCheckSeconds);
        }

        if (helper.StatusMessage == ZuvanLoginHelper.Success)
            resolved();
    }

    static void Report(ZuvanLoginHelper helper) => helper.Tell(ClientEvents.LoginResponse, helper.ErrorMessage);

    Task<T> Queue<T>(Func<T> request)
    {
        line.Join();
        Task<T> queued = accountWork.ContinueWith(
            _ => Ask(), CancellationToken.None, TaskContinuationOptions.LongRunning, TaskScheduler.Default);
        accountWork = queued;
        return PendingRequests.Track(queued);

        T Ask()
        {
            try
            {
                return request();
            }
            finally
            {
                line.Leave();
            }
        }
    }

    // An attempt that reached no server leaves the error text empty, which is what lets the next one run.
    static void JudgeLoginAttempt(ZuvanLoginHelper helper, NetworkHelperStatus status, bool isLast)
    {
        if (status is NetworkHelperStatus.WorldResolveChecking or NetworkHelperStatus.WorldResolveSuccess)
        {
            helper.StatusMessage = ZuvanLoginHelper.Checking;
            return;
        }

        if (status == NetworkHelperStatus.MasterConnectFailure)
            helper.Fail(ZuvanLoginHelper.MasterUnreachable);
        Report(helper);
        if (!isLast || helper.ErrorMessage != "")
            return;
        helper.Fail("Could not connect to Authentication Server");
        Report(helper);
    }
}
