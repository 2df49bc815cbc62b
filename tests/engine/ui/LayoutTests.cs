/*
 * Checks the row, column and grid layouts and the scroll view by the sizes and places that their
 * children end up with. The tests build a small tree with Box and Wanting, whose Block gets taller
 * as it gets narrower, and let a layout run before they read sizes. Screen positions count up from
 * the bottom left, so a lower grid cell has the smaller Y.
 */
namespace Zuvan.Engine.Tests;

public sealed class LayoutTests : UiTest
{
    [Theory]
    [InlineData(400, 100, 180, 20)]
    [InlineData(270, 100, 50, 40)]
    [InlineData(160, 40, 0, 50)]
    public void ARowDealsSpareRoomToWhatGrowsAndTakesItBackFromThereFirst(float width, float text, float grown, float height)
    {
        // The fixed child and two gaps take 120. Of 270 that leaves 150 for two children wanting
        // 100 each, so the growing one gives up 50. Of 160 it leaves 40: the growing one is at 0,
        // and the text wraps to 20 * 100 / 40 = 50.
        SceneObject row = Box("Row", width: width).With<RowLayout>(layout => layout.Gap = 10);
        UiRect[] children = [Wanting(row, 100, 20), Wanting(row, 100, grown > 0 ? 20 : 0), Wanting(row, 0, 0)];
        children[1].Grow = 1;
        children[2].FixedWidth = 100;
        row.Rect.FixedHeight = null;
        row.Rect.FitHeight = true;
        Step();

        Assert.Equal([text, grown, 100], children.Select(child => MathF.Round(child.Width)));
        Assert.Equal(height, row.Rect.Height, 0.1f);
    }

    [Fact]
    public void AFittedColumnFollowsItsActiveChildrenAndThenRests()
    {
        SceneObject column = SceneObject.Create("Column", Root)
            .With<ColumnLayout>(layout =>
            {
                layout.Gap = 4;
                layout.Padding = 8;
            });
        column.Rect.FitWidth = column.Rect.FitHeight = true;
        UiRect first = Wanting(column, 50, 10), second = Wanting(column, 80, 20);
        Wanting(column, 500, 500).IgnoreLayout = true;
        second.LayOutNow();
        // 80 + 2 * 8 wide, 10 + 4 + 20 + 2 * 8 high. The ignored child adds nothing.
        Assert.Equal((new Vector2(96, 50), 80), (column.Rect.Size, first.Width));

        second.Owner.Active = false;
        Step();
        Assert.Equal(new Vector2(66, 26), column.Rect.Size);

        long laidOut = LayoutPass.ElementsLaidOut;
        Step(3);
        Assert.Equal(laidOut, LayoutPass.ElementsLaidOut);
    }

    [Theory]
    [InlineData(0, 0, 30)]
    [InlineData(4, 60, 60)]
    public void AGridFillsRowsFromTheTop(int columns, float lastX, float lastY)
    {
        SceneObject grid = Box("Grid").With<GridLayout>(layout =>
        {
            layout.Columns = columns;
            layout.Gap = new(0, 20);
        });
        // With 0 columns the width decides: five cells fit, so the eleventh opens the third row,
        // at 100 - 10 - 2 * 30 = 30.
        UiRect[] cells = [.. Enumerable.Range(0, columns == 0 ? 11 : 8).Select(_ => Wanting(grid, 20, 10))];
        Array.ForEach(cells, cell => cell.FixedWidth = 20);
        Step();

        Assert.Equal(new Rect(lastX, lastY, 20, 10), cells[^1].ScreenBounds);
    }

    [Fact]
    public void AScrollViewKeepsItsPlaceAsItsContentGrowsAndAPositionWaitsForTheLayout()
    {
        SceneObject frame = Box("View").With<Clip>();
        UiRect content = Wanting(frame, 10, 300);
        ScrollView view = frame.Add<ScrollView>(view => view.Content = content);
        Step();
        Assert.Equal((1, 100), (view.Position, content.ScreenBounds.Max.Y));

        Player.DragBy(frame, new(0, 40));
        content.Require<Block>().Wanted = new(10, 500);
        Step();
        Assert.Equal(140, content.ScreenBounds.Max.Y);

        content.Require<Block>().Wanted = new(10, 900);
        // Set before the new height is laid out, so it must be applied to 900, not 500.
        view.Position = 0;
        Step();
        Assert.Equal(0, content.ScreenBounds.Y);

        view.StickToEnd = true;
        content.Require<Block>().Wanted = new(10, 1000);
        Step();
        Assert.Equal(0, content.ScreenBounds.Y);
    }

    static UiRect Wanting(SceneObject parent, float width, float height) =>
        SceneObject.Create("Child", parent).Add<Block>(block => block.Wanted = new(width, height)).Rect;
}
