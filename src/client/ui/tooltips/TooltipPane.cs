/*
 * Collects the attributes of one tooltip pane and turns them into rows. Add only queues an entry;
 * Rebuild destroys the old rows, clones new ones from the templates it is given, and empties the
 * queue. Title, icon and quality colours bypass the queue and change at once.
 */
namespace Zuvan;

/// <summary>The description of one thing: the tooltip's own, or one beside it to compare with.</summary>
public sealed class TooltipPane : Component
{
    public Label title = null!, type = null!, weight = null!, description = null!;
    public Image itemIcon = null!;

    /// <summary>The quality frame over the icon.</summary>
    public Image overlayIcon = null!;

    public SceneObject iconPanel = null!;

    /// <summary>Holds the rows, and under them the description.</summary>
    public SceneObject contentPanel = null!;

    readonly List<AttributeInfo> attributes = [];
    readonly List<SceneObject> attributesRows = [];

    public void SetIcon(Sprite? icon)
    {
        EnableIcon(icon.Alive);
        if (icon.Alive)
            itemIcon.Sprite = icon;
    }

    public void EnableIcon(bool on) => iconPanel.Active = on;

    public void SetQuality(int quality) => SetQualityColor(ZuvanSettings.Instance?.ItemQualityColor(quality) ?? Color.White);

    public void SetQualityColor(Color colour)
    {
        overlayIcon.Color = colour;
        title.Color = colour;
    }

    public void Add(AttributeKind kind, string text = "", string value = "", bool singleColumn = false,
        Sprite? icon = null, Color? colour = null)
    {
        var attribute = new AttributeInfo(kind, text, value) { SingleColumnRow = singleColumn, SocketIcon = icon };
        // Without a colour the entry keeps the default that AttributeInfo took from the tooltip.
        attributes.Add(attribute with { TextColour = colour ?? attribute.TextColour });
    }

    /// <summary>
    /// Destroys the rows only; attributes queued by Add stay for the next Rebuild.
    /// </summary>
    public void Cleanup()
    {
        attributesRows.ForEach(static row => row.DestroyNow());
        attributesRows.Clear();
    }

    /// <summary>Replaces the rows with those of the attributes added since the last time.</summary>
    public void Rebuild(UGUITooltip templates)
    {
        Cleanup();
        BuildRows(templates);
        attributes.Clear();
        // The new rows were cloned in behind it, so the description has to be moved back under
        // them.
        description.Owner.MakeLastSibling();
    }

    void BuildRows(UGUITooltip templates)
    {
        TooltipRow? halfFilled = null;
        foreach (AttributeInfo attribute in attributes)
        {
            if (attribute.Kind is AttributeKind.Separator or AttributeKind.Title)
            {
                Label? heading = NewRow(templates.TemplateFor(attribute.Kind)).GetInChildren<Label>();
                heading?.Text = attribute.Text;
                heading?.Color = attribute.TextColour;
                halfFilled = null;
                continue;
            }

            // Plain entries A, B and C put A and B in one row and C on the left of a second. If B
            // is single-column it starts a row of its own, A's right half stays empty, and C
            // starts a third row.
            bool isLeft = halfFilled is null || attribute.SingleColumnRow;
            TooltipRow? row = isLeft ? NewRow(templates.TemplateFor(attribute.Kind)).Get<TooltipRow>() : halfFilled;
            bool filled = row is not null && row.Fill(attribute, isLeft);
            // A right half that couldn't be filled stays open for the next entry, and the entry
            // that failed is dropped.
            if (filled || isLeft)
                halfFilled = filled && isLeft && !attribute.SingleColumnRow ? row : null;
        }
    }

    SceneObject NewRow(SceneObject template)
    {
        SceneObject row = template.Clone(contentPanel);
        attributesRows.Add(row);
        return row;
    }
}
