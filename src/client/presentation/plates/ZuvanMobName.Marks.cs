/*
 * Once a second, reads the node's properties and gives the object a role mark over its name or a
 * dot on the minimap. UpdateMarks comes before Refresh because it may change isMob and isNode,
 * which decide whether the plate's text is translated. An object without a node gets a plain dot
 * if its parent is a resource node, and otherwise nothing.
 */
namespace Zuvan;

// The role mark and the dot on the minimap.
public sealed partial class ZuvanMobName
{
    const float IconInterval = 1;
    const int AlwaysHostileMobType = 2;

    IEnumerator<Wait> UpdateIcon() => Routine.Every(IconInterval, () =>
    {
        if (!ClientAPI.IsOutsideWorld(Scenes.ActiveName))
            UpdateMarks();
        Refresh();
    });

    void UpdateMarks()
    {
        if (node is not null)
        {
            mobQuest.OrNone?.Text = MarkByRole(node);
            if (Is("deadstate"))
                MarkAsDead();
        }
        else if (Owner.Parent?.Get<ResourceNode>() is not null)
        {
            isMob = false;
            isNode = true;
            mobQuest.OrNone?.Text = "";
            ShowDot();
        }
    }

    /// <summary>Gives the role mark's text, after placing the dot of an object that has one instead.</summary>
    string MarkByRole(ZuvanNode own)
    {
        // Staff above the combatant level are spared the red dot, unless their mobType is the
        // always hostile one.
        if ((IsCombatant && (Reaction < 0 || IsFairGame)) || own.GetProperty("mobType", 0) == AlwaysHostileMobType)
        {
            ShowDot(Color.Red);
            return "";
        }

        if (ZuvanSettings.Instance is { } settings && RoleText(settings) is { } role)
            return role;
        isMob = !Is("isPlayer");
        isNode = false;
        if (!isMob && !IsOwn)
            ShowDot();
        return "";
    }

    /// <summary>
    /// The first match wins, so a trader with a quest on offer shows the quest mark. Null means no
    /// role, and MarkByRole goes on to the plain dot.
    /// </summary>
    string? RoleText(ZuvanSettings settings) =>
        Is("questconcludable") ? settings.questConcludableText
        : Is("questinprogress") ? settings.questProgressText
        : Is("questavailable") ? settings.questNewText
        : Is("itemstosell") ? settings.shopText
        : Is("bankteller") ? settings.bankText
        : Is("blacksmith") ? settings.blacksmithText
        : Is("medic") || Is("miner") || Is("easter bunny") || Is("jack pumpkin") ? settings.craftingText
        : null;

    void ShowDot(Color? color = null)
    {
        if (ZuvanSettings.Instance?.minimapSettings is { } style)
            Owner.GetOrAdd<MiniMapItem>().SetLook(style.minimapIcon, style.minimapIconSize, color ?? style.minimapIconColor);
    }

    void MarkAsDead()
    {
        // Keeps UpdateTimer from showing the texts again. This method has to run after MarkByRole,
        // whose ShowDot sets the dot's size anew.
        death = true;
        ShowTexts(false);
        if (Get<MiniMapItem>() is { } dot)
        {
            dot.Size = 0;
            dot.Color = Color.Red;
        }
    }
}
