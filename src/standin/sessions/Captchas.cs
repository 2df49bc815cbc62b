/*
 * Shows a player a picture of a number and waits for them to type it. Ask draws the code, keeps it
 * in the player's Check and sends the picture; Judge compares each reply with it. A right answer
 * clears the code and the demand for it, while the third wrong one logs the player out. A null
 * Code means that no answer is awaited.
 */
namespace Vorlesk.StandIn;

/// <summary>The check against unattended play, which "/captcha" calls up. Three wrong answers end the session.</summary>
public sealed class Captchas : Feature
{
    const int MostTries = 3;
    const int Width = 200;
    const int Height = 50;

    /// <summary>The digits as strokes, each 16 wide and 28 high.</summary>
    static readonly string[] digits =
    [
        "M8 0C-2 0-2 28 8 28S18 0 8 0", "M3 6 9 0V28", "M1 6C2-3 17-2 15 8 14 14 4 20 0 28H16",
        "M1 3C14-5 21 11 7 13 23 14 16 35 0 25", "M12 28V0L0 19H17", "M15 0H3L1 13C21 5 21 36 0 26",
        "M13 1C-3-2-4 28 8 28 20 28 18 5 1 16", "M0 0H16L5 28", "M8 13C-3 9 1 0 8 0S19 9 8 13-1 28 8 28 20 17 8 13",
        "M3 27C19 30 20 0 8 0-4 0-2 23 15 12",
    ];

    protected internal override void SetUp()
    {
        OnCommand("/captcha", (player, _) => Ask(player));
        OnExtension("web3manager.CAPTCHA_CODE", Judge);
    }

    /// <summary>Gives the code that the player must type.</summary>
    public string Ask(Player player)
    {
        var check = player.State<Check>();
        // The upper bound is exclusive, so the code runs from 10000 to 99999 and has five digits,
        // which is what the picture has room for.
        check.Code = $"{World.Random.Next(10_000, 100_000)}";
        // A new code brings a new set of tries, even if the last one was not solved.
        check.Tries = 0;
        player.Set("captchaCode", Picture(check.Code));
        player.Set("needVerification", true);
        return check.Code;
    }

    /// <summary>What the picture shows that the player was sent last; empty once they have typed it.</summary>
    public static string CodeFor(Player player) => player.State<Check>().Code ?? "";

    static void Judge(Player player, Props reply)
    {
        var check = player.State<Check>();
        // Replies that come unasked, or after the right answer, are ignored and do not count as
        // tries.
        if (check.Code is null)
            return;
        if (reply.String("answer").Trim() == check.Code)
        {
            check.Code = null;
            player.Set("needVerification", false);
            return;
        }

        // Raised before it is sent, so the client hears 1, 2 and 3. The code stays the same
        // between tries.
        player.Set("captchaTries", ++check.Tries);
        if (check.Tries >= MostTries)
            player.LogOut();
    }

    string Picture(string code)
    {
        // Each character picks its strokes by its distance from '0'. The five places start at x =
        // 24, 58, 92, 126 and 160, so the last digit ends near 176 of the 200 units. Each is moved
        // down by 8 to 13 and turned by up to 16 degrees either way about (8, 14), the middle of
        // its 16 by 28 box.
        IEnumerable<string> strokes = code.Select((digit, place) => $"""
            <path d="{digits[digit - '0']}" transform="translate({24 + place * 34} {World.Random.Next(8, 14)})
                rotate({World.Random.Next(-16, 17)} 8 14)"/>
            """);
        var sprite = Sprite.FromSvg(Width, Height, $"""
            <rect width="{Width}" height="{Height}" rx="3" fill="#E6D9B8"/>
            <path d="M0 34Q50 4 100 26T200 16M0 12Q60 48 120 30T200 40" fill="none" stroke="#B59468" stroke-width="1.5"/>
            <g fill="none" stroke="#4A3320" stroke-width="3" stroke-linecap="round" stroke-linejoin="round">
                {string.Concat(strokes)}
            </g>
            """);
        // Drawn at twice the size of its coordinates, 400 by 100 pixels, and sent as text in a
        // property.
        return Convert.ToBase64String(sprite.ToTexture(Width * 2, Height * 2).EncodePng());
    }

    sealed class Check
    {
        public string? Code { get; set; }

        public int Tries { get; set; }
    }
}
