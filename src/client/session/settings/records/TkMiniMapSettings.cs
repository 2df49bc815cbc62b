/*
 * Plain data without logic: each kind of mark has three fields, a sprite that is null until one is
 * assigned, a size that starts at 30 and a colour that starts as white.
 */
namespace Zuvan;

/// <summary>The picture, size and colour of each kind of mark on the minimap.</summary>
public sealed class TkMiniMapSettings
{
    /// <summary>
    /// Only the starting value of the size fields, so changing it does not touch a size that has
    /// been set on an instance.
    /// </summary>
    const float StandardSize = 30;

    /// <summary>
    /// Null until assigned, here and for the other sprites, so code that draws a mark must allow
    /// for a missing picture.
    /// </summary>
    public Sprite? minimapIcon;
    public float minimapIconSize = StandardSize;
    public Color minimapIconColor = Color.White;

    public Sprite? minimapQuestConcludableIcon;
    public float minimapQuestConcludableIconSize = StandardSize;
    public Color minimapQuestConcludableIconColor = Color.White;

    public Sprite? minimapQuestProgressIcon;
    public float minimapQuestProgressIconSize = StandardSize;
    public Color minimapQuestProgressIconColor = Color.White;

    public Sprite? minimapQuestAvailableIcon;
    public float minimapQuestAvailableIconSize = StandardSize;
    public Color minimapQuestAvailableIconColor = Color.White;

    public Sprite? minimapShopIcon;
    public float minimapShopIconSize = StandardSize;
    public Color minimapShopIconColor = Color.White;

    public Sprite? minimapBankIcon;
    public float minimapBankIconSize = StandardSize;
    public Color minimapBankIconColor = Color.White;

    public Sprite? minimapBlacksmithIcon;
    public float minimapBlacksmithIconSize = StandardSize;
    public Color minimapBlacksmithIconColor = Color.White;

    public Sprite? minimapCraftingIcon;
    public float minimapCraftingIconSize = StandardSize;
    public Color minimapCraftingIconColor = Color.White;
}
