namespace Quenmark.Zuvan;

/// <summary>Model parts, and from <see cref="Skin"/> to <see cref="Mouth"/> the kinds of material that can be switched.</summary>
public enum BodyType
{
    Hands,
    LowerArms,
    Upperarms,
    Torso,
    Hips,
    LowerLegs,
    Head,
    None,
    Helmet,
    Cape,
    Feet,
    Face,
    Skin,
    Eye,
    Hair,
    Mouth,
    FullBody,
}
