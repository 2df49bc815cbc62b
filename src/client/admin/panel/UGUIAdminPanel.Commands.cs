/*
 * Builds text commands from the input fields and the ids picked in the chooser, and sends them
 * through NetworkAPI. Number fields pass through CommandWithNumbers or Grant, which send nothing
 * if an entry cannot be read. Commands sent with SendCommandOnce are paired with EndWait under the
 * same command word, which ListenForGrants calls when the matching update reaches the client. The
 * list of locations belongs to the active scene and is renewed by the panel's update when that
 * changes.
 */
namespace Zuvan;

// The teleport, gain and weather tabs. Names go out as typed, and an identifier is -1 until one is chosen.
public sealed partial class UGUIAdminPanel
{
    public InputField teleportToPlayerField = null!, summonPlayerField = null!, changeInstanceField = null!;
    public InputField gotoXField = null!, gotoYField = null!, gotoZField = null!;
    public Dropdown instanceLocs = null!;
    public InputField expField = null!, TMPLevelField = null!;
    public InputField itemCountField = null!, currencyCountField = null!, skillCountField = null!;
    public InputField TMPYearField = null!, TMPMonthField = null!, TMPDayField = null!;
    public InputField TMPHourField = null!, TMPMinuteField = null!;

    public void TeleportToPlayer() => NetworkAPI.SendCommand($"/gotoplayer {teleportToPlayerField.Text}");

    public void SummonPlayer() => NetworkAPI.SendCommand($"/summon {summonPlayerField.Text}");

    public void ChangeInstance() => NetworkAPI.SendCommandOnce($"/ci {changeInstanceField.Text}", costs: false);

    public void GoToInstanceLoc() => NetworkAPI.SendCommandOnce($"/ci {instanceLocs.Text}", costs: false);

    public void GotoPosition()
    {
        // The numbers are only checked here; the command carries the text as it was typed.
        if (Array.TrueForAll([gotoXField, gotoYField, gotoZField], field => TypedNumber.TryRead(field, out float _)))
            NetworkAPI.SendCommand($"/gotopos {gotoXField.Text} {gotoYField.Text} {gotoZField.Text}");
    }

    public void UpdateLocList()
    {
        // Noted before the lookup, even if that fails. Otherwise OnUpdate would call this again,
        // and log the warning, in every frame.
        actLoc = Scenes.ActiveName;
        if (ZuvanSettings.Instance?.GetAdminLocations() is { } set)
            instanceLocs.Options = set.Loc.ConvertAll(location => location.Name);
        else
            ZuvanLogger.LogWarning($"No Admin Settings for instace {actLoc}");
    }

    public void GetExperience() => CommandWithNumbers("/getExp", expField);

    public void SetLevel() => CommandWithNumbers("/setLevel", TMPLevelField);

    public void GenerateItem() => Grant("/gi", itemID, itemCountField);

    public void GetCurrency() => Grant("/getCurrency", currencyID, currencyCountField);

    public void GainSkill() => Grant("/getSkillCurrent", skillID, skillCountField);

    public void SetWeatherProfile() => NetworkAPI.SendCommand($"/setWeatherProfile {profileId}");

    public void SetWorldTime() =>
        CommandWithNumbers("/setWorldTime", TMPYearField, TMPMonthField, TMPDayField, TMPHourField, TMPMinuteField);

    /// <summary>
    /// Copies the current world time into the five fields that SetWorldTime sends, so that one part
    /// can be changed and the rest kept. Without a weather manager the fields stay as they are.
    /// </summary>
    public void GetWorldTime()
    {
        if (ZuvanWeatherManager.Instance is not { } calendar)
            return;
        TMPYearField.Text = $"{calendar.Year}";
        TMPMonthField.Text = $"{calendar.Month}";
        TMPDayField.Text = $"{calendar.Day}";
        TMPHourField.Text = $"{calendar.Hour}";
        TMPMinuteField.Text = $"{calendar.Minute}";
    }

    /// <summary>A grant can be had again once it has come.</summary>
    void ListenForGrants()
    {
        // The words must equal those that the commands are sent with; if one is renamed there, its
        // wait no longer ends here.
        this.Listen(ClientEvents.InventoryUpdate, () => NetworkAPI.EndWait("/gi"));
        this.Listen(ClientEvents.CurrencyUpdate, () => NetworkAPI.EndWait("/getCurrency"));
        this.Listen(ClientEvents.SkillIconUpdate, () => NetworkAPI.EndWait("/getSkillCurrent"));
        this.FollowPlayer("experience", _ => NetworkAPI.EndWait("/getExp"));
    }

    /// <summary>
    /// Appends the numbers in the order of the fields: 3, 4, 5, 6 and 7 give "/setWorldTime 3 4 5 6
    /// 7". One unreadable field stops the whole command, since a missing number would shift those
    /// after it.
    /// </summary>
    static void CommandWithNumbers(string text, params ReadOnlySpan<InputField> fields)
    {
        foreach (InputField field in fields)
        {
            if (!TypedNumber.TryRead(field, out int number))
                return;
            text += $" {number}";
        }
        NetworkAPI.SendCommandOnce(text, costs: false);
    }

    static void Grant(string word, int id, InputField countField)
    {
        // An empty count and 0 both become 1, so id 12 gives "/gi 12 1". Other numbers go out
        // unchanged, negative ones included.
        if (TypedNumber.TryRead(countField, whenEmpty: 1, out int count))
            NetworkAPI.SendCommandOnce($"{word} {id} {(count == 0 ? 1 : count)}", costs: false);
    }
}
