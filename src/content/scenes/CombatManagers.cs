namespace Vorlesk.Content;

/// <summary>The managers of abilities, action bars, combat and skills, as the script object carries them.</summary>
static class CombatManagers
{
    public static void AddTo(SceneObject scripts)
    {
        scripts.Add<Abilities>(abilities =>
        {
            abilities.uguiZuvanAbilityPrefab = scripts.Require<ZuvanSettings>().abilitySlotPrefab;

            // An area is placed on the ground, whatever stands in front of it.
            abilities.layerMask = LayerMask.Of(Layers.Default);
            abilities.ignoreLayers = ~abilities.layerMask;
        });
        scripts.Add<Actions>();
        scripts.Add<ZuvanCombat>();
        scripts.Add<ZuvanEventMessageHandler>();
        scripts.Add<Skills>();
    }
}
