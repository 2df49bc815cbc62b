/*
 * Holds an account's keys, endows it on a ledger and signs for it. The address is derived from the
 * seed, and a guardian seed makes the account a guarded one, whose transactions carry a second
 * signature.
 */
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;

namespace Vorlesk.StandIn;

/// <summary>An account of the make-believe wallet. Its keys are random, and worth nothing outside the stand-in.</summary>
public sealed record WalletAccount(string Name, byte[] Seed, byte[]? GuardianSeed)
{
    public const int StartingTokens = 10_000;

    [JsonIgnore]
    public string Address => field ??= ChainSigning.AddressOf(Seed);

    /// <summary>Gives it its guardian, tokens, and NFTs of every category.</summary>
    internal void Endow(Ledger ledger)
    {
        // Null leaves the account unguarded on the ledger, in step with SignTransaction, which
        // adds a guardian only when there is a seed.
        ledger[Address].Guardian = GuardianSeed is null ? null : ChainSigning.AddressOf(GuardianSeed);
        ledger[Address].Tokens = GameToken.FromWhole(StartingTokens);
        foreach (NftKind category in Enum.GetValues<NftKind>())
        {
            string collection = NftRows.CollectionOf(category);
            int template = NftRows.TemplateOf(category);
            // Boosters are given as three of one nonce; the other categories are minted singly.
            if (category == NftKind.Booster)
                ledger.Give(new(collection, Nonce: 1, category) { Owner = Address, Template = template, Count = 3 });
            else
                ledger.Mint(Address, collection, category, template);
        }
    }

    internal JsonObject SignMessage(string message) =>
        new() { ["signature"] = ChainSigning.Sign(Seed, ChainSigning.OfMessage(message)) };

    /// <summary>A guarded account adds its guardian itself, and says so in the answer.</summary>
    internal JsonObject SignTransaction(JsonNode transaction)
    {
        JsonObject answer = [];
        if (GuardianSeed is not null)
        {
            // These fields are set in the caller's transaction before anything is signed, because
            // both signatures must cover them.
            transaction["guardian"] = ChainSigning.AddressOf(GuardianSeed);
            transaction["version"] = 2L;
            // Adds the flag and keeps those already set.
            transaction["options"] = (transaction.Number("options") ?? 0) | ChainSigning.GuardedOption;
            foreach (string changed in new[] { "guardian", "version", "options" })
                answer[changed] = transaction[changed]!.DeepClone();
            // A JSON node can have only one parent, hence the clones above. The signatures go into
            // the answer alone, so the owner signs the same transaction as the guardian.
            answer["guardianSignature"] = ChainSigning.Sign(GuardianSeed, ChainSigning.OfTransaction(transaction));
        }

        answer["signature"] = ChainSigning.Sign(Seed, ChainSigning.OfTransaction(transaction));
        return answer;
    }
}
