namespace Zuvan;

/// <summary>The names of the sounds that an item makes.</summary>
[Shared]
public sealed class ItemAudioProfileData
{
    public int id;
    public string? name;
    public string? use;
    public string? drag_begin;
    public string? drag_end;
    public string? delete;
    public string? broke;
    public string? pick_up;
    public string? fall;
    public string? drop;
    public long date;
}
