/*
 * Builds one cache record from each definition row, without keeping state or touching the cache.
 * ItemDefinitions passes its rows through these readers and saves the results; its tables of sets
 * and recipes are refilled from the cache once a kind is complete. Nested entries, such as set
 * levels and weapon actions, are read as rows of their own by the private helpers. Several records
 * use parallel lists, in which the entries at one position belong together, so their order must be
 * kept.
 */
namespace Zuvan;

/// <summary>Turns the rows of the definitions server's answers into the cache's records.</summary>
static class ItemDefinitionRows
{
    /// <summary>
    /// Effects are three parallel lists that share the count "enum". Requirements come in two
    /// forms, counted keys first and then text joined by semicolons, and all three lists append
    /// them in that same order, so position i means one requirement throughout. For example, two
    /// counted types followed by "a;;b" give five entries, the fourth of them empty; dropping it
    /// would shift the last type against its name and value.
    /// </summary>
    public static ItemPrefabData ReadItem(MessageRow row) => new()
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
        itemEffectTypes = [.. row.List<string>("enum", "eT")],
        itemEffectNames = [.. row.List<string>("enum", "eN")],
        itemEffectValues = [.. row.List<string>("enum", "eV")],
        itemReqTypes = [.. row.List<string>("rnum", "rT"), .. Pieces(row.String("reqType"))],
        itemReqNames = [.. row.List<string>("rnum", "rN"), .. Pieces(row.String("reqNames"))],
        itemReqValues = [.. row.List<string>("rnum", "rV"), .. Pieces(row.String("reqValues"))],
        date = row.Long("date"),
    };

    /// <summary>
    /// Levels keep the order of the message, each read by ReadSetLevel. An exception in one of them
    /// means that no record is returned, so the set is not saved.
    /// </summary>
    public static ItemSetPrefabData ReadItemSet(MessageRow row) => new()
    {
        Setid = row.Int("id"),
        Name = row.String("name"),
        itemList = row.Joined<int>("items"),
        levelList = [.. row.Rows("lnum", "l#*").Select(ReadSetLevel)],
        date = row.Long("date"),
    };

    /// <summary>
    /// Each list of created items goes with the counts list of the same number, and itemsReq with
    /// itemsReqCounts, position by position.
    /// </summary>
    public static CraftingRecipePrefabData ReadRecipe(MessageRow row)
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
            createsItems = row.Joined<int>("items1"),
            createsItems2 = row.Joined<int>("items2"),
            createsItems3 = row.Joined<int>("items3"),
            createsItems4 = row.Joined<int>("items4"),
            createsItemsCounts = row.Joined<int>("items1c"),
            createsItemsCounts2 = row.Joined<int>("items2c"),
            createsItemsCounts3 = row.Joined<int>("items3c"),
            createsItemsCounts4 = row.Joined<int>("items4c"),
            itemsReq = row.Joined<int>("itemsreq"),
            itemsReqCounts = row.Joined<int>("itemsreqc"),
            date = row.Long("date"),
        };
        // The currency key stands for the whole group: when it is present, the cost and the four
        // chances are read too. Without it these fields keep the defaults of the record.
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

    /// <summary>
    /// The maximum is read as a Long, so it can exceed the range of an int, unlike the group,
    /// position and conversion amount.
    /// </summary>
    public static CurrencyPrefabData ReadCurrency(MessageRow row) => new()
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

    /// <summary>
    /// Actions keep the order of the message. ItemDefinitions notes the profile's identifier before
    /// calling this, so an error inside an action is reported under its profile.
    /// </summary>
    public static WeaponProfileData ReadWeaponProfile(MessageRow row) => new()
    {
        id = row.Int("id"),
        name = row.String("name"),
        date = row.Long("date"),
        actions = [.. row.Rows("sNum", "s#*").Select(ReadWeaponAction)],
    };

    /// <summary>
    /// The short keys are easily mixed up: "d" is delete, "db" and "de" are the start and end of a
    /// drag, and "dr" is drop.
    /// </summary>
    public static ItemAudioProfileData ReadAudioProfile(MessageRow row) => new()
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

    /// <summary>Empty pieces stay, so that the parallel lists keep in step.</summary>
    static string[] Pieces(string joined) => joined.Length == 0 ? [] : joined.Split(';');

    static WeaponProfileActionData ReadWeaponAction(MessageRow row) => new()
    {
        abilityId = row.Int("ab"),
        action = row.String("ac"),
        slot = row.String("s"),
        coordEffect = row.String("c"),
        zoom = row.Bool("z"),
    };

    /// <summary>
    /// Sorts a level's stats into two places: base damage has fields of its own, and the rest go to
    /// three parallel lists.
    /// </summary>
    static ZuvanInventoryItemSetLevel ReadSetLevel(MessageRow row)
    {
        var level = new ZuvanInventoryItemSetLevel
        {
            NumerOfParts = row.Int("numParts"),
            itemEffects = [.. row.Rows("efnum", "ef#*").Select(effect => effect.Int("v"))],
            itemAbilities = [.. row.Rows("abnum", "ab#*").Select(ability => ability.Int("v"))],
        };
        // Entries named "dmg-max" are left out before their value is read, so they reach neither
        // the damage fields nor the lists.
        foreach (MessageRow stat in row.Rows("snum", "s#*").Where(stat => stat.String("n") != "dmg-max"))
        {
            // Percentages travel in thousandths.
            string name = stat.String("n");
            int value = stat.Int("v");
            // Integer division drops the fraction: 12500 gives 12, and 999 gives 0. The plain
            // value beside it is not scaled.
            int percentage = stat.Int("p") / 1000;
            if (name == "dmg-base")
            {
                // Assigned, not added up: if base damage occurs twice in a level, the later entry
                // wins. The continue below keeps it out of the stat lists.
                level.DamageValue = value;
                level.DamageValuePercentage = percentage;
                continue;
            }

            // The three additions belong together, as a stat is found by its position in all three
            // lists. A name that occurs twice gives two entries.
            level.itemStatName.Add(name);
            level.itemStatValues.Add(value);
            level.itemStatValuesPercentage.Add(percentage);
        }

        return level;
    }
}
