/*
 * Compares meshes by depth as seen from behind, to find where armour pokes through the cloak or
 * through a carried item, or the cloak through a carried item. Each mesh becomes a View, a map
 * from grid points to the smallest Z found there, and two views are compared point by point where
 * both have a value. The views share one space, so a carried mesh is first moved into that of the
 * figure's root bone. Faults are gathered rather than thrown, so one run lists them together.
 */
using Vorlesk.Content;

namespace Zuvan.Tests;

public sealed class LayersTests : GameTest
{
    static readonly BodyPart[] underTheCloak = [BodyPart.Torso, BodyPart.UpperArms, BodyPart.Hips];

    static readonly string[] carried =
    [
        "Sword", "Greatsword", "Axe", "Pickaxe", "Dagger", "OffHandDagger", "Staff", "Fan", "Bow", "Shield", "Knight/Shield",
    ];

    [Theory]
    [InlineData(Physique.Male)]
    [InlineData(Physique.Female)]
    public void SeenFromBehindArmourLiesUnderTheCloakAndBothLieUnderWhatIsCarried(Physique physique)
    {
        PlayerTemplates.AddResources();
        EquipmentDisplays.AddResources();
        SceneObject figure = Resources.Load<SceneObject>(PlayerTemplates.KeyOf(Race.Human, physique, Calling.Hunter))!.Clone();
        SceneObject bones = figure.FindInTree(Human.Root)!;
        var look = figure.Require<ZuvanMobAppearance>();
        View cloak = new(PersonMeshes.Cloak(physique));
        List<string> faults = [];
        foreach (Outfit outfit in Enum.GetValues<Outfit>())
        {
            View armour = new(PersonMeshes.Joined(physique, outfit, underTheCloak));
            Check($"{outfit} through the cloak", armour, cloak);
            foreach (string item in carried)
                Check($"{outfit} through {item}", armour, Carried(item));
        }

        // The cloak goes on before this second pass, so each item is placed as it hangs with the
        // cloak worn.
        Wear("Back", "Cloak");
        foreach (string item in carried)
            Check($"The cloak through {item}", cloak, Carried(item));
        Assert.True(faults.Count == 0, string.Join('\n', faults));

        void Wear(string slot, string item) =>
            look.UpdateEquipDisplay($"{slot}DisplayID", item == "" ? "" : EquipmentDisplays.PathOf(item));

        View Carried(string item)
        {
            Wear("Main Hand", item);
            SceneObject weapon = look.activeEquipDisplays["Main HandDisplayID"][0].attachedObject!;
            // Vector3.Transform treats points as rows, so the left matrix applies first: from the
            // weapon to the world, then from the world to the root bone. Swapping the factors
            // would misplace the mesh.
            return new(weapon.Require<MeshRenderer>().Mesh!, weapon.LocalToWorld * bones.WorldToLocal);
        }

        void Check(string fault, View under, View over)
        {
            if (under.Before(over) is not "" and var where)
                faults.Add($"{fault}: {where}");
        }
    }

    /// <summary>How near a mesh comes to someone who looks along +Z at a figure's back, on a grid of points.</summary>
    sealed class View
    {
        const float Step = 0.01f;

        /// <summary>
        /// Keys are whole steps, not metres: (12, 150) stands for x 0.12, y 1.50. A point that the
        /// mesh does not cover has no entry, and so cannot count as a fault.
        /// </summary>
        readonly Dictionary<(int X, int Y), float> nearest = [];

        public View(Mesh mesh, Matrix4x4? placement = null)
        {
            Vector3[] points = [.. mesh.Positions.Select(point => Vector3.Transform(point, placement ?? Matrix4x4.Identity))];
            foreach (int[] corners in mesh.Indices.Chunk(3))
                Add(points[corners[0]], points[corners[1]], points[corners[2]]);
        }

        /// <summary>Where this hides the other, which should lie over it.</summary>
        public string Before(View other) => string.Join(", ", nearest
            .Where(spot => other.nearest.TryGetValue(spot.Key, out float depth) && spot.Value < depth)
            .Select(spot => $"({spot.Key.X * Step:0.00} {spot.Key.Y * Step:0.00})"));

        /// <summary>
        /// Samples one triangle at the grid points inside it. With a = (0, 0, 1), b = (0.04, 0, 1)
        /// and c = (0, 0.04, 3), point (1, 1) gets shares of 0.25 for b and c, hence depth 1 + 0.25
        /// * 0 + 0.25 * 2 = 1.5.
        /// </summary>
        void Add(Vector3 a, Vector3 b, Vector3 c)
        {
            Vector3 low = Vector3.Min(a, Vector3.Min(b, c)) / Step, high = Vector3.Max(a, Vector3.Max(b, c)) / Step;
            Vector3 toB = b - a, toC = c - a;
            // The area is signed, and the shares below carry the same sign, so the division
            // cancels it and triangles of either winding are counted.
            float area = Cross(toB, toC);
            for (int x = Maths.CeilToInt(low.X); x <= high.X; x++)
            {
                for (int y = Maths.CeilToInt(low.Y); y <= high.Y; y++)
                {
                    Vector3 spot = new Vector3(x, y, 0) * Step - a;
                    float shareB = Cross(spot, toC) / area, shareC = Cross(toB, spot) / area;
                    if (shareB < 0 || shareC < 0 || shareB + shareC > 1)
                        continue;
                    float depth = a.Z + shareB * toB.Z + shareC * toC.Z;
                    nearest[(x, y)] = nearest.TryGetValue((x, y), out float known) ? MathF.Min(known, depth) : depth;
                }
            }
        }

        static float Cross(Vector3 a, Vector3 b) => a.X * b.Y - a.Y * b.X;
    }
}
