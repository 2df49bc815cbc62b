namespace Vorlesk.Journeys;

/// <summary>The session and the NFTs are the account's, and stay.</summary>
public sealed class WalletTwoCharactersJourney : TwoCharactersJourney
{
    protected override void PlayFirst()
    {
        UGUIWalletConnect.Required.Show();
        Hero.Set("borrowHash", new string('a', 64));
        Leaves(() => UGUIWalletConnect.Required.showing);
        Leaves(() => TransactionProcess.Required.showing);
        Leaves(() => TransactionProcess.Required.sliderParent.Owner.Active);
    }
}
