/*
 * Gives one sample, a wallet connection answer that carries an error.
 */
namespace Vorlesk.Journeys;

public sealed class HostileWalletJourney : HostileMessagesJourney
{
    [Sample("web3manager.CONNECT_WALLET")]
    static Props Refusal() => new() { ["error"] = "This wallet belongs to another account." };
}
