namespace Zuvan;

/// <summary>What showing a window does besides making it visible.</summary>
[Flags]
public enum WindowTraits
{
    None = 0,

    /// <summary>It counts as open in the settings' window list.</summary>
    Listed = 1,

    ComesToFront = 2,

    /// <summary>The player stands still while it shows.</summary>
    LocksMovement = 4,

    /// <summary>The action bars are told when it shows and hides, so that they can make way.</summary>
    CoversActionBar = 8,

    /// <summary>It is of no use without the inventory, which opens with it.</summary>
    OpensBags = 16,

    Usual = Listed | ComesToFront,
}
