/*
 * Checks the cache of definitions and their pictures in ZuvanPrefabManager. The tests save records
 * straight into it and read them back by id, name or icon path. Pictures are normally kept by path
 * and shared by the records that name it, so a change to one record can be seen through another.
 */
namespace Zuvan.Tests;

public sealed class RecordStoreTests : GameTest
{
    /// <summary>
    /// The uneven size of 3 by 2 lets a test recognise the picture once it has been decoded.
    /// </summary>
    static readonly string picture = Convert.ToBase64String(new Texture(3, 2).EncodePng());

    // Never started: the store needs neither a client nor files.
    readonly ZuvanPrefabManager cache;

    public RecordStoreTests() => cache = new SceneObject("Cache").Add<ZuvanPrefabManager>();

    [Fact]
    public void ReplacingOrDeletingARecordForgetsItsPictureForAllWhoShareIt()
    {
        cache.SaveItem(new() { templateId = 1, iconPath = "shared" });
        cache.SaveEffects(new() { id = 5, iconPath = "shared" });
        // The picture is saved for the item only. The effect finds it because both records name
        // the same path.
        cache.SaveItemsIcon(1, null, picture, "shared");
        Assert.Equal(new(3, 2), cache.GetEffectIconByID(5)!.Size);

        // The item's new path makes the cache drop the picture under the old one, so the effect
        // loses it too.
        cache.SaveItem(new() { templateId = 1, iconPath = "other" });
        Assert.Null(cache.GetEffectIconByID(5));

        cache.SaveEffectsIcon(5, null, picture, "shared");
        cache.DeleteEffect(5);
        Assert.Empty(cache.GetIconsPrefabData());
        Assert.Null(cache.GetEffectPrefab(5));
    }

    [Theory]
    [InlineData("Assets/Resources/Icons/sword.png", true)]
    [InlineData("Icons/sword.png", true)]
    [InlineData("Other/Icons/sword.png", false)]
    [InlineData(null, false)]
    public void AShippedSpriteIsFoundByItsPath(string? path, bool found)
    {
        Resources.Add("Icons/sword", () => Sprite.FromSvg(1, 1, ""));

        Assert.Equal(found, cache.GetIcon(path) is not null);
    }

    [Theory]
    [InlineData("not base 64!")]
    [InlineData("AAAA")]
    public void DataThatIsNoImageGivesNoPicture(string data)
    {
        cache.SaveIcon(null, data, "path");

        Assert.Null(cache.GetIcon("path"));
        Assert.Null(cache.GetIcon2d("path"));
    }

    [Fact]
    public void TheOldWayKeepsImagesInsideTheirDefinitions()
    {
        cache.useOldStoreIconsInDefinitions = true;
        cache.SaveSkill(new() { id = 3, iconPath = "path" });
        // A skill without its image does not count as loaded, even though its definition is there.
        Assert.Equal(0, cache.GetCountLoadedSkillIcons());

        cache.SaveSkillIcon(3, null, picture, "path");

        Assert.NotNull(cache.GetSkillIconByID(3));
        Assert.Equal(1, cache.GetCountLoadedSkillIcons());
        // The image lies in the skill's own definition, so the store by path stays empty.
        Assert.Empty(cache.GetIconsPrefabData());
    }

    [Fact]
    public void ASetMarksTheItemsThatAreCachedWhenItArrives()
    {
        ItemPrefabData early = new() { templateId = 1 }, late = new() { templateId = 2 };
        cache.SaveItem(early);
        cache.SaveItemSet(new() { Setid = 7, itemList = [1, 2] });
        cache.SaveItem(late);
        // The set marks item 1, which was cached before it. Item 2 arrives later and keeps 0,
        // although the set lists it.
        Assert.Equal((7, 0), (early.setId, late.setId));

        cache.DeleteItemSet(7);
        Assert.Equal(0, early.setId);
    }

    [Fact]
    public void ANewItemIsUnwornAndARefilledOneKeepsItsWearAndItsPlace()
    {
        cache.SaveItem(new() { templateId = 1, name = "Bow", durability = 50, slot = "Two Hand" });
        var worn = new ZuvanInventoryItem { templateId = 1, durability = 10, slot = "Main Hand" };

        Assert.Equal((50, 50, "Two Hand"), Wear(cache.LoadItem(1)));
        // Loading by name makes a new item, so the durability of 10 passed in is replaced by the
        // full 50. Only the overload that takes just an item keeps its wear and slot.
        Assert.Equal((50, 50, "Two Hand"), Wear(cache.LoadItem("Bow", new() { durability = 10 })));
        Assert.Equal((10, 50, "Main Hand"), Wear(cache.LoadItem(worn)));

        static (int?, int?, string?) Wear(ZuvanInventoryItem? item) => (item?.durability, item?.maxDurability, item?.slot);
    }

    [Fact]
    public void OnlyAPositiveUnknownIdentifierIsAnError()
    {
        // Zero, negative ids and unknown names return null without a log entry, while a positive
        // id that is missing is logged.
        Assert.Null(cache.LoadItem(0));
        Assert.Null(cache.LoadAbility(-1));
        Assert.Null(cache.LoadItem("Nothing"));
        Assert.Empty(Logged.Errors);

        Assert.Null(cache.LoadCurrency(5));
        Logged.ExpectError("Storage doesn't contain Currency definition id=5");
    }

    [Fact]
    public void AnItemsTooltipListsItsStatsAboveThePoint()
    {
        var item = new ZuvanInventoryItem { name = "Sword", itemType = "Weapon" };
        item.AddItemEffect("Stat", "strength", "3");
        item.AddItemEffect("UseAbility", "", "4");
        item.AddItemEffect("Stat", "speed", "-1");

        item.DrawTooltip(10, 200);

        // The first entry is the box, which has no text. Effects other than Stat are left out, and
        // positive values get a plus sign.
        Assert.Equal([null, "Sword", "Weapon", "+3 strength", "-1 speed"], Overlay.Items.Select(drawn => drawn.Text));
        // Four lines of 20 and a margin of 5 above and below make a height of 90, so the box
        // starts at 110 and ends at the given 200. The last line starts at 110 + 5 + 3 * 20 = 175.
        Assert.Equal((new Rect(10, 110, 150, 90), new Rect(15, 175, 140, 20)), (Overlay.Items[0].Area, Overlay.Items[^1].Area));
    }
}
