/*
 * Models the mailbox as a single mesh of painted boxes under a small roof, then makes it a
 * captioned prop with a Mailbox component and sets it on the valley's ground.
 */
namespace Vorlesk.Content;

/// <summary>The mailbox on the square, a few steps from where newcomers arrive.</summary>
static class VillageMailbox
{
    /// <summary>
    /// The trim is a little deeper than the 0.44 of the body, so that it shows on front and back:
    /// the brass, at 0.47, stands out by 0.015, and the dark slot, at 0.48, by 0.005 more.
    /// </summary>
    static readonly Mesh model = MeshBuilder.Build("Mailbox", m => m
        .Paint(Palette.Rock).Box(new(0, 0.08f, 0), new(0.5f, 0.16f, 0.5f))
        .Paint(Palette.Timber).Box(new(0, 0.55f, 0), new(0.16f, 0.9f, 0.16f)).Box(new(0, 0.98f, 0), new(0.7f, 0.06f, 0.52f))
        .Paint(Palette.Water, mottle: 0.04f).Box(new(0, 1.3f, 0), new(0.62f, 0.6f, 0.44f))
        .Paint(Palette.Roof).Slab(0.6f, new(-0.44f, 1.58f), new(0.44f, 1.58f), new(0, 1.9f))
        .Paint(Palette.Brass).Box(new(0, 1.46f, 0), new(0.44f, 0.11f, 0.47f))
        .Paint(Palette.Iron.Shaded(0.4f)).Box(new(0, 1.46f, 0), new(0.36f, 0.04f, 0.48f))
        .Paint(Palette.Plaster).Box(new(0, 1.21f, 0), new(0.32f, 0.2f, 0.46f))
        .Paint(Palette.Roof).Box(new(0, 1.21f, 0), new(0.06f, 0.06f, 0.48f)));

    public static SceneObject Build()
    {
        SceneObject mailbox = Landscape.Prop(model).Captioned("Mailbox", height: 2.15f).With<Mailbox>();
        mailbox.Add(new BoxCollider { Center = model.Bounds.Center, Size = model.Bounds.Size });
        return mailbox.At(Valley.On(new(3.7f, -6.3f)), yaw: 240);
    }
}
