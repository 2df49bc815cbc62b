namespace Vorlesk.StandIn;

/// <summary>What a player may do on a plot, as the servers number it. Each level includes those below.</summary>
static class PlotPermission
{
    public const int Interact = 1, Add = 2, AddAndDelete = 3, AddUsers = 4, ManageUsers = 5, Owner = 6;
}
