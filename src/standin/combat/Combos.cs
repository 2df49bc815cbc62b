namespace Vorlesk.StandIn;

/// <summary>The plain attack: one "/ability2" starts the blows, and the next ends them.</summary>
public sealed class Combos : CombatFeature
{
    /// <summary>Seconds from the start of a combo to its first blow.</summary>
    const float WindUp = 0.2f;
    const string Playing = "isPlayingCombo";
    const float BlowSeconds = 0.75f, ReachSlack = 0.5f;

    /// <summary>Seconds that a player may strike the air, for fun or after a kill, before hearing that there is no enemy.</summary>
    const double PatienceSeconds = 2;

    /// <summary>A client that lets go removes the buff and also repeats the command, which must not start it anew.</summary>
    const double RestSeconds = 0.3;

    protected internal override void SetUp()
    {
        OnCommand("/ability2", Switch);
        OnMessage<AutoAttackMessage>(StrikeOnce);
    }

    protected internal override void OnJoining(Player player) => player.Properties[Playing] = false;

    protected internal override void OnTick(float seconds)
    {
        foreach (Player player in World.Players.Where(player => player.Is(Playing)))
        {
            Combo combo = player.State<Combo>();
            if (combo.Ability is not { } ability || World.Now < combo.NextBlow)
                continue;
            combo.NextBlow = World.Now + BlowSeconds;
            Combat.Alert(player);
            if (TurnToFoe(player, combo, ability) is { } struck)
                Combat.Strike(player, struck, ability);
        }
    }

    /// <summary>An ability takes the place of the next blow.</summary>
    internal void PutOff(Player player) => player.State<Combo>().NextBlow = World.Now + 2 * BlowSeconds;

    internal static bool IsAhead(Player player, WorldObject foe) =>
        Vector3.Dot(player.Rotation * Vector3.UnitZ, ((foe.Position - player.Position) with { Y = 0 }).Normalized) > 0.5f;

    /// <summary>Keeps the property in step with the effect, however that came or went.</summary>
    internal void Follow(Player player)
    {
        bool playing = Auras.Has(player, EffectIds.Combo);
        if (!playing && player.Is(Playing))
            player.State<Combo>().RestsUntil = World.Now + RestSeconds;
        player.Change(Playing, playing);
    }

    /// <summary>
    /// Faces the target, or else an attacker, or else, for want of any target, whoever is ahead. The player hears why it
    /// strikes nobody, though each reason only once in a combo.
    /// </summary>
    WorldObject? TurnToFoe(Player player, Combo combo, AbilityRow ability)
    {
        WorldObject? target = World.Find(combo.Target);
        bool isChosen = target is not null && Combat.CanHarm(player, target);
        List<WorldObject> foes = Combat.FoesAround(player, player.Position, ability.Range + ReachSlack);
        WorldObject? foe = foes.Find(each => each == target) ?? foes.Find(each => Creatures.FoeOf(each) == player);

        // Whoever holds on after a kill has not asked for another fight.
        if (!isChosen && target is not { IsDead: true })
            foe ??= foes.Find(each => IsAhead(player, each));

        if (foe is not null)
        {
            combo.Target = isChosen ? combo.Target : foe.Oid;
            combo.LastFoeAt = World.Now;
            Visuals.Play(Visuals.Turn, player, foe);
        }
        else if (isChosen || World.Now > combo.LastFoeAt + PatienceSeconds)
        {
            string reason = isChosen ? "Target is too far away" : "There is no enemy in reach";
            if (combo.Complaints.Add(reason))
                player.Decline(reason);
        }

        return foe;
    }

    /// <summary>A click on a foe within arm's length is one blow.</summary>
    void StrikeOnce(Player player, AutoAttackMessage click)
    {
        Combo combo = player.State<Combo>();
        if (player.IsDead || player.Is(Playing) || World.Now < combo.NextBlow ||
            AbilityRows.Find(AbilityIds.Strike) is not { } blow ||
            Combat.FoesAround(player, player.Position, blow.Range).Find(foe => foe.Oid == click.ObjectId) is not { } struck)
        {
            return;
        }

        combo.NextBlow = World.Now + BlowSeconds;
        Combat.Alert(player);
        Visuals.Play(Visuals.Swing, player, struck);
        World.After(WindUp, () => Combat.Strike(player, struck, blow));
    }

    void Switch(Player player, Command command)
    {
        if (command.FirstNumber is not { } id || AbilityRows.Find(id) is not { Deed: Deed.Combo } ability)
            return;
        Combo combo = player.State<Combo>();
        if (player.Is(Playing))
        {
            Auras.Remove(player, EffectIds.Combo);
        }
        else if (!player.IsDead && World.Now >= combo.RestsUntil)
        {
            World.Feature<Casting>().MakeRoom(player);
            Combat.Alert(player);

            // Tapping the key is no faster than holding it.
            double firstBlow = Math.Max(combo.NextBlow, World.Now + WindUp);
            combo.Ability = ability;
            combo.Target = command.Target;
            combo.NextBlow = firstBlow;
            combo.LastFoeAt = World.Now;
            combo.Complaints.Clear();
            Auras.Apply(player, EffectIds.Combo, player);
            TurnToFoe(player, combo, ability);
        }
    }

    sealed class Combo
    {
        public AbilityRow? Ability { get; set; }
        public long Target { get; set; }
        public double NextBlow { get; set; }
        public double RestsUntil { get; set; }
        public double LastFoeAt { get; set; }
        public HashSet<string> Complaints { get; } = [];
    }
}
