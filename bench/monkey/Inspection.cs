using Dornwix;
using Vorlesk.StandIn;
using Vorlesk.Testing;

namespace Vorlesk.Bench;

/// <summary>Closes everything by its own buttons, and then holds the game to having let go of the hero.</summary>
sealed class Inspection(Guide guide, Eyes eyes, Hands hands, Journal journal, Coverage coverage)
{
    const int MostClosings = 60;

    /// <summary>Longer than any timed lock or cast.</summary>
    const float Patience = 8;

    const float Stride = 0.2f;

    static readonly string[] waysOut = ["Close", "Cancel", "Resume", "OK", "Reject", "Close shop"];

    /// <summary>Where each attempt drags a window whose Close is out of reach. An open menu may cover one such place.</summary>
    static readonly Vector2[] clearings = [new(0.35f, 0.7f), new(0.6f, 0.5f), new(0.2f, 0.4f)];

    static readonly Key[] directions = [Key.W, Key.S, Key.A, Key.D];

    readonly Dictionary<string, (Key, Key)> shippedKeys = [];

    /// <summary>The hero, while it is in the world, alive and at no stall.</summary>
    Player? FreeHero => guide.Hero is { IsDead: false } hero && !hero.Is("playerShop") ? hero : null;

    public void Run()
    {
        journal.Note("closing everything");
        foreach ((string name, ZuvanKeyDefinition binding) in Hotkeys.Bindings!.AllBindings)
            shippedKeys.TryAdd(name, (binding.key, binding.altKey));

        // A question can come at any moment, and a fight can break a cast. What is stuck stays so.
        string? complaint = null;
        foreach (Vector2 clearing in clearings)
        {
            CloseEverything(clearing * Screen.Size);
            if (FreeHero is not { } hero)
                return;
            complaint = Complaint(hero);
            if (FreeHero != hero)
                return;
            if (complaint is null)
                break;
        }

        coverage.Inspections++;
        eyes.Calm();
        if (complaint is null)
            return;
        journal.GotStuck($"{complaint} On screen: {string.Join(" | ", OnScreen.Labels().Select(label => label.PlainText))}");

        // So that one fault is counted once.
        FreeHero?.LogOut();
    }

    static string? Leftover()
    {
        // First, because no window gets its turn to be closed while a question stays in front.
        if (UGUIConfirmationPanel.Instance is { showing: true } question)
            return $"A question shows: {question.confirmationText.Text}";
        if (ZuvanSettings.Required.isWindowOpened())
            return $"A window counts as open: {string.Join(", ", ZuvanSettings.Required.OpenWindows)}.";
        UGUIZuvanActivatable? grey = Scenes.FindAll<UGUIZuvanActivatable>()
            .Find(icon => icon is { Source: UGUIInventorySlot, icoImage.Greyed: true });
        return grey is null ? null : $"A bag icon is grey: {grey}.";
    }

    static bool IsReady(ZuvanAbility ability) => ability.GetLongestActiveCooldown() is not { IsRunning: true };

    // Any key may be bound, even the left button, and a window that every click toggles cannot be closed.
    void RestoreKeys()
    {
        foreach ((string name, ZuvanKeyDefinition binding) in Hotkeys.Bindings!.AllBindings)
            (binding.key, binding.altKey) = shippedKeys[name];
    }

    void CloseEverything(Vector2 clearing)
    {
        for (int closed = 0; closed < MostClosings && guide.Hero is not null && CloseSomething(clearing); closed++)
            coverage.Look();
        if (ZuvanSettings.UIHasFocus())
            hands.Press([Key.Escape]);

        // A hero who has been told to chase its target breaks off its own casts.
        if (InputControllerExtension.Instance is { AutoAttack: true } switches)
            switches.ToggleClickToMove();
    }

    bool CloseSomething(Vector2 clearing)
    {
        RestoreKeys();

        // An open More panel may cover a whole title bar.
        bool isCapturing = UGUIControls.IsCapturing && UGUIConfirmationPanel.Instance is not { showing: true };
        if (isCapturing || MoreMenu.Instance is { IsOpen: true })
        {
            hands.Press([Key.Escape]);
            return true;
        }

        eyes.Look();
        if (eyes.Named("Code").FirstOrDefault(spot => spot.Window.Get<AntiAFKProtection>() is not null) is { } field)
        {
            hands.Click(field);
            hands.Type(guide.ReadCaptcha());
            hands.Press([Key.Return]);
            return true;
        }

        Spot? wayOut = eyes.Named(waysOut).FirstOrDefault()
            ?? (UGUIConfirmationPanel.Instance is { showing: true } ? eyes.Named("Yes").FirstOrDefault() : null);
        if (wayOut is not null)
        {
            hands.Click(wayOut);
            return true;
        }

        // A window that was dragged half off the screen, or under the HUD, has to be pulled out first.
        Spot? bar = eyes.All
            .Where(spot => spot.Is<UGUIPanelTitleBar>() && spot.Element.FindChild("Close") is { Active: true })
            .SelectMany(spot => spot.Slices(8))
            .LastOrDefault(slice => slice.IsUncovered);
        if (bar is not null)
        {
            hands.Drag(bar.Point, clearing, $"{bar} into view");
            return true;
        }

        // An open drop-down covers all else, and takes the next click.
        Spot? covered = eyes.All.FindLast(spot => spot.Element.Name == "Close" && !spot.IsUncovered);
        if (covered is not null)
            hands.Click(covered);
        return covered is not null;
    }

    string? Complaint(Player hero)
    {
        if (!hands.WaitUntil(() => FreeHero is null || Leftover() is null, seconds: 1 + 2 * hands.LongestAnswer))
            return Leftover();
        bool IsPastLocks() => FreeHero is null || (!Casting.IsBusy(hero) && Zuvan3rdPersonInput.Instance!.noMoveTime == 0);
        hands.WaitUntil(IsPastLocks, Patience);
        if (!Walks(hero) && !WalksInTheOpen(hero))
            return "The hero cannot walk.";
        return Casts(hero) ? null : "The hero cannot cast.";
    }

    // The guide may have stood it against a wall.
    bool WalksInTheOpen(Player hero)
    {
        FreeHero?.Place(hero.Scene.Arrival);
        hands.WaitOutLoading();
        return Walks(hero);
    }

    /// <summary>As the server sees it.</summary>
    bool Walks(Player hero) => Array.Exists(directions, key =>
    {
        Vector3 start = hero.Position;
        hands.Press([key], seconds: 0.3f);
        return hands.WaitUntil(() => FreeHero is null || hero.DistanceTo(start) > Stride, hands.LongestAnswer);
    });

    /// <summary>The server answers a cast with a cooldown.</summary>
    bool Casts(Player hero)
    {
        if (FreeHero is null)
            return true;
        ZuvanAbility dodge = Abilities.Required.GetAbility(AbilityIds.Dodge)!;
        ZuvanAbility ability = Abilities.Required.PlayerAbilities.Find(known =>
            known is { targetSubType: TargetSubType.Self, cooldownLength: > 0, aoeType: not "LocationRadius" } && IsReady(known))
            ?? dodge;
        if (!hands.WaitUntil(() => FreeHero is null || IsReady(ability), Patience))
            return false;
        FreeHero?.Set(Stats.Mana, hero.Stat(Stats.ManaMax));
        journal.Note($"casting {ability.name}");
        return FreeHero is null || (ability.Activate() && hands.WaitUntil(() => FreeHero is null || !IsReady(ability), Patience));
    }
}
