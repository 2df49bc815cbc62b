namespace Zuvan.Engine;

/// <summary>
/// A component that hears of the pointer on a collider of its object, even behind a window. Declared public, the methods
/// also answer the messages of the same names. Disabled components hear too.
/// </summary>
public interface IMouseHandler
{
    void OnMouseEnter()
    {
    }

    /// <summary>In every frame, the first included.</summary>
    void OnMouseOver()
    {
    }

    void OnMouseExit()
    {
    }

    /// <summary>The primary button went down.</summary>
    void OnMouseDown()
    {
    }

    void OnMouseUp()
    {
    }

    /// <summary>
    /// The secondary button was clicked, with no window in front as it went down. A longer press and a drag turn the camera.
    /// </summary>
    void OnRightClick()
    {
    }
}
