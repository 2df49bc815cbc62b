namespace Zuvan;

public sealed partial class Abilities
{
    public const string DefaultMarker = "AoeAbilityMarkerPrefab";

    const float AimReach = 1000;
    const float PointsPerWholeRange = 100;

    /// <summary>The layers on which an area may be placed.</summary>
    public LayerMask layerMask;

    /// <summary>The layers that the aiming ray passes through.</summary>
    public LayerMask ignoreLayers;

    int abilityAoeId = -1;
    int minRadius = 1, maxRadius = 1;

    /// <summary>The fraction by which both bounds of the range widen.</summary>
    float rangeMod;

    /// <summary>An area ability waits for its place, so clicks belong to it.</summary>
    public bool isAbilityAoe => abilityAoeId > 0;

    public int AoeRadius { get; private set; } = 1;

    /// <summary>The marker of the last area ability.</summary>
    public SceneObject? AoeObject { get => field.OrNone; private set; }

    public StatTable RangeTable { get; } = new();

    public StatTable CostTable { get; } = new();

    public StatTable CastTimeTable { get; } = new();

    public void HandleStatRange(Props props) => RangeTable.Read(props, nameof(HandleStatRange));

    public void HandleStatCost(Props props) => CostTable.Read(props, nameof(HandleStatCost));

    public void HandleStatCastTime(Props props) => CastTimeTable.Read(props, nameof(HandleStatCastTime));

    /// <summary>Shows the marker under the pointer until a click places the area or cancels it.</summary>
    public void StartAoeAbility(int id, int minRadius, int maxRadius, Dictionary<string, string> param)
    {
        if (param.TryGetValue("aoeRadius", out string? radius))
            AoeRadius = int.Parse(radius);
        (this.minRadius, this.maxRadius) = (minRadius, maxRadius);
        AoeObject?.Destroy();
        AoeObject = null;
        if (id < 1 || Cache.GetAbilityPrefab(id) is not { } definition)
            return;

        AoeObject = MarkerTemplate(definition.aoePrefab)?.Clone();
        AoeObject?.Active = true;
        abilityAoeId = id;
        if (ClientAPI.GetPlayerObject() is { } player && player.Properties.TryGet(RangeTable.Stat, out int value))
            rangeMod = RangeTable.BonusPoints(value) / PointsPerWholeRange;
    }

    static SceneObject? MarkerTemplate(string path)
    {
        if (LoadTemplate(path) is { } template)
            return template;
        ZuvanLogger.LogError($"Could not find prefab: {path}");
        SceneObject? fallback = LoadTemplate(DefaultMarker);
        if (fallback is null)
            Log.Error("Prefab for Aoe Localization Ability is not assign");
        return fallback;
    }

    void AimArea()
    {
        if (AbilityCommand.UnderPointer(~ignoreLayers, AimReach) is { Object.Tag: not ("Player" or "Enemy") } hit
            && hit.Object.IsInLayerMask(layerMask))
        {
            MoveMarker(hit.Point);

            // The server judges the range, so the command goes out whatever the marker shows.
            if (Input.WasPressed(Key.Mouse0))
            {
                string command = $"/abilityloc {abilityAoeId} {AbilityCommand.Coordinates(hit.Point)}";
                NetworkAPI.SendCommand(command);
                EndAiming();
            }
        }

        if (Input.WasPressed(Key.Mouse1))
            EndAiming();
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

    void EndAiming()
    {
        abilityAoeId = -1;
        AoeObject?.Active = false;
    }
}
