namespace Zuvan;

/// <summary>The placing of an area ability: a marker follows the pointer until a click places the area or cancels it.</summary>
public sealed class AreaAiming(StatTable rangeTable)
{
    const float AimReach = 1000;
    const float PointsPerWholeRange = 100;

    int abilityAoeId = -1;
    int minRadius = 1, maxRadius = 1;

    /// <summary>The fraction by which both bounds of the range widen.</summary>
    float rangeMod;

    /// <summary>The right button has gone down since, so letting it go does not just end a look around.</summary>
    bool mayEnd;

    /// <summary>When the ability was chosen. The next press may only be the second one of a double-click on its slot.</summary>
    float chosenAt;

    /// <summary>An area ability waits for its place.</summary>
    public bool IsAiming => abilityAoeId > 0;

    public int AoeRadius { get; private set; } = 1;

    /// <summary>Whoever has fallen or turned to a window has forgotten the aim, and would cast with some later click.</summary>
    bool IsAbandoned => ClientAPI.GetPlayerObject() is { IsFallen: true } || Input.WasPressed(Key.Escape)
        || ((Input.WasPressed(Key.Mouse0) || Input.WasPressed(Key.Mouse1)) && ZuvanCursor.PointerIsOverUI
            && Clock.Now > chosenAt + UiEvents.LongestPause);

    /// <summary>The marker of the last area ability.</summary>
    public SceneObject? AoeObject { get => field.OrNone; private set; }

    public void StartAoeAbility(int id, int minRadius, int maxRadius, Dictionary<string, string> param)
    {
        if (param.TryGetValue("aoeRadius", out string? radius))
            AoeRadius = int.Parse(radius);
        this.minRadius = minRadius;
        this.maxRadius = maxRadius;
        AoeObject?.Destroy();
        AoeObject = null;
        if (id < 1 || ZuvanPrefabManager.Required.GetAbilityPrefab(id) is not { } definition)
            return;

        // One click would build and cast.
        if (WorldBuilderInterface.Instance is { CurrentReticle: not null } placing)
            placing.Cancel();
        AoeObject = MarkerTemplate(definition.aoePrefab)?.Clone();
        AoeObject?.Active = true;
        abilityAoeId = id;
        mayEnd = false;
        chosenAt = Clock.Now;
        if (ClientAPI.GetPlayerObject() is { } player && player.Properties.TryGet(rangeTable.Stat, out int value))
            rangeMod = rangeTable.BonusPoints(value) / PointsPerWholeRange;
    }

    public void Aim(LayerMask layerMask, LayerMask ignoreLayers)
    {
        if (!IsAiming)
            return;
        if (IsAbandoned)
        {
            End();
            return;
        }

        if (AbilityCommand.UnderPointer(~ignoreLayers, AimReach) is { Object.Tag: not ("Player" or "Enemy") } hit
            && hit.Object.IsInLayerMask(layerMask))
        {
            MoveMarker(hit.Point);

            // The server judges the range, so the command goes out whatever the marker shows.
            if (Input.WasPressed(Key.Mouse0) && !ZuvanCursor.PointerIsOverUI)
            {
                string command = $"/abilityloc {abilityAoeId} {AbilityCommand.Coordinates(hit.Point)}";
                NetworkAPI.SendCommand(command);
                SpentPress.Note();
                End();
            }
        }

        mayEnd |= Input.WasPressed(Key.Mouse1);
        if (mayEnd && Input.WasClicked(Key.Mouse1) && !ZuvanCursor.PointerIsOverUI)
            End();
    }

    public void End()
    {
        abilityAoeId = -1;
        AoeObject?.Active = false;
    }

    static SceneObject? MarkerTemplate(string path)
    {
        if (TemplateName.Load(path) is { } template)
            return template;
        ZuvanLogger.LogError($"Could not find prefab: {path}");
        SceneObject? fallback = TemplateName.Load(Abilities.DefaultMarker);
        if (fallback is null)
            Log.Error("Prefab for Aoe Localization Ability is not assign");
        return fallback;
    }

    void MoveMarker(Vector3 point)
    {
        AoeObject?.Position = point;
        if (ClientAPI.GetPlayerObject()?.GameObject is not { } player || AoeObject?.Get<AoeAbilityObject>() is not { } marker)
            return;
        float distance = Vector3.Distance(point, player.Position);
        if (distance > minRadius - rangeMod * minRadius && distance < maxRadius + rangeMod * maxRadius)
            marker.SetPositive();
        else
            marker.SetNegative();
    }
}
