namespace Zuvan;

/// <summary>The catalogue of what can be minted, from the title data.</summary>
public sealed class MintableCollection
{
    /// <summary>The main network first, then the development network.</summary>
    public ChainId[] chain = [];

    public sealed class ChainId
    {
        /// <summary>The equipment slots on sale, in display order.</summary>
        public Slot[] slots = [];
    }

    public sealed class Slot
    {
        public string slot_name = "";
        public Race[] races = [];
    }

    /// <summary>One collection on the chain.</summary>
    public sealed class Race
    {
        public string race = "";
        public string identifier = "";

        /// <summary>In whole game tokens, for every entry that has no price of its own.</summary>
        public int price;

        /// <summary>The entries are sold by nonce, rather than minted in sequence.</summary>
        public bool is_sft;
        public int minted_nfts;
        public int max_nfts_mint;
        public Nft[] nfts = [];
    }

    public sealed class Nft
    {
        public string name = "";
        public int minted;
        public int nft_max;

        /// <summary>Open for minting whatever the counts say.</summary>
        public bool can_mint;
        public int price;
        public int nonce;
        public string image_url = "";
    }
}
