/*
 * Puts together what floats over a figure. AddTo gives the figure its name component, then hangs a
 * health bar, badges and an emoji emitter on it, the last two placed by the figure's height.
 * Floating makes the world canvas for the health bar, and can do so for other bars. Configure sets
 * the look of names and marks once in the shared settings, with the clearance, mark size and
 * hiding layers that the badges use too.
 */
using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

/// <summary>What floats over a figure, from its head upwards: health bar, name plate, mark or badge, emoji.</summary>
static class Plates
{
    const float BarClearance = 0.17f;
    const float PlateClearance = 0.3f;
    const float EmojiClearance = 1.2f;
    const int MarkSize = 3;

    /// <summary>
    /// The length is 0 at the middle and 1 where the circle touches the texture's sides. Ease is
    /// given 1 at 0.004 from the radius 0.97 and 0 at 0.016, so the line lies between 0.954 and
    /// 0.986, clear of the border, and is faint even at its strongest.
    /// </summary>
    static readonly Texture rangeRing = Texture.Paint(256, 256, uv =>
        Color.White.WithAlpha(0.16f * Maths.Ease((0.016f - MathF.Abs((uv * 2 - Vector2.One).Length() - 0.97f)) / 0.012f)));

    static readonly GameLocal<SceneObject> range = new(() => new SceneObject("Range")
        .With<Decal>(decal =>
        {
            decal.Size = new(5);
            decal.Material = new(Shader.Blended) { Name = "Range", Texture = rangeRing };
        })
        .AsTemplate());

    /// <summary>
    /// One set of layers for names, health bars and badges, so that they vanish behind the same
    /// things.
    /// </summary>
    static LayerMask Walls => LayerMask.Of(Layers.Default, GameLayers.Scenery);

    public static void Configure(ZuvanSettings store)
    {
        store.mobNameHiddenBy = Walls;
        store.mobNameFont = FontWeight.SemiBold;
        store.mobNameAlignment = TextAlign.Bottom;
        store.mobNamePosition = Vector3.Up * PlateClearance;
        store.mobNameOutlineWidth = 0.24f;
        store.npcInfoSpriteAsset = Marks.Sheet;
        store.npcInfoTextSize = MarkSize;
        store.npcInfoTextPosition = default;
        store.questNewText = Marks.Tag(Marks.QuestAvailable);
        store.questProgressText = Marks.Tag(Marks.QuestInProgress);
        store.questConcludableText = Marks.Tag(Marks.QuestDone);
        store.shopText = Marks.Tag(Marks.Shop);
        store.bankText = Marks.Tag(Marks.Bank);
        store.blacksmithText = Marks.Tag(Marks.Blacksmith);
        store.craftingText = Marks.Tag(Marks.Crafting);
    }

    // A rider's head is as far above the figure's origin as a walker's, so nothing moves for a mount.
    public static void AddTo(SceneObject figure, float height) => figure
        .Add(new ZuvanMobName { height = height, mountedPosition = default, titleOnSelf = true }).Owner
        .With(HealthBar(), Badges(height), Emoji(height));

    /// <summary>A canvas for a bar over something. It stays off until the bar has something to show.</summary>
    /// <param name="hiddenBy">No scenery cuts the bar, but what is on these layers hides all of it.</param>
    public static SceneObject Floating(string name, SceneObject bar, float metresPerUnit = 0.008f, LayerMask hiddenBy = default)
    {
        SceneObject canvas = WorldCanvas(bar, metresPerUnit).Named(name).Pinned(Anchor.Center);
        // Done once the bar is inside, so that the whole tree gets the layer.
        canvas.SetLayerOfTree(Layers.UI);
        canvas.Require<Canvas>().HiddenBy = hiddenBy;
        canvas.Require<Canvas>().Enabled = false;
        // NearShrink takes the scale it finds at its start as the full one, and leaves it alone
        // while the canvas is off. From 5.5 in front of the camera it shrinks with the depth, to
        // half at 2.75 and to a tenth at the least.
        return canvas.With<NearShrink>();
    }

    static SceneObject HealthBar()
    {
        // At 0.008 metres a unit, the bar is 0.96 m wide and 0.16 m high.
        SceneObject bar = Bar(Theme.Health, height: 20).Width(120);
        return Floating("Health bar", bar, hiddenBy: Walls).With<ZuvanHealthBar>(health =>
        {
            health.prop = "health";
            health.propMax = "health-max";
            health.coliderAdditionalHeight = Vector3.Up * BarClearance;
            // Part goes by name and throws if the bar has no "Fill"; the same holds for "Text".
            health.fillImage = bar.Part("Fill").As<Image>();
            health.fillText = bar.Part("Text").FontSize(15).As<Label>();
        });
    }

    static SceneObject Badges(float height)
    {
        // Made before the component is added, because Badge hangs each picture on it while the
        // fields are being filled.
        var holder = new SceneObject("Badges");
        return holder.With<AdminLevel>(badges =>
        {
            badges.admin = Badge(Marks.Administrator);
            badges.mod = Badge(Marks.Moderator);
            badges.redEmpire = Badge(Marks.RedEmpire);
            badges.blueEmpire = Badge(Marks.BlueEmpire);
            badges.rangeAttack = range.Value;
            badges.mountedPosition = default;
        });

        SceneObject Badge(Sprite picture)
        {
            // Starts inactive, for AdminLevel to hold. Over a figure 1.8 high it sits at 2.1.
            var badge = new SceneObject(picture.Name) { Active = false, Layer = Layers.UI }
                .At(Vector3.Up * (height + PlateClearance));
            holder.With(badge);
            return badge.With<WorldText>(text =>
            {
                text.Text = Marks.Tag(picture);
                text.Sprites = Marks.Sheet;
                text.HiddenBy = Walls;
                text.FontSize = MarkSize;
                text.SmallestOnScreen = 22;
                text.LargestOnScreen = 38;
                text.Lift = 1.9f;
            });
        }
    }

    static SceneObject Emoji(float height)
    {
        // A single particle that stays with the figure. It swells to 1.2 of its size in the first
        // 8% of its 2.6 seconds, about 0.2, and settles to 1 by 16%. The six whites ahead of the
        // clear colour hold the fade back to the end.
        SceneObject burst = new ParticleSettings
        {
            Burst = 1,
            Lifetime = 2.6f,
            Speed = 0,
            Gravity = -0.08f,
            Size = 0.62f,
            Growth = Curve.Eased((0, 0.1f), (0.08f, 1.2f), (0.16f, 1), (1, 1)),
            Colors = [.. Enumerable.Repeat(Color.White, 6), Color.White.WithAlpha(0)],
            Follows = true,
        }.Cloud().Named("Emoji").At(Vector3.Up * (height + EmojiClearance));
        ParticleEmitter emitter = burst.Require<ParticleEmitter>();
        // Without this the burst would go off whenever the figure is enabled, with no emoji
        // chosen.
        emitter.PlaysOnEnable = false;
        return burst.With<EmojiDialog>(dialog =>
        {
            dialog.particle = emitter;
            // The spread gives each dialog a collection of its own.
            dialog.emoji = [.. Emojis.All];
        });
    }
}
