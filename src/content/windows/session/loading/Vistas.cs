/*
 * Paints the loading screen's landscapes as SVG text and makes a sprite of each. An Hour holds the
 * colours, sun and seed of one picture, and a Painter appends its shapes to a single string. Later
 * shapes cover earlier ones, so Paint goes from the sky to the nearest pines. Text and random
 * numbers carry on from step to step, so a Painter serves for one call of Paint.
 */
using System.Text;

namespace Vorlesk.Content;

/// <summary>The paintings of the loading screen: ridge behind ridge of the highlands, in several lights.</summary>
static class Vistas
{
    const int Width = 1280;
    const int Height = 720;

    public static Sprite Dawn { get; } =
        Paint("Dawn", new(0x4C84CC, 0xFFE2BC, 0xFFF6DE, 0xC4CCD8, 0x1E4A40, new(880, 250), Seed: 3));

    public static Sprite Day { get; } =
        Paint("Day", new(0x3F86D4, 0xE2F0EE, 0xFFFBE8, 0xA6CBE4, 0x22562F, new(300, 130), Seed: 8));

    public static Sprite Evening { get; } =
        Paint("Evening", new(0x2E64C0, 0xFFCF8E, 0xFFF0C8, 0xF2BE8E, 0x1C3F2E, new(440, 270), Seed: 5));

    /// <summary>Standing stones among the pines, where the others have a village.</summary>
    public static Sprite Stones { get; } =
        Paint("Stones", new(0x2F6FB4, 0xFFE2A2, 0xFFF4D0, 0xCBD6A4, 0x123A2C, new(960, 190), Seed: 12) { HasVillage = false });

    /// <summary>
    /// The painter is made inside the lambda, so each run starts with empty text and a newly seeded
    /// generator.
    /// </summary>
    static Sprite Paint(string name, Hour hour) => Sprite.FromSvg(Width, Height, () => new Painter(hour).Paint(), name: name);

    /// <param name="Shade">The colour of what is nearest. Farther things fade from it to the haze.</param>
    sealed record Hour(uint Zenith, uint Horizon, uint Light, uint Haze, uint Shade, Vector2 Sun, int Seed)
    {
        public bool HasVillage { get; init; } = true;
    }

    sealed class Painter(Hour hour)
    {
        readonly StringBuilder svg = new();
        /// <summary>
        /// The seed fixes the whole sequence. Each call of Between takes one number from it, so
        /// adding, removing or moving a call changes whatever is painted afterwards.
        /// </summary>
        readonly Random random = new(hour.Seed);

        public string Paint()
        {
            Sky();
            // From here distance falls from 0.8 to 0.05, so each ridge is darker than the one
            // behind it. The village, at 0.2, stands out dark against its hill at 0.28, and the
            // stones, at 0.34, stand out pale.
            Peaks(foot: 470, tallest: 270, distance: 0.8f);
            Peaks(foot: 500, tallest: 170, distance: 0.62f);
            Pines(Hill(level: 470, distance: 0.46f), count: 90, height: 26, distance: 0.46f);
            Func<float, float> villageHill = Hill(level: 520, distance: 0.28f);
            Pines(villageHill, count: 26, height: 54, distance: 0.28f);
            if (hour.HasVillage)
                Village(villageHill, distance: 0.2f);
            else
                StandingStones(villageHill, distance: 0.34f);
            Func<float, float> nearest = Hill(level: 610, distance: 0.05f);
            // These pines frame the picture and leave its middle open. They grow with their
            // distance from the centre at 640: the one at 30 is 610 away, so it gets 183 to 256
            // plus 40, while the one at 190 gets 135 to 189 plus 40.
            foreach (float x in (float[])[30, 115, 190, 1110, 1185, 1260])
                Pine(x, nearest(x), Between(0.3f, 0.42f) * MathF.Abs(x - Width / 2) + 40, distance: 0.05f);
            return svg.ToString();
        }

        float Between(float least, float most) => least + (most - least) * random.NextSingle();

        /// <summary>
        /// At 0 this is the pure shade, at 1 the pure haze.
        /// </summary>
        Color At(float distance) => Color.Hex(hour.Shade).LerpTo(Color.Hex(hour.Haze), distance);

        void Shape(Color color, params IEnumerable<Vector2> corners) => svg.Append(
            $"""<polygon fill="#{color.ToHex()}" points="{string.Join(' ', corners.Select(at => $"{at.X:F1},{at.Y:F1}"))}"/>""");

        void Sky()
        {
            // The horizon colour is reached at 0.58 of the height, about 418, which is above the
            // feet of the peaks, and it holds from there down. X6 keeps leading zeros, so that
            // each colour has six digits.
            svg.Append($"""
                <linearGradient id="sky" x1="0" y1="0" x2="0" y2="1">
                  <stop offset="0" stop-color="#{hour.Zenith:X6}"/><stop offset=".58" stop-color="#{hour.Horizon:X6}"/>
                </linearGradient>
                <radialGradient id="glow">
                  <stop offset="0" stop-color="#{hour.Light:X6}" stop-opacity=".6"/>
                  <stop offset="1" stop-color="#{hour.Light:X6}" stop-opacity="0"/>
                </radialGradient>
                <rect width="{Width}" height="{Height}" fill="url(#sky)"/>
                <circle cx="{hour.Sun.X}" cy="{hour.Sun.Y}" r="220" fill="url(#glow)"/>
                <circle cx="{hour.Sun.X}" cy="{hour.Sun.Y}" r="44" fill="#{hour.Light:X6}"/>
                """);
        }

        void Peaks(float foot, float tallest, float distance)
        {
            // The back range is 162 to 270 tall, so only some of its peaks get snow. The second
            // range stays under 170 and gets none.
            const float SnowLine = 180;
            Color lit = At(distance), shaded = At(distance - 0.08f), snow = lit.LerpTo(Color.Hex(hour.Light), 0.7f);
            // The row starts near the left edge and runs past the right one. Even the smallest
            // peak, 102 tall, is about 285 wide at its base, more than the longest step of 260, so
            // neighbours overlap.
            for (float x = Between(-60, 40); x < Width + 100; x += Between(150, 260))
            {
                float height = tallest * Between(0.6f, 1), sunward = x < hour.Sun.X ? 1 : -1;
                Vector2 top = new(x, foot - height), spur = new(x + Between(-40, 40), foot + 60);
                Vector2 near = new(x + sunward * height * 1.4f, foot + 60), far = new(x - sunward * height * 1.4f, foot + 60);
                // The dark triangle covers the whole peak, then the lit one covers the part
                // between the spur and the side towards the sun.
                Shape(shaded, top, far, near);
                Shape(lit, top, near, spur);
                if (height < SnowLine)
                    continue;
                Vector2 Down(Vector2 edge, float share) => top.LerpTo(edge, share);
                // The middle corner reaches less far down than its neighbours, which gives the
                // snow a notched lower edge.
                Shape(snow.LerpTo(shaded, 0.45f), top, Down(far, 0.24f), Down((far + spur) / 2, 0.17f), Down(spur, 0.27f));
                Shape(snow, top, Down(near, 0.22f), Down((near + spur) / 2, 0.16f), Down(spur, 0.27f));
            }
        }

        /// <summary>Gives the height of its crest along the picture.</summary>
        Func<float, float> Hill(float level, float distance)
        {
            (float slow, float quick) = (Between(0, MathF.Tau), Between(0, MathF.Tau));
            // Y grows downwards, so a smaller value is a higher crest. The waves add up to at most
            // 32 either way: level 520 stays between 488 and 552.
            float Crest(float x) => level + 24 * MathF.Sin(x / 210 + slow) + 8 * MathF.Sin(x / 83 + quick);
            // This makes 33 points, from 0 to 1280. The last one meets the right edge only because
            // Width is a multiple of 40.
            IEnumerable<Vector2> crest = Enumerable.Range(0, Width / 40 + 1).Select(i => new Vector2(40 * i, Crest(40 * i)));
            Shape(At(distance), [.. crest, new(Width, Height), new(0, Height)]);
            return Crest;
        }

        void Pines(Func<float, float> ground, int count, float height, float distance)
        {
            for (int i = 0; i < count; i++)
            {
                float x = Between(0, Width);
                Pine(x, ground(x) + 4, height * Between(0.6f, 1.2f), distance);
            }
        }

        void Pine(float x, float ground, float height, float distance)
        {
            const int Tiers = 4;
            for (int tier = 0; tier < Tiers; tier++)
            {
                // Each tier starts 0.2 of the height above the last but is 0.42 tall, so tiers
                // overlap. At height 100 the half widths are 26.4, 20.4, 14.4 and 8.4, and the tip
                // ends 96 above the ground.
                float bottom = ground + 6 - height * 0.2f * tier, reach = height * 0.06f * (Tiers + 0.4f - tier);
                Shape(At(distance), new(x - reach, bottom), new(x + reach, bottom), new(x, bottom - height * 0.42f));
            }
        }

        void StandingStones(Func<float, float> ground, float distance)
        {
            foreach ((float x, float half, float height) in ((float, float, float)[])
                [(520, 13, 62), (578, 16, 96), (640, 15, 74), (706, 17, 108), (766, 14, 84), (822, 12, 48)])
            {
                // Height counts from the foot, which is sunk 10 below the crest, so a stone of 62
                // rises 52 above it.
                float foot = ground(x) + 10, top = foot - height;
                Vector2 crest = new(x + half * 0.7f, top), corner = new(x + half, foot);
                Shape(At(distance), new(x - half, foot), corner, crest, new(x - half * 0.6f, top + 9));
                Shape(At(distance + 0.16f), new(x + half * 0.2f, foot), corner, crest, new(x + half * 0.1f, top + 4));
            }
        }

        void Village(Func<float, float> ground, float distance)
        {
            foreach ((float x, float half, float wall) in ((float, float, float)[])
                [(610, 22, 24), (668, 28, 38), (722, 13, 78), (770, 26, 28), (830, 19, 22)])
            {
                // The two tens cancel out, so the wall's height counts from the crest while its
                // sill lies 10 below.
                float sill = ground(x) + 10, eaves = sill - 10 - wall;
                Shape(At(distance), new(x - half, sill), new(x + half, sill), new(x + half, eaves), new(x - half, eaves));
                Shape(At(distance).LerpTo(Palette.Roof, 0.35f),
                    new(x - half - 6, eaves + 1), new(x + half + 6, eaves + 1), new(x, eaves - 28));
                // Panes start 9 in from the wall and repeat every 15. A half width of 28 gives
                // offsets -19, -4 and 11, so three panes; a half width of 13 gives one.
                for (float pane = x - half + 9; pane < x + half - 9; pane += 15)
                    svg.Append($"""<rect x="{pane}" y="{eaves + 9}" width="7" height="10" fill="#{Palette.Flame.ToHex()}"/>""");
            }
        }
    }
}
