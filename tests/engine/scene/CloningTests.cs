/*
 * Checks that a clone is independent of its template. Holder keeps references to itself and to a
 * child in arrays, a list of records, a dictionary and delegates. After cloning, those must lead
 * to the copy's own objects, while a reference to an object outside the template stays as it is.
 */
namespace Zuvan.Engine.Tests;

public sealed class CloningTests : GameTest
{
    [Fact]
    public void InnerReferencesPointAtTheCopyWhereverTheyHide()
    {
        SceneObject outside = SceneObject.Create("Outside"), bone = new("Bone");
        Holder template = new SceneObject("Rig").With(bone).Add<Holder>();
        template.bones = [bone, null, outside];
        template.grid = new[,] { { outside, bone } };
        template.rows.Add(new Row(bone, [1]));
        template.byObject[bone] = (template, 3);
        template.cache = "stale";
        template.clicked.Add(template.Count);
        // The lambda holds bone and template in its closure, which has to be redirected too. It
        // runs after Count, so it reads 1 and names the copied bone "Clicked 1".
        template.clicked.Add(() => bone.Name = $"Clicked {template.clicks}");
        template.Owner.AsTemplate();

        Holder copy = template.Clone();
        SceneObject copiedBone = copy.Owner.Children[0];
        copy.clicked.Raise();
        // Changes the copy's list only; the template's must still hold one value.
        copy.rows[0].Values.Add(2);

        Assert.Equal("Rig(Clone)", copy.Owner.Name);
        Assert.Equal([copiedBone, null, outside], copy.bones);
        Assert.Same(copiedBone, copy.grid![0, 1]);
        Assert.Same(copiedBone, copy.rows[0].Target);
        Assert.Equal((copy, 3), copy.byObject[copiedBone]);
        Assert.Null(copy.cache);
        Assert.Equal(("Clicked 1", 1), (copiedBone.Name, copy.clicks));
        Assert.Equal(("Bone", 0, 1), (bone.Name, template.clicks, template.rows[0].Values.Count));
        Assert.NotSame(template.buffer, copy.buffer);
    }

    sealed record Row(SceneObject Target, List<int> Values);

    sealed class Holder : Component
    {
        public readonly Signal clicked = new();
        public readonly List<Row> rows = [];
        public readonly Dictionary<SceneObject, (Holder, int)> byObject = [];
        public readonly System.Text.StringBuilder buffer = new();
        public SceneObject?[] bones = [];
        public SceneObject[,]? grid;
        public int clicks;

        /// <summary>
        /// Left out of the copy, which starts with null instead of "stale".
        /// </summary>
        [Transient]
        public string? cache;

        public void Count() => clicks++;
    }
}
