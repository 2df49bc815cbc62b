/*
 * Describes one effect as plain data, shown by default and with a stack limit of one.
 */
namespace Zuvan;

public sealed class EffectsPrefabData : IconRecord
{
    public int id;
    public string? name;
    public string? tooltip;
    public long date;
    public bool show = true;
    public bool isBuff;
    public int stackLimit = 1;
    public bool stackTime;
    public bool allowMultiple;
}
