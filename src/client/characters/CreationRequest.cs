using Quenmark.Zuvan;

namespace Zuvan;

/// <summary>Writes the properties that the server keeps for a new character, and gives back without their prefix.</summary>
public static class CreationRequest
{
    public const string CustomPrefix = "custom:";

    extension(Props request)
    {
        /// <summary>Adds nothing for no value.</summary>
        public void AddCustom(string name, object? value)
        {
            if (value is not null)
                request[CustomPrefix + name] = value;
        }

        /// <summary>The names are fixed, whichever the manager reads by.</summary>
        public void AddAppearance(ModularCustomizationManager look)
        {
            request.AddCustom("EyeMaterial", look.ActiveEyeMaterialId);
            request.AddCustom("HairMaterial", look.ActiveHairMaterialId);
            request.AddCustom("SkinMaterial", look.ActiveSkinMaterialId);
            request.AddCustom("MouthMaterial", look.ActiveMouthMaterialId);
            request.AddFeature("HairModel", look.ActiveHair, look.ActiveHairId);
            request.AddBodyColors(look);
            request.AddArmourColors(look);
            request.AddBodyParts(look);
            request.AddFeature("BeardModel", look.ActiveBeard, look.ActiveBeardId);
            request.AddFeature("EyebrowModel", look.ActiveEyebrow, look.ActiveEyebrowId);
            request.AddFeature("MouthModel", look.ActiveMouth, look.ActiveMouthId);
            request.AddFeature("EyeModel", look.ActiveEye, look.ActiveEyeId);
            request.AddFeature("TuskModel", look.ActiveTusk.FirstOrDefault(), look.ActiveTuskId);
            request.AddFeature("EarModel", look.ActiveEar, look.ActiveEarId);
            request.AddCustom("FaithValue", look.ActiveFaith);
        }

        void AddBodyColors(ModularCustomizationManager look)
        {
            if (look.ActiveHair.Alive)
                request.AddColor("HairColor", look.ActiveHairColor);
            if (look.allowDifferentHairColors)
            {
                request.AddColor("BeardColor", look.ActiveBeardColor);
                request.AddColor("EyeBrowColor", look.ActiveEyebrowColor);
            }

            request.AddColor("BodyColor", look.ActiveBodyColor);
            request.AddColor("ScarColor", look.ActiveScarColor);
            request.AddColor("StubbleColor", look.ActiveStubbleColor);
            request.AddColor("BodyArtColor", look.ActiveBodyArtColor);
            request.AddColor("EyeColor", look.ActiveEyeColor);
            request.AddColor("MouthColor", look.ActiveMouthColor);
        }

        void AddArmourColors(ModularCustomizationManager look)
        {
            request.AddCustom("HelmetColor", look.ActiveHelmetColor);
            request.AddCustom("HeadColor", look.ActiveHeadColor);
            request.AddCustom("TorsoColor", look.ActiveTorsoColor);
            request.AddCustom("UpperArmsColor", look.ActiveUpperArmsColor);
            request.AddCustom("LowerArmsColor", look.ActiveLowerArmsColor);
            request.AddCustom("HipsColor", look.ActiveHipsColor);
            request.AddCustom("LowerLegsColor", look.ActiveLowerLegsColor);
            request.AddCustom("HandsColor", look.ActiveHandsColor);
        }

        void AddBodyParts(ModularCustomizationManager look)
        {
            request.AddModels("HandsModel", look.ActiveHands);
            request.AddModels("LowerArmsModel", look.ActiveLowerArms);
            request.AddModels("UpperArmsModel", look.ActiveUpperArms);
            request.AddModels("TorsoModel", look.ActiveTorso);
            request.AddModels("HipsModel", look.ActiveHips);
            request.AddModels("LowerLegsModel", look.ActiveLowerLegs);
            request.AddModels("FeetModel", look.ActiveFeet);
            request.AddModels("HeadModel", look.ActiveHead);
        }

        void AddColor(string name, Color32 color) => request.AddCustom(name, ColorText.Write(color));

        void AddFeature(string name, SceneObject? shown, int number) => request.AddCustom(name, shown.Alive ? number : null);

        void AddModels(string name, List<SceneObject> shown) =>
            request.AddCustom(name, shown.Count > 0 ? ModularCustomizationManager.NamesOf(shown) : null);
    }
}
