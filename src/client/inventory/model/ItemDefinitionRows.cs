namespace Zuvan;

/// <summary>Turns the rows of the definitions server's answers into the cache's records.</summary>
static class ItemDefinitionRows
{
    public static ItemPrefabData ReadItem(DefinitionRow row) => new()
    {
        templateId = row.Int("id"),
        name = row.String("name"),
        tooltip = row.String("tooltip"),
        itemType = row.String("itemType"),
        subType = row.String("subType"),
        iconPath = row.String("icon"),
        slot = row.String("slot"),
        quality = row.Int("quality"),
        currencyType = row.Int("currType"),
        cost = row.Long("cost"),
        binding = row.Int("binding"),
        sellable = row.Bool("sellable"),
        damageValue = row.Int("dValue"),
        damageMaxValue = row.Int("dMValue"),
        setId = row.Int("setId"),
        enchantId = row.Int("enchId"),
        weaponSpeed = row.Int("wSpeed"),
        stackLimit = row.Int("sLimit"),
        auctionHouse = row.Bool("aH"),
        unique = row.Bool("unique"),
        sockettype = row.String("sockettype"),
        durability = row.Int("durability"),
        weight = row.Int("weight"),
        autoattack = row.Int("autoattack"),
        deathLoss = row.Int("deathLoss"),
        ammoType = row.Int("ammotype"),
        parry = row.Bool("parry"),
        repairable = row.Bool("repairable"),
        gear_score = row.Int("gear_score"),
        weaponProfile = row.Int("wp"),
        audioProfile = row.Int("apid"),
        groundPrefab = row.String("gp"),
        itemEffectTypes = [.. Column(row, "enum", "eT")],
        itemEffectNames = [.. Column(row, "enum", "eN")],
        itemEffectValues = [.. Column(row, "enum", "eV")],
        itemReqTypes = [.. Column(row, "rnum", "rT"), .. Pieces(row.String("reqType"))],
        itemReqNames = [.. Column(row, "rnum", "rN"), .. Pieces(row.String("reqNames"))],
        itemReqValues = [.. Column(row, "rnum", "rV"), .. Pieces(row.String("reqValues"))],
        date = row.Long("date"),
    };

    public static ItemSetPrefabData ReadItemSet(DefinitionRow row) => new()
    {
        Setid = row.Int("id"),
        Name = row.String("name"),
        itemList = row.List<int>("items"),
        levelList = [.. row.Rows("lnum", "l").Select(ReadSetLevel)],
        date = row.Long("date"),
    };

    public static CraftingRecipePrefabData ReadRecipe(DefinitionRow row)
    {
        var recipe = new CraftingRecipePrefabData
        {
            recipeID = row.Int("id"),
            recipeName = row.String("name"),
            iconPath = row.String("icon"),
            skillID = row.Int("skillid"),
            skillLevelReq = row.Int("skillreqlev"),
            stationReq = row.String("statreq"),
            creationTime = row.Int("ctime"),
            createsItems = row.List<int>("items1"),
            createsItems2 = row.List<int>("items2"),
            createsItems3 = row.List<int>("items3"),
            createsItems4 = row.List<int>("items4"),
            createsItemsCounts = row.List<int>("items1c"),
            createsItemsCounts2 = row.List<int>("items2c"),
            createsItemsCounts3 = row.List<int>("items3c"),
            createsItemsCounts4 = row.List<int>("items4c"),
            itemsReq = row.List<int>("itemsreq"),
            itemsReqCounts = row.List<int>("itemsreqc"),
            date = row.Long("date"),
        };
        if (row.Has("currency"))
        {
            recipe.currency = row.Int("currency");
            recipe.cost = row.Int("cost");
            recipe.createsItemsChance = float.Parse(row.String("items1chance"));
            recipe.createsItemsChance2 = float.Parse(row.String("items2chance"));
            recipe.createsItemsChance3 = float.Parse(row.String("items3chance"));
            recipe.createsItemsChance4 = float.Parse(row.String("items4chance"));
        }

        return recipe;
    }

    public static CurrencyPrefabData ReadCurrency(DefinitionRow row) => new()
    {
        id = row.Int("id"),
        name = row.String("name"),
        iconPath = row.String("icon"),
        description = row.String("desc"),
        max = row.Long("max"),
        group = row.Int("group"),
        position = row.Int("pos"),
        date = row.Long("date"),
        convertsTo = row.Int("convId"),
        conversionAmountReq = row.Int("convAmo"),
    };

    public static WeaponProfileData ReadWeaponProfile(DefinitionRow row) => new()
    {
        id = row.Int("id"),
        name = row.String("name"),
        date = row.Long("date"),
        actions = [.. row.Rows("sNum", "s").Select(ReadWeaponAction)],
    };

    public static ItemAudioProfileData ReadAudioProfile(DefinitionRow row) => new()
    {
        id = row.Int("id"),
        name = row.String("name"),
        use = row.String("u"),
        drag_begin = row.String("db"),
        drag_end = row.String("de"),
        delete = row.String("d"),
        broke = row.String("b"),
        pick_up = row.String("pu"),
        fall = row.String("f"),
        drop = row.String("dr"),
        date = row.Long("date"),
    };

    static IEnumerable<string> Column(DefinitionRow row, string countKey, string prefix) =>
        row.Indices(countKey).Select(i => row.String(prefix + i));

    /// <summary>Empty pieces stay, so that the parallel lists keep in step.</summary>
    static string[] Pieces(string joined) => joined.Length == 0 ? [] : joined.Split(';');

    static WeaponProfileActionData ReadWeaponAction(DefinitionRow row) => new()
    {
        abilityId = row.Int("ab"),
        action = row.String("ac"),
        slot = row.String("s"),
        coordEffect = row.String("c"),
        zoom = row.Bool("z"),
    };

    static ZuvanInventoryItemSetLevel ReadSetLevel(DefinitionRow row)
    {
        var level = new ZuvanInventoryItemSetLevel
        {
            NumerOfParts = row.Int("numParts"),
            itemEffects = [.. row.Rows("efnum", "ef").Select(effect => effect.Int("v"))],
            itemAbilities = [.. row.Rows("abnum", "ab").Select(ability => ability.Int("v"))],
        };
        foreach (DefinitionRow stat in row.Rows("snum", "s").Where(stat => stat.String("n") != "dmg-max"))
        {
            // Percentages travel in thousandths.
            (string name, int value, int percentage) = (stat.String("n"), stat.Int("v"), stat.Int("p") / 1000);
            if (name == "dmg-base")
            {
                (level.DamageValue, level.DamageValuePercentage) = (value, percentage);
                continue;
            }

            level.itemStatName.Add(name);
            level.itemStatValues.Add(value);
            level.itemStatValuesPercentage.Add(percentage);
        }

        return level;
    }
}
