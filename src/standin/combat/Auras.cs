/*
 * Keeps the timed effects on all bodies in one flat list, with one entry for each pair of body and
 * effect id. Apply and Remove change that list, then tell the client about any shield and publish
 * what is left on the body. The tick sends out due pulses through Combat and ends what has run its
 * time. Combat calls back into Absorb before it takes health, and into Clear when a body dies, so
 * the list can change in the middle of a tick.
 */
namespace Vorlesk.StandIn;

/// <summary>The buffs and debuffs on everyone, with their pulses and shields.</summary>
public sealed class Auras : CombatFeature
{
    const double PulseSeconds = 1;

    readonly List<Aura> auras = [];

    public bool Has(WorldObject body, int effect) => Find(body, effect) is not null;

    /// <summary>
    /// Of builds a new list on each call, so a caller may apply or remove effects while it walks
    /// through this.
    /// </summary>
    public IEnumerable<EffectRow> On(WorldObject body) => Of(body).Select(aura => aura.Effect);

    /// <summary>The effects as clients read them, with the times that are left as of now.</summary>
    public LinkedList<object?> Listed(WorldObject body) => new(Of(body).Select(Describe));

    /// <summary>An effect that is already there starts afresh, with one more stack if it has room.</summary>
    public void Apply(WorldObject body, int effect, WorldObject source)
    {
        // A repeat keeps the first entry, and with it the id, Source, StartedAt and pulse rhythm;
        // only stacks, end and shield change.
        Aura? aura = Find(body, effect);
        if (aura is null)
            auras.Add(aura = new(body, World.Feature<EffectTable>()[effect], source, World.NewOid(), World.Now));
        EffectRow row = aura.Effect;
        // A new entry has no stacks yet, so this makes it one. With a limit of 3, four uses give
        // 1, 2, 3, 3.
        aura.Stacks = Math.Min(aura.Stacks + 1, row.StackLimit);
        // An effect without a length gets an end that the tick can't reach, and lasts until
        // something removes it.
        aura.EndsAt = row.Seconds > 0 ? World.Now + row.Seconds : double.PositiveInfinity;
        aura.Shield = row.Absorbs;
        SendShield(aura);
        Publish(body);
    }

    public void Remove(WorldObject body, int effect)
    {
        if (Find(body, effect) is not { } aura)
            return;
        auras.Remove(aura);
        // The shield is emptied first so that SendShield reports zero, and the entry is already
        // off the list so that Publish no longer counts it.
        aura.Shield = default;
        SendShield(aura);
        Publish(body);
    }

    /// <summary>
    /// Remove changes the shared list, which is possible here because the loop runs over the copy
    /// from Of.
    /// </summary>
    public void Clear(WorldObject body) => Of(body).ForEach(aura => Remove(body, aura.Effect.Id));

    public void Cleanse(WorldObject body) =>
        Of(body).FindAll(aura => !aura.Effect.IsBuff).ForEach(aura => Remove(body, aura.Effect.Id));

    /// <summary>Returns the damage that gets through.</summary>
    public int Absorb(WorldObject body, int damage)
    {
        // One shield takes the blow alone; what it can't hold goes to health, not to a second
        // shield.
        if (Of(body).Find(aura => aura.Shield.Amount > 0) is not { } shield)
            return damage;
        int absorbed = Math.Min(damage, shield.Shield.Amount);
        // Each blow costs one hit, whatever its size. A shield of (100, 3) struck for 40 becomes
        // (60, 2); one of (30, 3) struck for 50 ends and lets 20 through.
        shield.Shield = (shield.Shield.Amount - absorbed, shield.Shield.Hits - 1);
        if (shield.Shield is { Amount: > 0, Hits: > 0 })
            SendShield(shield);
        else
            Remove(body, shield.Effect.Id);
        return damage - absorbed;
    }

    protected internal override void SetUp() => OnExtension("zv.REMOVE_BUFF", (player, request) =>
    {
        // The request names the entry's own id, not the effect's. Debuffs and ids that aren't on
        // this player are ignored.
        if (Of(player).Find(aura => aura.Id == request.Long("id")) is { Effect.IsBuff: true } buff)
            Remove(player, buff.Effect.Id);
    });

    protected internal override void OnJoining(Player player) => player.Properties["effects"] = new LinkedList<object?>();

    protected internal override void OnSceneEntered(Player player) => Of(player).ForEach(SendShield);

    /// <summary>
    /// Goes by the bearer, so effects that this player laid on others run on.
    /// </summary>
    protected internal override void OnLeaving(Player player) => auras.RemoveAll(aura => aura.Body == player);

    /// <summary>
    /// Walks a copy, yet asks the live list about each entry only when its turn comes, so whatever
    /// an earlier pulse removed is skipped.
    /// </summary>
    protected internal override void OnTick(float seconds)
    {
        // A pulse can kill, which takes the victim's other effects with it.
        foreach (Aura aura in auras.ToList().Where(auras.Contains))
        {
            // The pulse comes before the end, so one that falls due on the last tick still lands.
            // If it kills, Remove finds nothing and returns.
            if (World.Now >= aura.NextPulse)
                Pulse(aura);
            if (World.Now >= aura.EndsAt)
                Remove(aura.Body, aura.Effect.Id);
        }
    }

    List<Aura> Of(WorldObject body) => auras.FindAll(aura => aura.Body == body);

    Aura? Find(WorldObject body, int effect) => auras.Find(aura => aura.Body == body && aura.Effect.Id == effect);

    void Pulse(Aura aura)
    {
        // Counted from now, so a late tick delays the pulses after it instead of bunching them up.
        aura.NextPulse = World.Now + PulseSeconds;
        // The sign picks healing or harm: a pulse of -5 with 3 stacks deals 15 damage, which a
        // shield on the body can still absorb.
        int amount = aura.Effect.Pulse * aura.Stacks;
        if (amount > 0)
            Combat.Restore(aura.Source, aura.Body, Stats.Health, Stats.HealthMax, amount);
        else if (amount < 0)
            Combat.Damage(aura.Source, aura.Body, -amount, new(aura.Effect.School));
    }

    void Publish(WorldObject body)
    {
        body.Set("effects", Listed(body));
        if (body is not Player player)
            return;

        // A toggle is on, and a combo plays, for as long as its effect lasts.
        IEnumerable<int> toggles = AbilityRows.Rows.Where(row => row.IsToggle && Has(player, row.Leaves)).Select(row => row.Id);
        player.Send("activeToggle", new Props().SetList("num", "a", toggles));
        World.Feature<Combos>().Follow(player);
        Progression.Refresh(player);
    }

    string Describe(Aura aura)
    {
        // An endless effect has length 0 and must skip the subtraction, as its end is infinite.
        // With 4 of 10 seconds to go, left is 4000 and length 10000.
        long length = Milliseconds(aura.Effect.Seconds), left = length > 0 ? Milliseconds(aura.EndsAt - World.Now) : 0;
        return string.Join(
            ',', aura.Effect.Id, aura.Stacks, aura.Effect.IsBuff, 0, left, true, length, 0, 0,
            Milliseconds(aura.StartedAt), aura.Id);
    }

    static void SendShield(Aura aura)
    {
        // The row holds the full shield and the entry what remains of it; effects that absorb
        // nothing, and bodies that aren't players, send nothing.
        if (aura is not { Body: Player player, Effect.Absorbs: { Amount: > 0 } full })
            return;
        player.Set($"shield_{aura.Effect.Name}", aura.Shield.Amount > 0);
        player.Send("shieldUpdate", new()
        {
            ["name"] = aura.Effect.Name,
            ["sMax"] = full.Amount,
            ["sCur"] = aura.Shield.Amount,
            ["cMax"] = full.Hits,
            ["cCur"] = aura.Shield.Hits,
        });
    }

    sealed class Aura(WorldObject body, EffectRow effect, WorldObject source, long id, double startedAt)
    {
        public WorldObject Body => body;
        public EffectRow Effect => effect;
        public WorldObject Source => source;
        public long Id => id;
        public double StartedAt { get; } = startedAt;
        public double NextPulse { get; set; } = startedAt + PulseSeconds;
        public double EndsAt { get; set; }
        public int Stacks { get; set; }
        public (int Amount, int Hits) Shield { get; set; }
    }
}
