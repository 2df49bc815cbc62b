using static Vorlesk.Content.Human;
using static Zuvan.Engine.ColorRegion;

namespace Vorlesk.Content;

sealed partial class Tailor
{
    /// <summary>Wide enough to lie over every outfit's collar, shoulders and back.</summary>
    public void Cloak() => m.Mirrored(() =>
    {
        // Its shoulders are the thickest pauldrons a size larger, and move as those do.
        m.Bind(bones.Rigid(UpperArmR)).Paint(Primary, 0.95f, 0.05f);
        Arm((1.335f, 0.124f), (1.435f, 0.115f), (1.525f, 0.062f));

        float width = female ? 0.9f : 1;
        Vector3 At(float x, float y, float z) => new(x * width, y, z);

        Vector3[] neck = [At(0, 1.505f, -0.17f), At(0.115f, 1.515f, -0.15f), At(0.17f, 1.53f, 0.01f)];
        Vector3[] blades = [At(0, 1.4f, -0.185f), At(0.13f, 1.41f, -0.187f), At(0.26f, 1.41f, -0.12f)];
        Vector3[] waist = [At(0, 0.98f, -0.205f), At(0.11f, 0.98f, -0.215f), At(0.235f, 0.98f, -0.15f)];
        Vector3[] hem = [At(0, 0.58f, -0.24f), At(0.15f, 0.58f, -0.27f), At(0.33f, 0.62f, -0.19f)];

        // Below the waist it can be lifted out of the way.
        m.Bind(bones.Joint(Human.Chest, Human.Cloak, 0.98f)).Paint(Primary, mottle: 0.05f);
        m.Sheet(neck[0], neck[1], blades[1], blades[0]).Sheet(blades[0], blades[1], waist[1], waist[0])
            .Sheet(waist[0], waist[1], hem[1], hem[0]);
        m.Paint(Primary, 0.85f, 0.05f).Sheet(neck[1], neck[2], blades[2]).Sheet(neck[1], blades[2], blades[1])
            .Sheet(blades[1], blades[2], waist[2], waist[1]).Sheet(waist[1], waist[2], hem[2], hem[1]);

        m.Paint(Secondary).Tube(4,
            (At(0.16f, 1.5f, 0.05f), 0.014f), (At(0.1f, 1.475f, 0.12f), 0.014f), (At(0, 1.43f, 0.155f), 0.014f));
    });
}
