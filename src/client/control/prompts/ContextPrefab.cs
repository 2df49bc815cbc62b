namespace Zuvan;

/// <summary>The prompt over an object: its name, or while it has the focus, its action and the key for it.</summary>
public sealed class ContextPrefab : Component
{
    /// <summary>From a person's middle to the face, in metres.</summary>
    const float AboveMiddle = 0.5f;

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

    /// <summary>The action stays this far above the bottom of its canvas while its object is in the picture.</summary>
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

        if (WantsName && !isCovered)
            ShowContext();
        else
            HideContext();
        contextInteract.Active = isFocused && !info.hideInteract;

        Vector3 point = camera.WorldToScreen(info.getPointPosition());
        contextObject.Position = new(point.X + info.contextObjectXOffset, point.Y + info.contextObjectYOffset, 0);
        float actionY = point.Y + info.contextInteractYOffset;
        if (camera.WorldToScreen(info.getPointPosition() + Vector3.Up * AboveMiddle).Y > 0)
            actionY = MathF.Max(actionY, lowestAction * Owner.Scale.Y);
        contextInteract.Position = new(point.X + info.contextInteractXOffset, actionY, 0);
        SetContextName(info.contextNameString);
    }
}
