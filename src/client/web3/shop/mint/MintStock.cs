using static Zuvan.MintableCollection;

namespace Zuvan;

/// <summary>One network's part of the mint catalogue: what the contract is asked about it, and how that is answered.</summary>
public sealed class MintStock(MintableCollection catalogue, bool onDevnet)
{
    /// <summary>None when the catalogue has no entry for the network, or one with gaps in its lists.</summary>
    public Slot[] Slots { get; } =
        catalogue.chain.ElementAtOrDefault(onDevnet ? 1 : 0)?.slots is { } slots && slots.All(IsWhole) ? slots : [];

    IEnumerable<Race> NftRaces => Slots.SelectMany(slot => slot.races).Where(race => !race.is_sft);

    IEnumerable<(Race Race, Nft Entry)> Sfts =>
        from slot in Slots from race in slot.races where race.is_sft from entry in race.nfts select (race, entry);

    /// <summary>The contract lists entries between commas, and their fields between blanks.</summary>
    public static IEnumerable<string[]> Entries(string reply) =>
        reply.TrimEnd(',').Split(',').Select(entry => entry.Trim().Split(' '));

    /// <summary>The entries that the race's minted total gets as far as, each with what is left of that total by then.</summary>
    public static IEnumerable<(Nft Entry, int Left)> Reached(Race race)
    {
        int left = race.minted_nfts;
        foreach (Nft entry in race.nfts.TakeWhile(_ => left >= 1))
        {
            yield return (entry, left);
            left -= entry.nft_max;
        }
    }

    public string[] BuildCollectionList() => [.. NftRaces.Select(race => MultiversxAPI.StringToHex(race.identifier))];

    public string[] BuildSftList() =>
    [
        .. Sfts.SelectMany(sft => new[]
        {
            MultiversxAPI.StringToHex(sft.Race.identifier), MultiversxAPI.DecimalToHexadecimal($"{Math.Max(sft.Entry.nonce, 0)}"),
        }),
    ];

    /// <summary>False when a count is no number, here and below.</summary>
    public bool SetCollectionData(string reply) => Distribute(reply, NftRaces, (race, minted, most) =>
    {
        race.minted_nfts = minted;
        race.max_nfts_mint = most;
    });

    public bool SetSftData(string reply) => Distribute(reply, Sfts, (sft, minted, most) =>
    {
        sft.Entry.minted = minted;
        sft.Entry.nft_max = most;
    });

    static bool IsWhole(Slot? slot) => slot is not null && slot.races.All(race => race?.nfts.All(nft => nft is not null) == true);

    /// <summary>By position. An entry that is no pair is passed over, and its target with it.</summary>
    static bool Distribute<T>(string reply, IEnumerable<T> targets, Action<T, int, int> set)
    {
        foreach ((string[] fields, T target) in Entries(reply).Zip(targets))
        {
            if (fields.Length != 2)
                continue;
            if (!int.TryParse(fields[0], out int minted) || !int.TryParse(fields[1], out int most))
                return false;
            set(target, minted, most);
        }

        return true;
    }
}
