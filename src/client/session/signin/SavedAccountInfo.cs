/*
 * Shows one account given by SetAccount and passes the player's choice on: LoginAccount fills the
 * login form and submits it, DeleteAccount has the slot emptied.
 */
namespace Dornwix;

/// <summary>The row of one saved account.</summary>
public sealed class SavedAccountInfo : Component
{
    const int NoSlot = -1;

    public SaveAccountController saveAccountController = null!;
    public LoginControllerNew loginControllerNew = null!;
    public Label usernameField = null!, passwordField = null!;

    string usernamePref = "", passwordPref = "";
    int id = NoSlot;

    public void SetAccount(int slot, string name, string password)
    {
        id = slot;
        usernamePref = name;
        passwordPref = password;
        usernameField.Text = name;
        // The label gets only asterisks, one per character; the password itself stays in the field
        // used by LoginAccount.
        passwordField.Text = new string('*', password.Length);
    }

    public void LoginAccount()
    {
        loginControllerNew.SetUsername(usernamePref);
        loginControllerNew.SetPassword(passwordPref);
        loginControllerNew.Login();
        saveAccountController.Hide();
    }

    public void DeleteAccount()
    {
        // Given up first, because this row may be reused for the next account.
        int slot = Interlocked.Exchange(ref id, NoSlot);
        // A second press finds -1 here and deletes nothing, until SetAccount gives the row a slot
        // again.
        if (slot != NoSlot)
            saveAccountController.Delete(slot);
    }
}
