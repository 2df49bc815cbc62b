/*
 * Saves, lists and deletes accounts in a fixed number of slots. A slot is taken when a name is
 * stored under its key; the password lies apart in the secrets, and a separate count is kept
 * beside them. Each change first catches up with the stored preferences, then writes, flushes and
 * refreshes the rows.
 */
using Zuvan;

namespace Dornwix;

/// <summary>The accounts that are kept on this device: their names as preferences, their passwords as secrets.</summary>
public sealed class SaveAccountController : Component
{
    public const string CountKey = KeyPrefix + "Count";

    const string KeyPrefix = "Account_";
    const int ShortestEntry = 3;

    public LoginController loginController = null!;
    public CanvasGroup canvasGroup = null!;
    public RowPool<SavedAccountInfo> rows = null!;
    public SceneObject noAccountSaved = null!;
    public InputField loginUsernameField = null!, loginPasswordField = null!;
    public int accountsCountMax = 5;

    static int Count => Preferences.GetInt(CountKey, 0);

    /// <summary>
    /// With the default of 5 these are slots 0 to 4. A deleted account leaves a gap, and the others
    /// keep their slots.
    /// </summary>
    IEnumerable<int> Slots => Enumerable.Range(0, accountsCountMax);

    public static string UserKey(int slot) => $"{KeyPrefix}{slot}_User";

    public static string PasswordKey(int slot) => $"{KeyPrefix}{slot}_Password";

    public void Show()
    {
        Refresh();
        canvasGroup.SetVisible(true);
    }

    public void Hide() => canvasGroup.SetVisible(false);

    public void SaveAccount()
    {
        CatchUp();
        string name = loginUsernameField.Text, password = loginPasswordField.Text;
        if (name.Length < ShortestEntry || password.Length < ShortestEntry)
            Say("No Data");
        else if (Count >= accountsCountMax)
            Say("Limit reached");
        else if (Slots.Any(slot => NameIn(slot) == name))
            Say("Already saved");
        else
            Store(name, password);
    }

    public void Delete(int slot)
    {
        CatchUp();
        // Never drops below zero, even if the stored count is already gone.
        Preferences.SetInt(CountKey, Math.Max(Count - 1, 0));
        Preferences.Delete(UserKey(slot));
        // Covers a password still held as a preference, which PasswordIn would otherwise find
        // again.
        Preferences.Delete(PasswordKey(slot));
        Secrets.Delete(PasswordKey(slot));
        Preferences.Flush();
        Refresh();
        if (Count == 0)
            Hide();
    }

    public void Refresh()
    {
        CatchUp();
        // A count of zero shows no account, whatever names are stored.
        List<int> used = Count > 0 ? [.. Slots.Where(slot => NameIn(slot) is not null)] : [];
        noAccountSaved.Active = used.Count == 0;
        rows.Show(used, (row, slot) => row.SetAccount(slot, NameIn(slot)!, PasswordIn(slot) ?? ""));
    }

    protected override void OnCreate() => Refresh();

    // Another copy of the game may have saved or deleted an account.
    static void CatchUp() => Preferences.CatchUp(KeyPrefix);

    /// <summary>
    /// Null means the key is absent, which callers need in order to tell a free slot from a stored
    /// empty text.
    /// </summary>
    static string? Stored(string key) => Preferences.Has(key) ? Preferences.GetText(key) : null;

    static string? NameIn(int slot) => Stored(UserKey(slot));

    // Earlier versions kept the password as a plain preference.
    static string? PasswordIn(int slot) => Secrets.Get(PasswordKey(slot)) ?? Stored(PasswordKey(slot));

    void Say(string term) => loginController.ShowDialogWithButton(term.Translate());

    void Store(string name, string password)
    {
        // A password without a name is a leftover of lost preferences.
        if (Slots.Where(slot => NameIn(slot) is null).ToList() is [int free, ..])
        {
            // The name goes last because it marks the slot as taken. If the game stops in between,
            // only a password is left, and the next save in that slot overwrites it.
            Secrets.Set(PasswordKey(free), password);
            Preferences.SetText(UserKey(free), name);
            Preferences.SetInt(CountKey, Count + 1);
            Preferences.Flush();
            Say("Saved");
        }

        Refresh();
    }
}
