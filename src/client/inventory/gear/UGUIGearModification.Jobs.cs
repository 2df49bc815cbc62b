/*
 * Follows the jobs that the server runs for socketing, socket reset and enchanting. ListenForJobs
 * makes one Job for each kind and sends its messages to HandleReport, which reads the stage from
 * the end of the message type. An Update brings the price, Started sets the clock for the progress
 * bar, and Completed, Failed or Interrupted release the window. All kinds share socketing,
 * startTime and endTime, so the state holds one running job at a time. OnUpdate moves the bars by
 * those times alone.
 */
namespace Zuvan;

// The server reports on the three kinds of job in the same five stages.
public sealed partial class UGUIGearModification
{
    public Slider progressSlider = null!;
    public Slider resetProgressSlider = null!, enchantProgressSlider = null!;

    /// <summary>The span of the running job, in game time.</summary>
    public float startTime, endTime = -1;

    /// <summary>A job of any kind is under way, and the buttons are grey.</summary>
    public bool socketing;

    protected override void OnUpdate()
    {
        // With endTime at -1 the bars stay hidden until a first job starts. EndJob leaves endTime
        // alone, so a bar still showing then is taken down here once its time is over.
        if (endTime <= Clock.Now)
        {
            HideProgress();
            return;
        }

        // A job from 10 to 14 seen at 11 gives 1 - 3 / 4 = 0.25. The divisor cannot be zero,
        // because StartJob sets the span only for a positive duration.
        float done = 1 - (endTime - Clock.Now) / (endTime - startTime);
        // All three bars get the value, but only the one that StartJob switched on is seen.
        progressSlider.Value = done;
        resetProgressSlider.Value = done;
        enchantProgressSlider.Value = done;
    }

    static string DescribeEnchantment(Props update)
    {
        string text = $"Enchant to level {update["nextLevel"]}\n";
        foreach (MessageRow stat in update.Rows("statNumber", "stat#*"))
        {
            // The base damage stands for the whole range: dmg-base 12 and dmg-max 15 give the one
            // line "Damage 12". Other stats keep the name they were sent with.
            string name = stat.String("name");
            if (name != "dmg-max")
                text += $"{(name == "dmg-base" ? "Damage" : name)} {stat["value"]}\n";
        }

        return text;
    }

    void ListenForJobs()
    {
        var socket = new Job(
            "Socketing", Inventory.SocketRequest, progressSlider, currency1, Embed, [itemSlot, itemSocketingSlot]);
        var reset = new Job(
            "SocketReset", Inventory.SocketResetRequest, resetProgressSlider, currency2, Reset, [itemResetSocketSlot])
        {
            Title = "Socket Reset",
        };
        var enchant = new Job("Enchanting", Inventory.EnchantRequest, enchantProgressSlider, currency3, Enchant, [enchantSlot])
        {
            Title = "Enchanting",
            IsEnchanting = true,
        };
        foreach (Job job in (Job[])[socket, reset, enchant])
            this.ListenToServer($"{job.Kind}Msg", report => HandleReport(job, report));
    }

    void HandleReport(Job job, Props report)
    {
        string type = report.String("PluginMessageType");
        // An Update only quotes a price, so it must not end the wait for the order itself. Every
        // other report does.
        if (type != $"{job.Kind}Update")
            NetworkAPI.EndWait(job.Request);
        // For the kind SocketReset, "SocketResetStarted" leaves "Started". A type with another
        // beginning becomes an empty text, which matches no case and is only logged.
        switch (type.StartsWith(job.Kind, StringComparison.Ordinal) ? type[job.Kind.Length..] : "")
        {
            case "Started":
                job.Note(type);
                StartJob(job, report.Float("creationTime"));
                break;
            case "Completed":
                job.Note(type);
                EndJob(job);
                break;
            case "Failed":
                job.Note($"{job.Family}Failed");
                EndJob(job);
                ZuvanEventSystem.DispatchEvent(ClientEvents.ErrorMessage, report.String("ErrorMsg"));
                break;
            case "Interrupted":
                job.Note($"{job.Title} was interrupted");
                // Unlike EndJob, an interruption leaves the items in their slots, so the player
                // can order the work again.
                ClientAPI.GetPlayerObject()?.MobController?.PlayAnimation("", 0, "", 1, false, false);
                socketing = false;
                // Hidden by hand, since endTime may still lie ahead and OnUpdate would keep the
                // bar until then.
                job.Progress?.Owner.Active = false;
                break;
            case "Update":
                job.Note(type);
                ShowQuote(job, report);
                break;
        }

        ZuvanLogger.LogDebugMessage($"Got A {job.Family} Message!");
    }

    void StartJob(Job job, float seconds)
    {
        job.Note($"{job.Kind}Started creationTime:{seconds}");
        socketing = true;
        // Remembers what the job began with, for EndJob to compare. This and the socketing flag
        // come before the check of the duration, so a job without a positive duration still counts
        // as running, only without a bar.
        job.Items = [.. job.Slots.Select(slot => slot.Borrowed)];
        if (seconds <= 0)
            return;
        job.Progress?.Owner.Active = true;
        job.Progress?.Value = 0;
        (startTime, endTime) = (Clock.Now, Clock.Now + seconds);
    }

    /// <summary>
    /// Empties just the slots whose item was there at the start: if gem A was replaced by gem B
    /// during the job, B stays and the finished gear goes. Without a remembered list the comparison
    /// is null, which is not false, so every slot of the job is emptied.
    /// </summary>
    void EndJob(Job job)
    {
        // The player may have put in the next item meanwhile.
        foreach (UGUIGearSocketSlot slot in job.Slots.Where(slot => job.Items?.Contains(slot.Borrowed) != false))
            slot.Discarded();
        job.Items = null;
        socketing = false;
    }

    void ShowQuote(Job job, Props update)
    {
        // Answers the AwaitTerms of the setters, and so comes before the return below: a quote
        // that is no longer shown has still arrived.
        job.Order.TakeTerms();

        // What it is about may have been taken out again.
        if (Array.Exists(job.Slots, slot => slot.Borrowed is null))
            return;
        long cost = update.Long("creationCost");
        int currency = update.Int("creationCurrency");
        job.Note($"{job.Kind}Update creationCost:{cost} creationCurrency:{currency}");
        job.Price.ShowPrice(currency, cost);
        job.Order.GuardNews();
        if (!job.IsEnchanting)
            return;
        string keys = string.Concat(update.Select(entry => $" ; {entry.Key} => {entry.Value}"));
        job.Note($"EnchantingUpdate: keys: [ {keys}");
        enchantDectiption.Text = DescribeEnchantment(update);
    }

    void HideProgress()
    {
        progressSlider.Owner.Active = false;
        resetProgressSlider.Owner.Active = false;
        enchantProgressSlider.Owner.Active = false;
    }

    /// <param name="Kind">What the names of its messages begin with.</param>
    /// <param name="Request">What orders the work.</param>
    sealed record Job(
        string Kind, string Request, Slider? Progress, List<UGUICurrency> Price, AgreeButton Order, UGUIGearSocketSlot[] Slots)
    {
        // What the log calls it, and the work that it is counted under.
        public string Title { get; init; } = "Socketing";

        /// <summary>
        /// The reset counts as socketing here, so its failure is logged as "SocketingFailed"
        /// although its Title is "Socket Reset".
        /// </summary>
        public string Family => IsEnchanting ? "Enchanting" : "Socketing";

        public bool IsEnchanting { get; init; }

        /// <summary>What the smith is working on.</summary>
        public ZuvanInventoryItem?[]? Items { get; set; }

        public void Note(string line) => ZuvanLogger.LogDebugMessage(line);
    }
}
