namespace Zuvan;

/// <summary>
/// Asks the chain about one transaction until it has decided. For an NFT that the contract holds, the game needs the contract's
/// new state, so it first watches the NFT's route there, and turns to the transaction's status only if that tells nothing.
/// </summary>
/// <param name="followed">
/// The NFT that the transaction changes. It is cleared when the wallet is asked to sign the next one, which may never be sent;
/// from then on the status has to do.
/// </param>
sealed class TransactionTracker(string hash, int network, Func<ZuvanInventoryItem?> followed)
{
    const int ContractsShard = 1;
    const float StatusWait = 6;

    /// <summary>In seconds. A transaction is lost when the chain has had nothing to say about it for so long.</summary>
    const float LongestSilence = 300;

    /// <summary>The seconds for an account on the contract's shard, and for one on any other.</summary>
    static readonly Timings near = new(StatusBar: 12, RouteBar: 6, FirstEquippedWait: 3, RouteWait: 3, RouteBudget: 30);
    static readonly Timings far = new(StatusBar: 36, RouteBar: 30, FirstEquippedWait: 30, RouteWait: 6, RouteBudget: 90);

    static readonly RouteView lending = new("getLendingData", Skipped: 1, FewestParts: 4, RoutePart: 3);
    static readonly RouteView equipment = new("getEquippedNfts", Skipped: 0, FewestParts: 3, RoutePart: 4);

    readonly Timings timings = MultiversxAPI.Required.accountInfo.shard == ContractsShard ? near : far;

    public float ExpectedSeconds => followed() is null ? timings.StatusBar : timings.RouteBar;

    /// <summary>
    /// At its end the game asks the server for what has changed. Nobody can while a scene loads, or outside the world.
    /// </summary>
    static Wait UntilServerCanBeAsked =>
        Wait.Until(() => ClientAPI.GetPlayerObject() is not null && ClientAPI.WorldManager.SceneLoaded);

    public IEnumerator<Wait> Follow(Action succeeded, Action<string> failed, Action lost)
    {
        IEnumerable<Wait> polling = PollStatus(succeeded, failed, lost);
        IEnumerable<Wait> steps = followed() switch
        {
            { is_lend: true } => WatchRoute(lending, timings.RouteWait, succeeded, polling),
            { is_equipped: true } => WatchRoute(equipment, timings.FirstEquippedWait, succeeded, polling),
            _ => polling,
        };
        return steps.GetEnumerator();
    }

    static IEnumerable<Wait> StepsOf(IEnumerator<Wait> routine)
    {
        while (routine.MoveNext())
            yield return routine.Current;
    }

    IEnumerable<Wait> WatchRoute(RouteView view, float firstWait, Action succeeded, IEnumerable<Wait> otherwise)
    {
        string address = UGUIWalletConnect.Required.GetAddress();
        float timeout = ChainAddress.Check(address) ? timings.RouteBudget : 0;
        for (float wait = firstWait; timeout >= 1; wait = timings.RouteWait)
        {
            yield return Wait.RealSeconds(wait);
            timeout -= wait;
            if (followed() is not { } item)
                break;

            DataReturn? data = null;
            string[] args = [ChainAddress.ToHex(address)];
            foreach (Wait step in StepsOf(MultiversxAPI.Required.Query(view.Name, args, answer => data = answer)))
                yield return step;
            if (data is null)
                break;
            if (view.HasNewRoute(MultiversxAPI.Base64ToString(data), item))
            {
                yield return UntilServerCanBeAsked;
                succeeded();
                yield break;
            }
        }

        foreach (Wait step in otherwise)
            yield return step;
    }

    // A success counts when it is reported twice running, because a contract's failure may follow the transfer's success.
    IEnumerable<Wait> PollStatus(Action succeeded, Action<string> failed, Action lost)
    {
        bool confirming = false;
        for (float lostAt = Clock.Real + LongestSilence; Clock.Real < lostAt;)
        {
            yield return Wait.RealSeconds(StatusWait);
            string answer = "";
            var request = MultiversxAPI.Required.GetRequest($"/transactions/{hash}", text => answer = text, network);
            foreach (Wait step in StepsOf(request))
                yield return step;

            // The API turns some requests away when it is busy, and may not know a transaction at once.
            if (!JsonText.TryRead(answer, out TransactionRead? read))
                continue;

            lostAt = Clock.Real + LongestSilence;
            IEnumerable<string?> messages = (read.operations ?? []).Select(operation => operation?.message);
            string? message = confirming
                ? messages.FirstOrDefault() ?? ""
                : messages.FirstOrDefault(text => text is { Length: > 0 });
            if (read.status == "fail" && message is not null)
            {
                yield return UntilServerCanBeAsked;
                failed(message);
                yield break;
            }

            if (read.status == "success" && confirming)
            {
                yield return UntilServerCanBeAsked;
                succeeded();
                yield break;
            }

            confirming = read.status == "success";
        }

        yield return UntilServerCanBeAsked;
        lost();
    }

    sealed record Timings(float StatusBar, float RouteBar, float FirstEquippedWait, float RouteWait, float RouteBudget);

    /// <summary>A view that lists NFTs between commas, each as its collection, its nonce and more, between blanks.</summary>
    sealed record RouteView(string Name, int Skipped, int FewestParts, int RoutePart)
    {
        public bool HasNewRoute(string list, ZuvanInventoryItem item) => list.Split(',').Skip(Skipped)
            .Select(entry => entry.Split(' '))
            .Where(parts => parts.Length >= FewestParts && TokenAmounts.IsAmount(parts[1]))
            .Any(parts => $"{parts[0]}-{MultiversxAPI.DecimalToHexadecimal(parts[1])}" == item.identifier
                && (parts.ElementAtOrDefault(RoutePart) ?? "") != item.currentRoute);
    }
}
