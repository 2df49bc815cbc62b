namespace Zuvan;

/// <summary>A pip for each round that the player can hold, full for those that are held.</summary>
public sealed class UGUIAmmoFrame : Component
{
    /// <summary>The pips, each with an image.</summary>
    public List<SceneObject> ammoSprites = [];

    public Sprite fullSprite = null!, emptySprite = null!;
    public string prop = "ammoCount", propMax = "ammoCapacity";

    int count, capacity;

    protected override void OnStart()
    {
        this.FollowPlayer(prop, player => Show(player.Properties.Int(prop, count), capacity));
        this.FollowPlayer(propMax, player => Show(count, player.Properties.Int(propMax, capacity)));
        Show(count, capacity);
    }

    void Show(int held, int most)
    {
        count = held;
        capacity = most;
        foreach ((int i, SceneObject pip) in ammoSprites.Index())
        {
            pip.Active = i < capacity;
            pip.Get<Image>()?.Sprite = i < count ? fullSprite : emptySprite;
        }
    }
}
