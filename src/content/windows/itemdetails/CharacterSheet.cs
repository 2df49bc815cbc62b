/*
 * Builds the tabbed pages that CharacterWindow and InspectWindow put under their figure. Build
 * binds a UGUICharacterBasePanel, stores it in the window's basePanel, and stacks the pages under
 * the tab bar, writing labels and canvas groups into fields of both objects. The two tables supply
 * the Attack and Defence rows, while BasePage is laid out by hand. A row made by Stat enters its
 * key and label in characterStatsList; a row made by Line alone leaves its label in a field of the
 * sheet instead.
 */
using Dornwix;
using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

/// <summary>The three pages of figures in the character and inspect windows.</summary>
static class CharacterSheet
{
    /// <summary>
    /// Shared by the name row and the figure rows; the plus buttons are made 2 less, 20, to fit
    /// inside a row.
    /// </summary>
    const float RowHeight = 22;

    /// <summary>
    /// Order is layout: TwoColumns puts the first half on the left, so of these 14 rows "Weapon" to
    /// "Attack speed" stand left and the rest right. The second string goes into characterStatsList
    /// unchanged.
    /// </summary>
    static readonly (string Caption, string Stat)[] attack =
    [
        ("Weapon", "attack_value_min"), ("Magical weapon", "magical_attack_value_min"), ("Attack bonus", "attack_value"),
        ("Magical bonus", "magical_attack_value"), ("Average damage", "average_damage_percentage"),
        ("Spell damage", "spell_damage_percentage"), ("Attack speed", "attack_speed_percentage"),
        ("Spell speed", "spell_speed_percentage"), ("Critical hit", "critical_hit_percentage"),
        ("Piercing hit", "piercing_hit_percentage"), ("Poisoning", "poisoning_chance_percentage"),
        ("Against monsters", "anti_monsters_percentage"), ("Against humans", "anti_human_percentage"),
        ("Against undead", "anti_undead_percentage"),
    ];

    /// <summary>
    /// Split 7 and 7 like the attack table, which puts the weapon defences and resistances together
    /// on the right. The keys mix hyphens and underscores, so copy them exactly.
    /// </summary>
    static readonly (string Caption, string Stat)[] defence =
    [
        ("Armour", "defence"), ("Magical armour", "magical_defence"), ("Block", "block_physical_attack_percentage"),
        ("Reflect", "reflect_physical_attack_percentage"), ("Evade arrows", "evading_arrow_percentage"),
        ("HP regeneration", "health-shift"), ("SP regeneration", "mana-shift"), ("Sword defence", "sword_defence_percentage"),
        ("Dagger defence", "dagger_defence_percentage"), ("Fan defence", "fan_defence_percentage"),
        ("Staff defence", "staff_defence_percentage"), ("Arrow resistance", "arrow_resistance_percentage"),
        ("Magic resistance", "magic_resistance_percentage"), ("Poison resistance", "poison_resistance_percentage"),
    ];

    public static SceneObject Build(CharacterSheetWindow panel) => Bound<UGUICharacterBasePanel>(sheet =>
    {
        panel.basePanel = sheet;
        // Must be set before BasePage runs below, because that reads it to decide on the "EXP
        // needed" row.
        sheet.isPlayer = panel is UGUICharacterPanel;
        return Column(
            TabBar(
                TabButton("Base", panel.ShowBasePanel).Into("Selected", out panel.baseSelection),
                TabButton("Attack", panel.ShowAttackPanel).Into("Selected", out panel.attackSelection),
                TabButton("Defence", panel.ShowDefensePanel).Into("Selected", out panel.defenseSelection),
                Spacer(),
                Row(Caption("Points"), Label().Bold().Colored(Theme.Accent).Into(out sheet.characterPoints))
                    .Named("Unspent points").Into(out sheet.characterPointsPanel)),
            Stack(
                BasePage(sheet).Named("Base page").Grouped().Into(out panel.baseCanvasGroup),
                StatPage(sheet, attack).Named("Attack page").Hidden().Into(out panel.attackCanvasGroup),
                StatPage(sheet, defence).Named("Defence page").Hidden().Into(out panel.defenseCanvasGroup))).Named("Sheet");
    });

    /// <summary>
    /// The player gets 12 rows, 6 a side. Without "EXP needed" there are 11, so the left column
    /// takes 6, down to "Max HP", and the right takes 5.
    /// </summary>
    static SceneObject BasePage(UGUICharacterBasePanel sheet) => Column(
        Row(
            Heading().OneLine().Into(out sheet.characterName),
            Caption().OneLine().Named("Guild").Into(out sheet.characterGuildName)
                .Into(out sheet.characterGuildNamePanel))
            .Height(RowHeight),
        TwoColumns(
            [
                Line("Level", out sheet.characterLevel),
                .. Repeat(sheet.isPlayer ? 1 : 0, _ => Stat(sheet, "EXP needed", "experience-max")),
                Attribute(sheet, "Vitality", "vitality", sheet.IncreaseVIT),
                Attribute(sheet, "Intelligence", "intelligence", sheet.IncreaseINT),
                Attribute(sheet, "Strength", "strength", sheet.IncreaseSTR),
                Attribute(sheet, "Dexterity", "dexterity", sheet.IncreaseDEX),
                Stat(sheet, "Max HP", "health-max"),
                Stat(sheet, "Max SP", "mana-max"),
                Line("Physical attack", out sheet.attackValue),
                Line("Magical attack", out sheet.magicalAttackValue),
                Line("Physical defence", out sheet.attackDefence),
                Line("Magical defence", out sheet.magicalDefence),
            ])).Gap(0);

    static SceneObject StatPage(UGUICharacterBasePanel sheet, (string Caption, string Stat)[] rows) =>
        TwoColumns([.. rows.Select(row => Stat(sheet, row.Caption, row.Stat))]);

    /// <summary>
    /// Rounding up keeps the chunks to two: 11 rows give 6 and 5, where plain halving would give 5,
    /// 5 and a third column of 1. It needs at least one row, since Chunk throws on a size of 0.
    /// </summary>
    static SceneObject TwoColumns(SceneObject[] rows) =>
        EvenRow(rows.Chunk((rows.Length + 1) / 2).Select(half => Column(half).Gap(0))).Gap(3 * Theme.Gap);

    /// <summary>
    /// The name "Value" is relied on: Attribute looks the label up by it.
    /// </summary>
    static SceneObject Line(string caption, out Label value) =>
        ValueRow(caption, Label().Named("Value").OneLine().Into(out value)).Gap(Theme.TightGap).Height(RowHeight);

    static SceneObject Stat(UGUICharacterBasePanel sheet, string caption, string stat)
    {
        SceneObject row = Line(caption, out Label value);
        sheet.characterStatsList.Add(new(stat, value));
        return row;
    }

    /// <summary>
    /// A Stat row with a plus button, which is also entered in characterAddPointsList. IconButton
    /// treats the plus glyph as one to click repeatedly, so each click counts.
    /// </summary>
    static SceneObject Attribute(UGUICharacterBasePanel sheet, string caption, string stat, Action increase)
    {
        SceneObject button = IconButton(Glyphs.Plus, increase, RowHeight - 2).Named($"Add {stat}")
            .AddTo(sheet.characterAddPointsList);
        SceneObject row = Stat(sheet, caption, stat).With(button);
        // Moves the button to second place among the row's children.
        button.SiblingIndex = 1;
        row.Part("Value").MinWidth(28).RightAligned();
        return row;
    }
}
