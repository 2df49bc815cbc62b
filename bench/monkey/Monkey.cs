/*
 * Plays the game one turn at a time: each call of Act looks at the screen, then heads for the
 * world, moves on to something new, or fiddles with what is there. Time is counted in the
 * journal's actions, against which the end of a visit and the last moment in the world are set.
 * What to use is chosen from the eyes' lists, which are only as fresh as their last Look, and
 * weighed by the coverage's counts; the hands then carry it out. Chance comes from the one Random
 * that is passed in, so an added or reordered draw changes the rest of a seed's run.
 */
using Vorlesk.StandIn;

namespace Vorlesk.Bench;

/// <summary>
/// Clicks, drags and types on whatever is visible. It favours what has just appeared and what it has used least, because even
/// chances would hardly get three clicks deep into a window.
/// </summary>
sealed class Monkey
{
    const int ShortestVisit = 10, LongestVisit = 120;

    /// <summary>After so many actions outside the world it makes for the way in, and after so many it has found none.</summary>
    const int Dawdling = 25, Lost = 3000;

    /// <summary>
    /// HeadForTheWorld also compares the names "Sign in" and "Create" literally, to fill in their
    /// fields first, so a renamed button must change there too.
    /// </summary>
    static readonly string[] waysIn = ["Sign in", "Connect", "Enter world", "Create", "Continue", "OK", "Yes"];
    static readonly string[] waysBack = ["Back", "Close", "Cancel"];

    /// <summary>Too long to be found by chance, and all that concerns NFTs lies behind it.</summary>
    static readonly string[] wayToLinkTheWallet =
        ["More button", "Wallet button", "Scan", "Approve", "Check ownership", "Approve"];

    static readonly (string Name, string Password)[] accounts =
        [(DemoAccount.Name, DemoAccount.Password), (DemoAccount.AdminName, DemoAccount.AdminPassword)];

    readonly Eyes eyes = new();
    readonly Journal journal;
    readonly Coverage coverage;
    readonly Random random;
    readonly Hands hands;
    readonly Guide guide;
    readonly Inspection inspection;
    /// <summary>
    /// Both are values of journal.Actions. Since lastInWorld starts at 0, the first sign-in counts
    /// as time outside from the very start.
    /// </summary>
    int visitEnds, lastInWorld;

    public Monkey(HeadlessHost host, StandInServers servers, Journal journal, Coverage coverage, Random random)
    {
        this.journal = journal;
        this.coverage = coverage;
        this.random = random;
        hands = new(host, journal, (float)servers.LongestAnswer.TotalSeconds);
        guide = new(servers.World, hands, journal, coverage, random);
        inspection = new(guide, eyes, hands, journal, coverage);
    }

    public void Act()
    {
        // In the other cases it goes on acting while the game loads, so that input during loading
        // is tried too.
        if (Hands.IsLoading && random.OneIn(4))
            hands.WaitOutLoading();
        coverage.Look();
        eyes.Look();
        if (guide.Hero is not null)
            lastInWorld = journal.Actions;
        // Exactly 0 while there is a hero, as lastInWorld has just been set. Last seen in the
        // world at action 500, it is 26 at action 526, the first count above Dawdling.
        int outside = journal.Actions - lastInWorld;
        if (outside > Lost)
        {
            // This makes the benchmark fail but not stop. Starting the count afresh puts the next
            // such complaint more than 3000 actions away.
            journal.GotStuck($"No way leads from the scene {Scenes.ActiveName} into the world.");
            lastInWorld = journal.Actions;
        }

        // From 1 to 25 actions outside it only fiddles, even if the visit is over.
        if (outside > Dawdling && !random.OneIn(4))
            HeadForTheWorld();
        else if (outside == 0 && journal.Actions >= visitEnds)
            MoveOn();
        else
            Fiddle();
    }

    // Now and then it leaves with its windows open, as a player does.
    void MoveOn()
    {
        // The end of a visit is 0 only before the first one, so the first arrival is followed by
        // an inspection without fail, later ones in three cases of four.
        if (visitEnds == 0 || !random.OneIn(4))
            inspection.Run();
        if (UGUIWalletConnect.Instance is { IsConnected: false } && random.OneIn(12))
            Follow(wayToLinkTheWallet);
        else if (random.OneIn(5))
            OpenFromMore();
        else
            guide.ShowSomething();
        eyes.Look();
        // The upper bound is exclusive: a visit lasts 10 to 119 actions if windows have opened,
        // otherwise 10 to 19.
        visitEnds = journal.Actions + random.Next(ShortestVisit, eyes.Opened.Count > 0 ? LongestVisit : 2 * ShortestVisit);
    }

    /// <summary>Clicks those of the controls that it finds, in order.</summary>
    void Follow(string[] way)
    {
        // A control that is not found is passed over and the rest still tried. Each click can
        // change the screen, hence the new look for every name.
        foreach (string name in way)
        {
            eyes.Look();
            if (eyes.Named(name).FirstOrDefault() is { } spot)
                hands.Click(spot);
            hands.Wait(0.6f);
        }
    }

    void OpenFromMore()
    {
        eyes.Look();
        if (eyes.Named("More button").FirstOrDefault() is not { } more)
            return;
        hands.Click(more);
        // Without this second look, Newest would not hold what the click has just brought up.
        eyes.Look();
        if (coverage.Controls.Rarest(eyes.Newest.Where(spot => spot.Is<Button>()), spot => spot.Element.Path) is { } entry)
            hands.Click(entry);
    }

    void HeadForTheWorld()
    {
        // Only the list that was drawn is searched. If none of its names is visible the turn goes
        // to Fiddle, even if the other list would have had a match.
        List<Spot> ways = [.. eyes.Named(random.OneIn(5) ? waysBack : waysIn)];
        if (ways.Count == 0)
        {
            Fiddle();
            return;
        }

        Spot way = random.Pick(ways);
        bool signsIn = way.Element.Name == "Sign in";
        if (signsIn)
        {
            (string name, string password) = random.Pick(accounts);
            Fill("Username or email", name);
            Fill("Password", password);
        }
        else if (way.Element.Name == "Create")
        {
            Fill("Character name", Vocabulary.NewName(random));
        }

        hands.Click(way);

        // Whoever always starts over before distant servers have answered never gets in.
        if (signsIn && random.OneIn(2))
            hands.WaitUntil(() => Hands.IsLoading, seconds: 10);
    }

    void Fill(string field, string text)
    {
        // A missing field is skipped, and the caller still clicks its button.
        if (eyes.Named(field).FirstOrDefault() is not { } spot)
            return;
        hands.Click(spot);
        hands.Type(text);
    }

    void Fiddle()
    {
        // The bounds add up, so a share is the difference from the bound before: Drag has 76 - 64
        // = 12 in a hundred, and DragAnywhere only the number 99. A new case shifts the bounds
        // after it.
        switch (random.Next(100))
        {
            case < 58: Click(); break;
            case < 64: RightClick(); break;
            case < 76: Drag(); break;
            case < 86: PressKey(); break;
            case < 88: hands.Press([Vocabulary.HeldKey(random)], seconds: random.NextSingle()); break;
            case < 94: ClickAnywhere(); break;
            case < 97: Scroll(); break;
            case < 99: Chat(); break;
            default: DragAnywhere(); break;
        }
    }

    void Click()
    {
        if (Choose(spot => spot.Is<IClickHandler>() || spot.Is<IPressHandler>()) is not { } spot)
        {
            ClickAnywhere();
            return;
        }

        hands.Click(spot.Point, spot, times: random.OneIn(12) ? 2 : 1);
        // Types only if the click has selected an input field on this very element, and the
        // element has outlived the click.
        if (UiEvents.Selected?.Get<InputField>() is not { } field || !spot.Element.Alive || field.Owner != spot.Element)
            return;
        hands.Type(Vocabulary.Entry(random, field));
        if (random.OneIn(3))
            hands.Press([Key.Return]);
    }

    // A button has no use for it.
    void RightClick()
    {
        if (Choose(spot => spot.Element.GetAll<IClickHandler>().Exists(handler => handler is not Control)) is { } spot)
            hands.Click(spot.Point, spot, Key.Mouse1);
        else
            ClickAnywhere();
    }

    void Drag()
    {
        Spot? from = random.OneIn(5)
            ? Choose(spot => spot.Is<IDragHandler>())
            : Choose(spot => spot.Is<UGUIZuvanActivatable>());
        if (from is null)
        {
            hands.Press([Key.I]);
            return;
        }

        // Without a target, by chance or because nothing suits, the drag ends at a random point.
        Spot? to = random.OneIn(8) ? null : Choose(spot => spot.Is<IDropHandler>() || spot.Is<UGUIZuvanActivatable>());
        Vector2 end = to?.Point ?? random.PointOnScreen();
        hands.Drag(from.Point, end, $"{from} to {(object?)to ?? end}", halfway: random.OneIn(10) ? PressKey : null);
    }

    void PressKey() => hands.Press(Vocabulary.Chord(random));

    void ClickAnywhere()
    {
        // The hero and whoever it has come to see are about the middle.
        Vector2 point = random.PointOnScreen().LerpTo(Screen.Size / 2, random.NextSingle());
        hands.Click(point, $"{point} {UiEvents.TopAt(point)}", random.OneIn(5) ? Key.Mouse1 : Key.Mouse0);
    }

    void DragAnywhere()
    {
        Vector2 from = random.PointOnScreen();
        // The drag covers three tenths of the way to the second point: from x = 100 towards 600 it
        // ends at 250.
        Vector2 to = from.LerpTo(random.PointOnScreen(), 0.3f);
        hands.Drag(from, to, $"{from} {UiEvents.TopAt(from)} to {to}", random.OneIn(2) ? Key.Mouse1 : Key.Mouse0);
    }

    void Scroll()
    {
        Spot? over = Choose(spot => spot.Element.GetInParents<IScrollHandler>() is not null);
        Vector2 point = over?.Point ?? random.PointOnScreen();
        // Draws -5 to 3, so 0 can come up.
        hands.Scroll(point, (object?)over ?? point, random.Next(-5, 4));
    }

    void Chat()
    {
        hands.Press([Key.Return]);
        if (!ZuvanSettings.UIHasFocus())
            return;
        hands.Type(Vocabulary.ChatLine(random));
        hands.Press([Key.Return]);
    }

    Spot? Choose(Predicate<Spot> suits)
    {
        const int Tries = 12, Rivals = 3;
        // Two in ten favour the newest spots, seven the least used window, and one goes straight
        // to everything. FindAll and InRarestWindow return lists of their own, so the removal
        // below leaves the eyes' lists alone.
        List<Spot> favoured = random.Next(10) switch
        {
            < 2 => eyes.Newest.FindAll(suits),
            < 9 => InRarestWindow(eyes.Opened.FindAll(suits)),
            _ => [],
        };
        if (!random.OneIn(4))
            favoured.RemoveAll(spot => waysBack.Contains(spot.Element.Name));
        // Ways back are struck only from the favoured spots; the fallback can still choose them.
        return Among(favoured) ?? Among(eyes.All.FindAll(suits));

        // Takes the least used of the first three uncovered spots among at most twelve picks. It
        // can come back empty although an uncovered spot exists that was not picked.
        Spot? Among(List<Spot> spots) => coverage.Controls.Rarest(
            random.Picks(spots, Tries).Where(spot => spot.IsUncovered).Take(Rivals),
            spot => spot.Element.Path);
    }

    List<Spot> InRarestWindow(List<Spot> spots)
    {
        // A window stays in the running if one of up to four picked spots is uncovered, which
        // spares testing them all. A group is never empty, so window[0] below exists.
        IEnumerable<List<Spot>> windows = spots.GroupBy(spot => spot.Window)
            .Select(window => window.ToList())
            .Where(window => random.Picks(window, 4).Any(spot => spot.IsUncovered));
        return coverage.Windows.Rarest(windows, window => window[0].Window.Name) ?? [];
    }
}
