namespace Zuvan.Engine;

/// <summary>Children in cells of one size, in reading order.</summary>
public sealed class GridLayout : Layout
{
    /// <summary>With none, cells are as high as the tallest child, and as wide as the widest or as fills the columns.</summary>
    public Vector2? CellSize { get; set => SetShape(ref field, value); }

    public Vector2 Gap { get; set => SetShape(ref field, value); }

    /// <summary>At 0, as many as fit.</summary>
    public int Columns { get; set => SetShape(ref field, value); }

    /// <summary>Where the columns gather when there is spare width.</summary>
    public Align Justify { get; set => SetShape(ref field, value); }

    /// <summary>A child that is alone is as wide as all the columns.</summary>
    public bool StretchesLoneCell { get; set => SetShape(ref field, value); }

    public override float PreferredWidth()
    {
        List<UiRect> members = Members();
        return Extent(Columns > 0 ? Columns : members.Count, NaturalCellWidth(members), Gap.X) + Padding.Size.X;
    }

    public override float PreferredHeight(float atWidth)
    {
        List<UiRect> members = Members();
        var (columns, cell) = Plan(members, atWidth - Padding.Size.X);
        return Extent((members.Count + columns - 1) / columns, cell.Y, Gap.Y) + Padding.Size.Y;
    }

    protected internal override void Arrange()
    {
        List<UiRect> members = Members();
        var (columns, cell) = Plan(members, Room.X);
        var origin = new Vector2(Lead(Justify, MathF.Max(Room.X - Extent(columns, cell.X, Gap.X), 0)), 0);
        for (int i = 0; i < members.Count; i++)
        {
            Vector2 size = CellSize ?? new(members[i].FixedWidth ?? cell.X, members[i].FixedHeight ?? cell.Y);
            if (StretchesLoneCell && members.Count == 1)
                size.X = Extent(columns, cell.X, Gap.X);
            Place(members[i], origin + new Vector2(i % columns, i / columns) * (cell + Gap), size);
        }
    }

    static float Extent(int cells, float cell, float gap) => cells * cell + Math.Max(cells - 1, 0) * gap;

    float NaturalCellWidth(List<UiRect> members)
    {
        if (CellSize is { } size)
            return size.X;
        float widest = 0;
        foreach (UiRect child in members)
            widest = MathF.Max(widest, child.PreferredWidth());
        return widest;
    }

    (int Columns, Vector2 Cell) Plan(List<UiRect> members, float room)
    {
        const float Slack = 0.01f;
        float width = NaturalCellWidth(members);
        int columns = Columns > 0 ? Columns : Math.Max((int)((room + Gap.X + Slack) / MathF.Max(width + Gap.X, 1)), 1);
        if (CellSize is { } size)
            return (columns, size);
        if (Columns > 0 && members.Exists(static child => child.FixedWidth is null))
            width = (room - Gap.X * (columns - 1)) / columns;
        float height = 0;
        foreach (UiRect child in members)
            height = MathF.Max(height, child.PreferredHeight(width));
        return (columns, new(width, height));
    }
}
