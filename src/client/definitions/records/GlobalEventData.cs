/*
 * Adds just an id and a date to the inherited picture fields.
 */
namespace Zuvan;

public sealed class GlobalEventData : IconRecord
{
    public int id = -1;
    public long date;
}
