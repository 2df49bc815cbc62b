/*
 * Plan builds the arena once, on the first Build, and each Build then makes new scene objects from
 * it. AddRing sets walls, stands and lamps around a circle of sixteen sides and leaves two
 * opposite sides open; AddPen, called once for each team, fills such a gap with a gatehouse and a
 * portcullis and fences the pen behind it. North is +Z, and a side of -1 or 1 mirrors a pen across
 * the centre.
 */
namespace Vorlesk.Content;

/// <summary>The arena: a walled ring of sand between two stands, with a team's pen behind a gate at either end.</summary>
static class ProvingRing
{
    const float Radius = 12, PenEnd = 21, PenHalfWidth = 3;
    const float WalkableRadius = 26;
    /// <summary>
    /// AddRing's tests for stands and lamps count on eight sides between gates, so they must change
    /// along with this number.
    /// </summary>
    const int Sides = 16;

    static readonly Color southTeam = Palette.Water, northTeam = Palette.Roof.Shaded(1.2f);
    static readonly Lazy<Landscape> plan = new(Plan);

    static readonly SoundClip rattle = Synth.Sound("Chain",
        [new(Wave.Noise, 120, 3, 0.2f) { Attack = 0.2f }, .. new Tone(Wave.String, 310, 0.09f, 0.16f).Repeated(24, 0.12f)]);

    static readonly SoundClip creak = Synth.Sound("Winch",
        [new(Wave.Saw, 70, 3, 0.08f) { SlideTo = 105, Attack = 0.3f, Vibrato = 1.5f, VibratoHertz = 11 },
            .. new Tone(Wave.Noise, 900, 0.06f, 0.22f).Repeated(12, 0.25f)]);

    public static SceneObject Build() => plan.Value.Build();

    static Landscape Plan()
    {
        var land = new Landscape("Proving Ring", new Ground(160, Height));
        Mesh sand = ArenaPieces.Sand(Radius);
        land.Add(() => Landscape.Drawn(sand, castsShadows: false));
        AddRing(land);
        AddPen(land, side: -1, southTeam);
        AddPen(land, side: 1, northTeam);

        Ground ground = land.Ground;
        // Trees start at 30, beyond the walls at 26, so none stands in a fighter's way.
        land.AddTrees(ground.Sow(6, 54, place => place.Length() > WalkableRadius + 4 ? 0.5f : 0, 0.9f, 1.6f), 0.35f,
            new(Plants.Pine, 85), new(Plants.FarPine));
        // Bare path colour up to 20 from the centre, fading into turf at 26, where the walkable
        // ground ends.
        return land.Finish(place => ground.Turf(place).LerpTo(Palette.Path, Ground.Near(place, default, PenEnd - 1, PenEnd + 5)),
            WalkableRadius);
    }

    static void AddRing(Landscape land)
    {
        Mesh southStand = ArenaPieces.Stand(southTeam), northStand = ArenaPieces.Stand(northTeam);
        for (int side = 0; side < Sides; side++)
        {
            // Sides 0 and 8 give 0: they are the north and south gates, which AddPen fills.
            int fromGate = side % (Sides / 2);
            if (fromGate == 0)
                continue;
            var (sin, cos) = MathF.SinCos(MathF.Tau * side / Sides);
            var outwards = new Vector2(sin, cos);
            // Turns a piece to face the centre: side 4, due east, gets 270.
            float inwards = 180 + 360f * side / Sides;
            land.Place(ArenaPieces.Wall, outwards * Radius, inwards,
                new(ArenaPieces.WallLength, ArenaPieces.WallHeight, ArenaPieces.WallThickness));
            // Five sides of each half circle carry a stand; those next to a gate have none. Sides
            // 4 and 12 lie due east and west, where the cosine is 0 but for rounding. The margin
            // of 0.1 gives both to the south, where a test against 0 could split them.
            if (fromGate is > 1 and < 7)
                land.Place(cos > 0.1f ? northStand : southStand, outwards * (Radius + 1.6f), inwards);
            // Sides 2, 6, 10 and 14, the four diagonals, with each lamp just inside the wall.
            if (fromGate is 2 or 6)
                land.AddLamp(outwards * (Radius - 0.7f), inwards);
        }
    }

    /// <param name="side">-1 for the south, 1 for the north.</param>
    static void AddPen(Landscape land, int side, Color team)
    {
        float gate = side * Radius, end = side * PenEnd;
        land.Place(ArenaPieces.Gatehouse(team), new(0, gate));
        // Three runs, open towards the ring. For the south they go from (-3, -12) to (-3, -21),
        // across to (3, -21) and back to (3, -12).
        land.AddFence(new(-PenHalfWidth, gate), new(-PenHalfWidth, end), new(PenHalfWidth, end), new(PenHalfWidth, gate));
        land.AddLamp(new(PenHalfWidth + 1.4f, side * (Radius + 1.2f)), 270);
        // The gate is set at height 0 without asking the ground, which holds only while Height
        // keeps the arena flat.
        land.Add(() => Gate().At(new(0, 0, gate)));
    }

    static SceneObject Gate()
    {
        SceneObject gate = Landscape.Prop(ArenaPieces.Portcullis);
        gate.Add(new BoxCollider
        {
            Center = Vector3.Up * ArenaPieces.GateHeight / 2,
            Size = new(ArenaPieces.WallLength, ArenaPieces.GateHeight, 0.3f),
        });
        // The collider reaches from the ground to GateHeight, so a move of that same distance
        // lifts its lower edge to where its top was.
        gate.Add(new ArenaObject { moveDistanceY = ArenaPieces.GateHeight, soundClip = [rattle, creak] });
        return gate;
    }

    /// <summary>
    /// Exactly 0 within 28 of the centre, which covers the ring, both pens and the walkable ground;
    /// the hills have their full height from 40 on.
    /// </summary>
    static float Height(Vector2 place) => Ground.Rim(place, 30, 20) * (1 - Ground.Near(place, default, WalkableRadius + 2, 40));
}
