namespace Zuvan;

/// <summary>Where a piece goes on a foundation.</summary>
public enum PieceJoint
{
    /// <summary>Wherever the grid puts it.</summary>
    None,

    /// <summary>Along one of the edges.</summary>
    Edge,

    /// <summary>Over the whole of it.</summary>
    Middle,

    /// <summary>Against one of the sides: it is a foundation itself.</summary>
    Side,
}
