namespace Zuvan;

/// <summary>The item's property that a category stands for. It is sent by its name.</summary>
public enum searchType
{
    Type,
    SubType,
    Slot,
}

/// <summary>An entry of the auction house's category tree. No two levels of a path may have the same type.</summary>
[Shared]
public sealed record menuTree(string name, string value, searchType type, params menuTree[] submenu);

public delegate void MenuResponse(string category, string value, string nested);

/// <summary>One line of the category menu.</summary>
public sealed class UGUIMenuSlot : Component
{
    public Label Name = null!;

    /// <summary>The space before the name.</summary>
    public UiRect indent = null!;

    /// <summary>What a line without a mark is indented by as well, so that the names of one level line up.</summary>
    public float markWidth;

    public int leftMarginPer = 15;
    public Color selectedColor = new(0, 1, 0, 1), defaultColor = Color.White;
    public string value = "", category = "", baseName = "";
    public int id;
    public bool hasChildren;

    string nested = "";
    MenuResponse? response;

    [field: Transient]
    public UGUIMenuSlot? slotparent { get; private set; }

    /// <summary>The numbers of the lines from the top down to this one, joined by ";".</summary>
    public string getNested => nested;

    public void Setup(
        string name, int nest, string category, string value, MenuResponse? func, string nested, int id, bool hasChildren,
        UGUIMenuSlot? slotparent)
    {
        Owner.Name = baseName = name;
        this.category = category;
        this.value = value;
        response = func;
        this.nested = nested;
        this.id = id;
        this.hasChildren = hasChildren;
        this.slotparent = slotparent;
        indent.Width = nest * leftMarginPer + (hasChildren ? 0 : markWidth);
        Name.Text = name;
        SetupMark(false);
    }

    /// <param name="show">Whether the lines under this one show.</param>
    public void SetupMark(bool show)
    {
        if (hasChildren)
            Name.Text = $"<sprite={(show ? 1 : 0)}>{baseName}";
    }

    public void Show() => slotparent?.SetupMark(true);

    public void Click() => response?.Invoke(category, value, nested);

    public void Selected(bool v) => Name.Color = v ? selectedColor : defaultColor;
}
