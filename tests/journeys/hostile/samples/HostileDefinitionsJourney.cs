/*
 * Answers for definition, icon and prefab messages by handing a kind to the inherited Definitions
 * and IconOf. A method with a kind parameter serves several message names; the others fix the kind
 * themselves.
 */
namespace Vorlesk.Journeys;

public sealed class HostileDefinitionsJourney : HostileMessagesJourney
{
    [Sample("Ability", "Effect", "Skill", "Quest", "CraftingRecipe", "BuildingObject", "ResourceNode")]
    Props Row(string kind) => Definitions(kind);

    [Sample("Race", "GameSettings", "ActionSettings", "GetCountData")]
    Props Listing(string kind) => Definitions(kind);

    /// <summary>
    /// Cuts the last four letters from the message name, so AbilityIcon asks for the icon of
    /// Ability.
    /// </summary>
    [Sample("AbilityIcon", "EffectIcon", "SkillIcon", "CraftingRecipeIcon")]
    Props Icon(string kind) => IconOf(kind[..^"Icon".Length]);

    [Sample("BuildingObjectIcon", "BuildObjIcon")]
    Props BuildingIcon() => IconOf("BuildingObject");

    [Sample("ResourceNodeIcon")]
    Props ResourceNodeIcon() => Definitions("ResourceNode");

    /// <summary>
    /// The definitions are those of GlobalEvents, but the answer goes under the sample's own name,
    /// GlobalEventIcons.
    /// </summary>
    [Sample("GlobalEventIcons")]
    Props GlobalEvent(string kind) => Definitions("GlobalEvents", answerKind: kind);

    [Sample("SkillsPrefabData")]
    Props Skill() => Definitions("Skill");

    [Sample("CraftRecPrefabData")]
    Props Recipe() => Definitions("CraftingRecipe");

    [Sample("BuildObjPrefabData")]
    Props Building() => Definitions("BuildingObject");
}
