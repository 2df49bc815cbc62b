namespace Zuvan;

/// <summary>Brings the quest log to the front at a press on the panel that carries it.</summary>
public sealed class UGUIQuestReadPanel : Component, IPressHandler
{
    public SceneObject questLogPanel = null!;

    public void OnPointerDown(PointerEvent pointer) => ZuvanUIUtility.BringToFront(questLogPanel);
}
