/*
 * Holds the keys under which the parts of a character's look are stored as properties.
 * ModularCustomizationManager reads and watches a node's properties by these strings, and asks for
 * them by the same strings when it applies a whole appearance. A changed string therefore reads a
 * different property, and values stored under the old one are no longer found. Positions are read
 * as int and the other values as text; a value of the wrong type is skipped.
 */
namespace Quenmark.Zuvan;

/// <summary>The properties that describe a character. A new character sends them with the prefix "custom:".</summary>
public sealed class AppearancePropertyNames
{
    // Positions in the lists of models and materials.
    public string hairPropertyName = "HairModel";
    /// <summary>
    /// The four material keys are applied before the colours, which a switch of material resets.
    /// </summary>
    public string EyeMaterialPropertyName = "EyeMaterial";
    public string SkinMaterialPropertyName = "SkinMaterial";
    public string MouthMaterialPropertyName = "MouthMaterial";
    public string HairMaterialPropertyName = "HairMaterial";
    public string beardPropertyName = "BeardModel";
    public string mouthPropertyName = "MouthModel";
    public string eyesPropertyName = "EyeModel";
    public string earsPropertyName = "EarModel";
    public string tuskPropertyName = "TusksModel";
    public string eyebrowPropertyName = "EyebrowModel";

    // Model names, joined by "|".
    public string headPropertyName = "HeadModel";
    /// <summary>
    /// Read as model names for BodyType.Face, like the rest of this group.
    /// </summary>
    public string faceTexPropertyName = "FaceModel";
    public string handsPropertyName = "HandsModel";
    public string lowerArmsPropertyName = "LowerArmsModel";
    public string upperArmsPropertyName = "UpperArmsModel";
    public string torsoPropertyName = "TorsoModel";
    public string hipsPropertyName = "HipsModel";
    /// <summary>
    /// The key has no "Model" at its end, unlike the others of this group.
    /// </summary>
    public string lowerLegsPropertyName = "LowerLegs";
    public string feetPropertyName = "FeetModel";

    // One colour each; see ColorText.
    public string bodyColorPropertyName = "BodyColor";
    public string scarColorPropertyName = "ScarColor";
    public string mouthColorPropertyName = "MouthColor";
    public string hairColorPropertyName = "HairColor";
    public string stubbleColorPropertyName = "StubbleColor";
    public string bodyArtColorPropertyName = "BodyArtColor";
    public string eyeColorPropertyName = "EyeColor";
    public string beardColorPropertyName = "BeardColor";
    public string eyeBrowColorPropertyName = "EyeBrowColor";

    // All of a part's armour colours.
    public string helmetColorPropertyName = "HelmetColor";
    public string torsoColorPropertyName = "TorsoColor";
    public string upperArmsColorPropertyName = "UpperArmsColor";
    public string lowerArmsColorPropertyName = "LowerArmsColor";
    public string hipsColorPropertyName = "HipsColor";
    public string handsColorPropertyName = "HandsColor";
    public string lowerLegsColorPropertyName = "LowerLegsColor";
    public string feetColorPropertyName = "FeetColor";

    /// <summary>
    /// Text that is only kept as ActiveFaith; applying it changes no model or colour.
    /// </summary>
    public string faithPropertyName = "FaithValue";
}
