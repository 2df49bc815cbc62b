/*
 * Collects a new character's looks into the request that creates it. AddAppearance is the way in:
 * it reads the customization manager and hands colours, features and body parts to small helpers.
 * They all end in AddCustom, which puts the prefix before the name and leaves out missing values,
 * so an absent key means that the character has no such part. The request is changed in place.
 */
using Quenmark.Zuvan;

namespace Zuvan;

/// <summary>Writes the properties that the server keeps for a new character, and gives back without their prefix.</summary>
public static class CreationRequest
{
    /// <summary>
    /// Marks a property as custom: "HairModel" is stored as "custom:HairModel". Changing it changes
    /// each key written here.
    /// </summary>
    public const string CustomPrefix = "custom:";

    extension(Props request)
    {
        /// <summary>Adds nothing for no value.</summary>
        public void AddCustom(string name, object? value)
        {
            // Only null is left out; 0 and empty text are written. A name that is already there is
            // overwritten.
            if (value is not null)
                request[CustomPrefix + name] = value;
        }

        /// <summary>The names are fixed, whichever the manager reads by.</summary>
        public void AddAppearance(ModularCustomizationManager look)
        {
            request.AddCustom("EyeMaterial", look.MaterialChoices.ActiveEyeMaterialId);
            request.AddCustom("HairMaterial", look.MaterialChoices.ActiveHairMaterialId);
            request.AddCustom("SkinMaterial", look.MaterialChoices.ActiveSkinMaterialId);
            request.AddCustom("MouthMaterial", look.MaterialChoices.ActiveMouthMaterialId);
            // A feature needs both its model and its number: the model shows whether it is worn,
            // and the number is what gets stored.
            request.AddFeature("HairModel", look.Head.ActiveHair, look.Head.ActiveHairId);
            request.AddBodyColors(look);
            request.AddArmourColors(look.Armour);
            request.AddBodyParts(look.Body);
            request.AddFeature("BeardModel", look.Head.ActiveBeard, look.Head.ActiveBeardId);
            request.AddFeature("EyebrowModel", look.Head.ActiveEyebrow, look.Head.ActiveEyebrowId);
            request.AddFeature("MouthModel", look.Head.ActiveMouth, look.Head.ActiveMouthId);
            request.AddFeature("EyeModel", look.Head.ActiveEye, look.Head.ActiveEyeId);
            // Tusks are a list with a single number, so the first model stands for the whole set;
            // an empty list writes nothing.
            request.AddFeature("TuskModel", look.Head.ActiveTusk.FirstOrDefault(), look.Head.ActiveTuskId);
            request.AddFeature("EarModel", look.Head.ActiveEar, look.Head.ActiveEarId);
            request.AddCustom("FaithValue", look.ActiveFaith);
        }

        void AddBodyColors(ModularCustomizationManager look)
        {
            // A bald character sends no hair colour.
            if (look.Head.ActiveHair.Alive)
                request.AddColor("HairColor", look.Colors.ActiveHairColor);
            // Where separate colours are not allowed, the beard and eyebrow colours are left out
            // of the request altogether.
            if (look.Materials.allowDifferentHairColors)
            {
                request.AddColor("BeardColor", look.Colors.ActiveBeardColor);
                request.AddColor("EyeBrowColor", look.Colors.ActiveEyebrowColor);
            }

            request.AddColor("BodyColor", look.Colors.ActiveBodyColor);
            request.AddColor("ScarColor", look.Colors.ActiveScarColor);
            request.AddColor("StubbleColor", look.Colors.ActiveStubbleColor);
            request.AddColor("BodyArtColor", look.Colors.ActiveBodyArtColor);
            request.AddColor("EyeColor", look.Colors.ActiveEyeColor);
            request.AddColor("MouthColor", look.Colors.ActiveMouthColor);
        }

        // These are stored as the armour holds them, without the conversion to text in AddColor,
        // and one that is null is left out.
        void AddArmourColors(ArmourColors armour)
        {
            request.AddCustom("HelmetColor", armour.ActiveHelmetColor);
            request.AddCustom("HeadColor", armour.ActiveHeadColor);
            request.AddCustom("TorsoColor", armour.ActiveTorsoColor);
            request.AddCustom("UpperArmsColor", armour.ActiveUpperArmsColor);
            request.AddCustom("LowerArmsColor", armour.ActiveLowerArmsColor);
            request.AddCustom("HipsColor", armour.ActiveHipsColor);
            request.AddCustom("LowerLegsColor", armour.ActiveLowerLegsColor);
            request.AddCustom("HandsColor", armour.ActiveHandsColor);
        }

        // Each part can consist of several models, so names are stored here rather than one number
        // as for the head's features.
        void AddBodyParts(BodyModels body)
        {
            request.AddModels("HandsModel", body.ActiveHands);
            request.AddModels("LowerArmsModel", body.ActiveLowerArms);
            request.AddModels("UpperArmsModel", body.ActiveUpperArms);
            request.AddModels("TorsoModel", body.ActiveTorso);
            request.AddModels("HipsModel", body.ActiveHips);
            request.AddModels("LowerLegsModel", body.ActiveLowerLegs);
            request.AddModels("FeetModel", body.ActiveFeet);
            request.AddModels("HeadModel", body.ActiveHead);
        }

        void AddColor(string name, Color32 color) => request.AddCustom(name, ColorText.Write(color));

        // A model that is missing or destroyed gives null, which AddCustom drops. A living one
        // with number 0 is still written, as 0.
        void AddFeature(string name, SceneObject? shown, int number) => request.AddCustom(name, shown.Alive ? number : null);

        // An empty list becomes null rather than an empty value, so that the key is left out.
        void AddModels(string name, List<SceneObject> shown) =>
            request.AddCustom(name, shown.Count > 0 ? BodyModels.NamesOf(shown) : null);
    }
}
