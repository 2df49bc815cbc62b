namespace Zuvan;

/// <summary>The weapons that are part of a creature's model. They can be hidden while a thrown copy flies.</summary>
public sealed class MobWeapon : Component
{
    public Renderer?[] weapons = [];

    float hideTime;
    bool hidedWeapon;

    public void ShowWeapon(bool show)
    {
        foreach (Renderer? weapon in weapons)
            weapon.OrNone?.Enabled = show;
    }

    public void HideWeapon(float seconds)
    {
        ShowWeapon(false);
        hideTime = Clock.Now + seconds;
        hidedWeapon = true;
    }

    protected override void OnUpdate()
    {
        if (!hidedWeapon || hideTime >= Clock.Now)
            return;
        hidedWeapon = false;
        ShowWeapon(true);
    }
}
