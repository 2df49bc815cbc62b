namespace Zuvan;

public enum DodgeDirectionEnum
{
    CharacterDirection,
    CameraForward,
    CameraBackward,
}

public sealed class ZuvanGeneralSettings
{
    public bool freeCamera;
    public string? language;
    public float sensitivityMouse = 0.035f;
    public float sensitivityWheelMouse = -1;
    public bool showHelmet = true;
    public bool saveCredential;
    public bool showTitle = true;
    public bool invertMouse;
    public DodgeDirectionEnum dodgeDirection;

    /// <summary>Items on the ground of this quality or better are picked up unasked.</summary>
    public int autoLootGroundMinQuality = 5;
}
