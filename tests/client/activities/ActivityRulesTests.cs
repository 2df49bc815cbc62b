/*
 * Checks small rules of the arena activities and their windows by calling them directly, mostly
 * with a table of inputs at the edges where the answer changes.
 */
namespace Zuvan.Tests;

public sealed class ActivityRulesTests : GameTest
{
    [Fact]
    public void AGateCanPlayEachOfItsSounds()
    {
        List<SoundClip> clips = [new("Rattle", 1, _ => { }), new("Creak", 1, _ => { })];
        // A fixed seed makes the twenty draws repeatable, so requiring both clips cannot fail by
        // chance.
        Dice.Seed(1);

        Assert.Equal(2, Enumerable.Range(0, 20).Select(_ => SoundOfAGate()).Distinct().Count());

        SoundClip? SoundOfAGate()
        {
            ArenaObject gate = Spawn<ArenaObject>(gate => gate.soundClip = clips);
            gate.PlaySound();
            return gate.Get<SoundSource>()!.Clip;
        }
    }

    /// <summary>
    /// Hours from 22 to 2 run past midnight: 2:00 is inside only when the ends count, and 2:01
    /// never is. Equal hours, 0 and 0, mean open all day.
    /// </summary>
    [Theory]
    [InlineData(18, 20, 18, 0, true, false)]
    [InlineData(18, 20, 18, 1, true, true)]
    [InlineData(18, 20, 20, 1, false, false)]
    [InlineData(22, 2, 22, 0, true, false)]
    [InlineData(22, 2, 0, 0, true, true)]
    [InlineData(22, 2, 2, 0, true, false)]
    [InlineData(22, 2, 2, 1, false, false)]
    [InlineData(0, 0, 0, 0, true, true)]
    public void AnArenasRowIncludesTheEndsOfItsHoursAndItsDetailsDoNot(
        int opens, int closes, int hour, int minute, bool inRow, bool inDetails)
    {
        var arena = new ArenaEntry { StartHour = opens, EndHour = closes };

        Assert.Equal(inRow, arena.IsOpenAt(hour, minute, endsIncluded: true));
        Assert.Equal(inDetails, arena.IsOpenAt(hour, minute, endsIncluded: false));
    }

    /// <summary>
    /// 60.5 already takes the minute form, exactly 60 does not, and 3725 stays at 62 minutes
    /// because there is no hour part.
    /// </summary>
    [Theory]
    [InlineData(3725, "62:05")]
    [InlineData(60.5f, "1:00")]
    [InlineData(60, "60")]
    [InlineData(9.5f, "9")]
    public void TheTimerShowsMinutesOnlyAboveOne(float seconds, string text) => Assert.Equal(text, UGUITimer.TextFor(seconds));

    [Theory]
    [InlineData(86401, "Expires in :1 days")]
    [InlineData(86400, "Expires in :24 hour")]
    [InlineData(90, "Expires in :1 minutes")]
    [InlineData(60, null)]
    public void VipTimeIsToldInItsLargestUnit(float seconds, string? text) =>
        Assert.Equal(text, UGUIVipWindow.TimeLeftText(seconds));
}
