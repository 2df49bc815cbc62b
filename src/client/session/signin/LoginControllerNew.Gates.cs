/*
 * Takes a signed-in player from the title data to the account server, through each check that can
 * halt them on the way. ClientGetTitleData starts the chain: OnTitleData judges the version, the
 * web3 data and the news, LoginOrRegister fetches the user data, and OnUserData lets Admits judge
 * ban and consents. A player with no test server address goes straight to GoToAccountServer; one
 * who has an address gets the test panel, and ContinueLogin goes on from there. UpdateTermsPolicy
 * goes back to LoginOrRegister, so newly stored consents pass through the same checks.
 */
using Zuvan;

namespace Dornwix;

// What can stop a signed-in player: the version, an announcement, a ban, the legal documents and the tester's choices.
public sealed partial class LoginControllerNew
{
    const string TestNetworkKey = "is_testnet";
    /// <summary>
    /// Names both the entry of the user data that offers an address and the preference that holds
    /// the address in use.
    /// </summary>
    const string TestServerKey = "ip_test_server";

    string google_play_url = "";
    /// <summary>
    /// Filled from the user data once the player is admitted. While it is empty, the test panel is
    /// skipped.
    /// </summary>
    string ip_test_server = "";
    string main_terms_conditions_version = "", main_privacy_policy_version = "", main_eula_version = "";

    /// <summary>Each is known by the same key in the title data and in the user data.</summary>
    (string Key, string Version, Toggle Consent)[] LegalDocuments =>
    [
        ("terms_conditions_version", main_terms_conditions_version, termsAndConditionsToggle),
        ("privacy_policy_version", main_privacy_policy_version, privacyPolicyToggle),
        ("eula_version", main_eula_version, eulaToggle),
    ];

    public void ClientGetTitleData() => GameServices.GetTitleData(OnTitleData, StartOver);

    /// <summary>
    /// On success the user data are fetched again, and Admits compares the versions just stored
    /// with those of the title data.
    /// </summary>
    public void UpdateTermsPolicy()
    {
        Say("Login ...");
        GameServices.UpdateUserData(
            LegalDocuments.ToDictionary(document => document.Key, document => document.Version), LoginOrRegister, OnConsentFailed);
    }

    /// <summary>The client reads its server's address only when it starts, so a change of server quits the game.</summary>
    public void ContinueLogin()
    {
        Say("Login ...");
        UGUIWeb3Operations.NFT_ON_DEVNET = is_testnet.Value;
        Preferences.SetInt(TestNetworkKey, is_testnet.Value ? 1 : 0);

        // Null stands for the ordinary server: the toggle is off, or there is no address to go to.
        string? wanted = is_test_server.Value && ip_test_server != "" ? ip_test_server : null;
        // Has to be read before the preference is rewritten below, or the comparison would find no
        // change.
        string? inUse = Preferences.Has(TestServerKey) ? Preferences.GetText(TestServerKey) : null;
        if (wanted is null)
            Preferences.Delete(TestServerKey);
        else
            Preferences.SetText(TestServerKey, wanted);
        Preferences.Flush();
        // Two nulls are equal too, so staying on the ordinary server goes on at once. With an
        // address stored and the toggle now off, wanted is null, the two differ and the game
        // quits.
        if (wanted == inUse)
            GoToAccountServer();
        else
            ClientAPI.Quit();
    }

    static bool TryReadWeb3Data(Dictionary<string, string?> data)
    {
        // A missing chain or "testnet" leaves the flag as it was; another value turns it off.
        if (data.GetValueOrDefault("chain") is not (null or "testnet"))
            UGUIWeb3Operations.NFT_ON_DEVNET = false;

        // Read twice, because the shop changes its copy.
        string? catalogue = data.GetValueOrDefault("mintable_collection");
        if (!JsonText.TryRead(catalogue, out MintableCollection? forShop)
            || !JsonText.TryRead(catalogue, out MintableCollection? forWeb3)
            || !JsonText.TryRead(data.GetValueOrDefault("nft_collections"), out NftCollections? collections)
            || !JsonText.TryRead(data.GetValueOrDefault("transactions_cost"), out TransactionsCost? costs))
        {
            return false;
        }

        // Reached only when all four texts could be read, so the shop and the web3 side never get
        // a partly new set.
        ItemShopManager.collections = forShop;
        Web3Manager.collections = forWeb3;
        Web3Manager.collections_list = collections;
        Web3Manager.transactionsCost = costs;
        return true;
    }

    void OnTitleData(TitleDataResult title)
    {
        Dictionary<string, string?> data = title.Data ?? [];
        // A key that is missing from the answer keeps the value already held, here and in the
        // three lines below.
        google_play_url = data.GetValueOrDefault("GooglePlay") ?? google_play_url;
        main_terms_conditions_version = data.GetValueOrDefault("terms_conditions_version") ?? main_terms_conditions_version;
        main_privacy_policy_version = data.GetValueOrDefault("privacy_policy_version") ?? main_privacy_policy_version;
        main_eula_version = data.GetValueOrDefault("eula_version") ?? main_eula_version;
        // The result is only acted on after the version check, so an outdated client is told to
        // update and not that the data are unreadable.
        bool isReadable = TryReadWeb3Data(data);

        bool isTester = skipVersionCheck.Contains(loginUsernameField.Text);
        string version = data.GetValueOrDefault("Version") ?? "";
        // A missing version stops testers too, because that test comes first. With labels "1" and
        // "2" in this build, a title version of "3" stops everyone but testers.
        if (version == "" || (version != oldGameVersion && version != gameVersion && !isTester))
            StopAt(newVersionPanel);
        else if (!isReadable)
            GiveUp(
                GameServices.UnreadableAnswer,
                "The title data lack a readable mintable_collection, nft_collections or transactions_cost.");
        else if (!isTester && data.GetValueOrDefault("News") is { } news)
            loginController.ShowDialogWithButton(news);
        else
            LoginOrRegister();
    }

    /// <summary>
    /// A failure here leaves the player at a dialog, whereas failing to get the title data reloads
    /// the login scene.
    /// </summary>
    void LoginOrRegister() => GameServices.GetUserData(OnUserData, error =>
    {
        LogFailure(error);
        loginController.ShowDialogWithButton(error.Report);
    });

    void OnUserData(UserDataResult user)
    {
        if (user.Data is not null && !Admits(user))
            return;
        if (ip_test_server == "")
        {
            GoToAccountServer();
            return;
        }

        is_testnet.SetSilently(Preferences.GetInt(TestNetworkKey, 0) != 0);
        // Ticked by the mere presence of the preference, whichever address it holds.
        is_test_server.Value = Preferences.Has(TestServerKey);
        StopAt(test_panel);
    }

    /// <summary>Takes in the player's data. False when a ban or a missing consent stops the sign-in.</summary>
    bool Admits(UserDataResult user)
    {
        // The newer key wins over the older one, and if both are missing the present name stays.
        username = user["username2"] ?? user["username"] ?? username;
        user_id = user["user_id3"] ?? user_id;
        Inventory.Instance?.referralCode = user["referral_code"] ?? "";
        if (user["BAN"] is { } reason)
        {
            loginController.ShowDialogWithButton($"{"Account Banned:".Translate()}\n\n<#F8F200>{reason.Translate()}");
            return false;
        }

        EnableToggles(user);
        // A document never accepted gives null, which differs even from an empty version, so it
        // leads to the panel.
        if (!LegalDocuments.All(document => user[document.Key] == document.Version))
        {
            StopAt(termsAndConditionsPanel);
            return false;
        }

        if (user[CharacterList.Key] is { } names)
            CharacterManager.cloudCharacterList = CharacterList.Parse(names);
        ip_test_server = user[TestServerKey] ?? ip_test_server;
        return true;
    }

    void EnableToggles(UserDataResult user)
    {
        foreach ((string key, string version, Toggle consent) in LegalDocuments)
        {
            // No record leaves the toggle alone. An accepted "2" against a current "3" unticks it,
            // so the player sees which document has changed.
            if (user[key] is { } accepted)
                consent.Value = accepted == version;
        }
    }

    void StopAt(SceneObject panel)
    {
        // The "Login ..." dialog is still open at this point and would stay up along with the
        // panel.
        loginController.HideDialog();
        panel.Active = true;
    }

    void OnConsentFailed(ServiceError error)
    {
        Say("Got error on UpdateTermsPolicy");
        Log.Info("Got error UpdateTermsPolicy");
        Log.Info(error.Report);
    }
}
