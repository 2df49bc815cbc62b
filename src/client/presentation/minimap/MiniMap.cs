namespace Zuvan;

/// <summary>A square map with north up: the land around the player, or the whole scene.</summary>
public sealed class MiniMap : Component
{
    public const float EdgeIconSize = 15;

    // In this time a runner moves the small map by about a pixel.
    const float RefreshInterval = 0.08f;

    public Image picture = null!;
    public RowPool<MiniMapMark> marks = null!;
    public UiRect playerArrow = null!;

    /// <summary>For the names of the scene's regions, on a map of all of it.</summary>
    public RowPool<Label>? placeNames;

    /// <summary>Shows the whole scene, with only the items that ask to be on it.</summary>
    public bool isFullMap;

    /// <summary>Metres from one side of the small map to the other.</summary>
    public float span = 84;

    readonly List<(MiniMapItem Item, Vector2 Place, float Size)> shown = [];
    float nextRefresh;

    protected override void OnLateUpdate()
    {
        if (Clock.Now < nextRefresh || CanvasGroup.AlphaOf(Owner) <= 0)
            return;
        nextRefresh = Clock.Now + RefreshInterval;
        if (MapSurvey.Instance is { } survey && ClientAPI.GetPlayerObject()?.GetControllingTransform() is { } player)
            Refresh(survey, player);
    }

    static Vector2 OnMap(Vector3 offset) => new(offset.X, offset.Z);

    void Refresh(MapSurvey survey, SceneObject player)
    {
        float metres = isFullMap ? survey.Span : MathF.Min(span, survey.Span), scale = picture.Rect.Width / metres;

        // Near the end of the picture the map stops, and the player's arrow leaves its middle.
        var slack = new Vector3((survey.Span - metres) / 2);
        Vector3 center = Vector3.Clamp(player.Position, survey.Center - slack, survey.Center + slack);

        // A texture's rows run from north to south.
        Vector2 corner = (OnMap(center - survey.Center) * new Vector2(1, -1) + slack.XY) / survey.Span;
        picture.Texture = survey.Picture;
        picture.TextureArea = new(corner.X, corner.Y, metres / survey.Span, metres / survey.Span);

        playerArrow.Offset = OnMap(player.Position - center) * scale;
        playerArrow.Owner.LocalAngles = new(0, 0, -player.Angles.Y);

        shown.Clear();
        foreach (MiniMapItem item in MiniMapItem.Running)
        {
            if (item is { Size: > 0, Icon: not null })
                Consider(item, OnMap(item.Owner.Position - center) * scale);
        }

        marks.Show(shown, static (mark, entry) => mark.Show(entry.Item, entry.Place, entry.Size));
        if (placeNames is { Count: 0 })
            NamePlaces(placeNames, center, scale);
    }

    /// <summary>A name stands in the northern half of its place, clear of the marks that gather in the middle.</summary>
    static void NamePlaces(RowPool<Label> names, Vector3 center, float scale)
    {
        foreach (IGrouping<string, Region> place in Scenes.FindAll<Region>().GroupBy(region => region.regionName))
        {
            Vector2 middle = place.Select(region => OnMap(region.Owner.Position - center)).Aggregate(Vector2.Add) / place.Count();
            float radius = place.First().Get<SphereCollider>()?.Radius ?? 0;
            Label name = names.Add();
            name.Text = place.Key;
            name.Rect.Offset = (middle + Vector2.UnitY * radius / 2) * scale;
        }
    }

    void Consider(MiniMapItem item, Vector2 place)
    {
        float edge = (picture.Rect.Width - EdgeIconSize) / 2, reach = MathF.Max(MathF.Abs(place.X), MathF.Abs(place.Y));
        if (isFullMap ? item.KeepsAtEdge || item.KeepsOnFullMap : reach <= edge)
            shown.Add((item, place, item.Size));
        else if (item.KeepsAtEdge)
            shown.Add((item, place * edge / reach, EdgeIconSize));
    }
}
