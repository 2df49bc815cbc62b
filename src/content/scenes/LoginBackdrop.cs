namespace Vorlesk.Content;

/// <summary>What stands behind the sign-in screen: three travellers on the hill, with the village below them.</summary>
static class LoginBackdrop
{
    const float Facing = 37;
    const float EyeHeight = 1.55f;

    static readonly Vector2 viewpoint = Valley.Hill + new Vector2(0.7f, 3.3f);

    static readonly PersonLook knight = new(Physique.Male, Outfit.Plate) { Beard = 1 };
    static readonly PersonLook ranger = new(Physique.Female, Outfit.Leather) { HairColor = Palette.Roof };
    static readonly PersonLook mage = new(Physique.Female, Outfit.Robe) { HairColor = Palette.Plaster };

    /// <summary>Makes their meshes and clips, on any thread.</summary>
    public static void PrepareTravellers()
    {
        foreach (PersonLook look in (PersonLook[])[ranger, knight, mage])
            PersonMeshes.Whole(look);
        _ = HumanClips.Idle;
    }

    public static IEnumerable<SceneObject> Build()
    {
        Vector3 eye = Ahead(0, 0) + Vector3.Up * EyeHeight;
        return
        [
            Valley.Build(),
            SceneParts.MainCamera(eye, towards: eye + Quaternion.Euler(5, Facing, 0) * new Vector3(0, 0, 1))
                .Set<Camera>(camera => camera.FieldOfView = 44)
                .With<SceneryCurtain>(),
            Traveller("Ranger", ranger, Ahead(0.1f, 5.2f), turn: -35, (HumanSockets.BowRest, Arms.Bow)),
            Traveller("Knight", knight, Ahead(0.85f, 4.7f), turn: 25, (HumanSockets.BladeRest, Arms.Sword)),
            Traveller("Mage", mage, Ahead(1.7f, 5.1f), turn: 55, (HumanSockets.PoleRest, Arms.Staff)),
        ];
    }

    /// <summary>The ground so many metres to the right of the camera and in front of it.</summary>
    static Vector3 Ahead(float right, float forward)
    {
        Vector3 offset = Quaternion.Euler(0, Facing, 0) * new Vector3(right, 0, forward);
        return Valley.On(viewpoint + new Vector2(offset.X, offset.Z));
    }

    static SceneObject Traveller(string name, PersonLook look, Vector3 place, float turn, (Socket Socket, Mesh Mesh) weapon)
    {
        SceneObject figure = look.Figure(name).At(place, yaw: Facing + 180 + turn);
        weapon.Socket.AddTo(figure).With(Landscape.Drawn(weapon.Mesh));

        // Each at a pace of their own, or they would breathe as one.
        return figure.With<ClipPlayer>(player =>
        {
            player.DefaultClip = HumanClips.Idle;
            player.SetSpeed(HumanClips.Idle, 1 + turn / 300);
        });
    }
}
