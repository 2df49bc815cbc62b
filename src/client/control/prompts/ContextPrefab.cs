namespace Zuvan;

/// <summary>The prompt over an object: its name, or while it has the focus, its action and the key for it.</summary>
public sealed class ContextPrefab : Component
{
    [Transient]
    readonly List<Rect> taken = [];

    /// <summary>Of its object, on which the action stands.</summary>
    [Transient]
    int side;

    /// <summary>The part with the name.</summary>
    public SceneObject contextObject = null!;

    /// <summary>The part with the action.</summary>
    public SceneObject contextInteract = null!;

    public ContextInfo? contextInfo;
    public Image interactFiller = null!, contextImage = null!;
    public Label contextName = null!, buttonText = null!, contextInteractRow1 = null!, contextInteractRow2 = null!;
    public bool playerInRange, isFocused;

    /// <summary>Something else has the room on the screen that its name would take, or a wall is before it.</summary>
    public bool isCovered;

    /// <summary>The shape of its object.</summary>
    public Collider? body;

    /// <summary>The action stays this far above the bottom of its canvas.</summary>
    public float lowestAction;

    /// <summary>It would show its name if nothing covers it.</summary>
    public bool WantsName => playerInRange && !isFocused && contextInfo.OrNone is { hideContext: false };

    public void SetContextName(string name)
    {
        contextName.Text = name;
        contextInfo?.contextNameString = name;
    }

    public void SetInteractRow1Text(string text) => contextInteractRow1.Text = text;

    public void SetInteractRow2Text(string text) => contextInteractRow2.Text = text;

    public void Hide() => contextObject.Active = contextInteract.Active = false;

    /// <summary>Of an object with several, the broadest counts. Whoever has fallen still has a thin one that stands.</summary>
    public void NoteShape(Collider shape)
    {
        if (body is not { IsRunning: true } || Breadth(shape) > Breadth(body))
            body = shape;

        static float Breadth(Collider of) => of.Bounds.Size.X * of.Bounds.Size.Z;
    }

    public void ShowContext()
    {
        if (contextInfo?.contextSpriteIcon is { } icon)
            contextImage.Sprite = icon;
        contextObject.Active = true;
    }

    public void HideContext() => contextObject.Active = false;

    public void ShowInteract() => contextInteract.Active = true;

    public void HideInteract() => contextInteract.Active = false;

    /// <summary>Switches it off, and leaves nothing of its last object on it.</summary>
    public void PutAway(ContextPrefab blank)
    {
        playerInRange = isFocused = isCovered = false;
        contextInfo = null;
        body = null;
        side = 0;
        contextImage.Sprite = blank.contextImage.Sprite;
        interactFiller.FillAmount = 0;
        Owner.Active = false;
    }

    protected override void OnEnable() => Hide();

    protected override void OnDisable() => Hide();

    // Late, when the camera has moved.
    protected override void OnLateUpdate()
    {
        if (!playerInRange || contextInfo.OrNone is not { } info || Camera.Main is not { } camera ||
            ZuvanSettings.Instance?.isWindowOpened() == true)
        {
            Hide();
            return;
        }

        if (WantsName)
            PlaceName(info, camera);
        else
            HideContext();
        if (isFocused && !info.hideInteract && body.Alive)
            PlaceAction(info, body, camera);
        else
            HideInteract();
        SetContextName(info.contextNameString);
    }

    void PlaceName(ContextInfo info, Camera camera)
    {
        Vector2 place = camera.WorldToScreen(info.getPointPosition()).XY;
        place += new Vector2(info.contextObjectXOffset, info.contextObjectYOffset);
        Vector2 half = contextObject.Rect.ScreenBounds.Size / 2;
        bool hasRoom = new LabelRoom(camera).Over(body, Rect.FromCorners(place - half, place + half), out Vector2 shift);
        contextObject.Position = (place + shift).WithZ();
        if (hasRoom && !isCovered)
            ShowContext();
        else
            HideContext();
    }

    void PlaceAction(ContextInfo info, Collider thing, Camera camera)
    {
        Rect picture = Rect.FromCorners(Vector2.Zero, camera.PixelSize);
        Rect seen = camera.ScreenBounds(thing.Bounds).Intersection(picture);
        contextInteract.Active = !seen.IsEmpty;
        if (seen.IsEmpty)
            return;
        taken.Clear();
        Canvas.AddTaken(taken, except: Owner.Parent?.Get<Canvas>());
        Vector2 size = contextInteract.Rect.ScreenBounds.Size;
        seen = seen.Moved(new(info.contextInteractXOffset, info.contextInteractYOffset));
        Rect room = Rect.FromCorners(new(0, lowestAction * Owner.Scale.Y), picture.Max);
        contextInteract.Position = new LabelRoom(camera).Beside(seen, size, room, taken, ref side).WithZ();
    }
}
