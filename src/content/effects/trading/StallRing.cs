/*
 * Builds an object that keeps to the player's position and carries the distance checker, its ring
 * and, if asked for, falling snow. The checker is handed the decal and the snow emitter as they
 * are made.
 */
namespace Vorlesk.Content;

/// <summary>What goes about with the player: the ring that shows whether a shop may stand here, and the snow.</summary>
static class StallRing
{
    const float SnowHeight = 9;

    /// <summary>
    /// The alias lets the blended shader's main colour be set under the name the night mode uses
    /// for its tint.
    /// </summary>
    static readonly Shader tinted = Shader.Blended.WithMainColorAlias("Stall ring", NightModeManager.TintName);

    public static SceneObject Build(bool snows)
    {
        SceneObject ring = new SceneObject("Stall ring").With<PlayerFollower>();
        return ring.With<DistanceChecker>(checker =>
        {
            checker.targetLayers = LayerMask.Of(Layers.Default, GameLayers.Targetable, GameLayers.Scenery, GameLayers.Props);
            checker.whiteColor = Color.White;
            checker.whiteColorNight = Color.Hex(0xDDE4F2);
            checker.redColor = Color.Hex(0xFF3B2E);
            checker.redColorNight = Color.Hex(0xE8382E);
            checker.decalProjector = ring.Add<Decal>(decal =>
            {
                // With no size the ring cannot be seen until one is set.
                decal.Size = Vector2.Zero;
                decal.Material = new(tinted) { Name = "Stall ring", Texture = EffectTextures.Ring };
            });
            if (snows)
                ring.With(Snow().Into(out checker.snow_particle));
        });
    }

    /// <summary>
    /// Flakes are sent downwards from 9 up, at 1 to 1.5 for 7 to 8 seconds, and so fall roughly 7
    /// to 12. They fade in and out through the clear first and last colours, and wait to be
    /// started.
    /// </summary>
    static SceneObject Snow() => new ParticleSettings
    {
        Loops = true,
        Rate = 60,
        Shape = EmitterShape.Disc,
        Radius = 16,
        Tilt = (160, 180),
        Lifetime = (7, 8),
        Speed = (1, 1.5f),
        Size = (0.06f, 0.1f),
        Colors = [Palette.Snow.WithAlpha(0), .. Enumerable.Repeat(Palette.Snow, 5), Palette.Snow.WithAlpha(0)],
    }.Cloud().Named("Snow").At(Vector3.Up * SnowHeight).Set<ParticleEmitter>(snow => snow.PlaysOnEnable = false);

    sealed class PlayerFollower : Component
    {
        /// <summary>
        /// Late in the frame, after ordinary updates have moved the player, so the ring does not
        /// trail a frame behind. Without a client or a player it stays where it was.
        /// </summary>
        protected override void OnLateUpdate()
        {
            if (ZuvanClient.Instance is not null && ClientAPI.GetPlayerObject()?.GameObject is { } player)
                Owner.Position = player.Position;
        }
    }
}
