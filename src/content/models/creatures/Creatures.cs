/*
 * Registers a building function under a resource path for each animal, bandit, mount and villager.
 * Each builder starts from a figure, then adds sockets, sounds, tags and behaviour. Animals and
 * the bandit pass through Monster, which puts the model under a parent; the hog and the mounts
 * make a parent of their own, and a villager's figure is itself the root. Many steps look up bones
 * or components that earlier steps put there, so the order of the chained calls matters.
 */
namespace Vorlesk.Content;

/// <summary>The templates of everyone whom the server plays, and of the horse.</summary>
static class Creatures
{
    /// <summary>
    /// Shared by the hoof speaker and the voice, so that both carry equally far.
    /// </summary>
    const int HorseReach = 25;

    /// <summary>
    /// Of the horse's capsule. A rider's bubbles and numbers are lifted by as much, so it ends below the saddle.
    /// </summary>
    const float HorseBodyHeight = 1.1f;

    /// <summary>
    /// The key is used as the end of the resource path, the figure's name and the portrait's name.
    /// Villager also tests for "Merchant", so renaming that key would lose its sign.
    /// </summary>
    static readonly Dictionary<string, PersonLook> villagers = new()
    {
        ["Farmer"] = new(Physique.Male, Outfit.Tunic) { Cloth = Palette.DryGrass.Shaded(0.8f), Beard = 1, Hair = 1 },
        ["Merchant"] = new(Physique.Female, Outfit.Tunic) { Cloth = Palette.Roof, HairColor = Palette.Straw },
        ["Smith"] = new(Physique.Male,
        Outfit.Leather)
        { Cloth = Palette.Iron, Beard = 2, Head = 1, SkinColor = Color.Hex(0xB9835C) },
        ["Elder"] = new(Physique.Male, Outfit.Robe) { Cloth = Palette.Water, Beard = 2, HairColor = Palette.Snow },
        ["Herbalist"] = new(Physique.Female, Outfit.Robe) { Cloth = Palette.Pine, Hair = 3, SkinColor = Color.Hex(0x8D5B3E) },
        ["Banker"] = new(Physique.Male, Outfit.Robe) { Cloth = Palette.Roof.Shaded(0.7f), Beard = 1, Hair = 2 },
        ["Guard"] = new(Physique.Male, Outfit.Plate) { Helmet = 0 },
    };

    /// <summary>
    /// Hands over functions rather than finished objects. Paths must stay distinct, companions'
    /// included: "Snow Wolf" becomes Creatures/SnowWolf and "Frost Courser" becomes
    /// Mounts/FrostCourser.
    /// </summary>
    public static void Register()
    {
        Resources.Add("Creatures/Wolf", () => Animal(Beast.Wolf, Breed.Wolf).Portrayed(Portraits.Wolf));
        Resources.Add("Creatures/Boar", () => Animal(Beast.Boar, Breed.Boar).Portrayed(Portraits.Boar));
        Resources.Add("Creatures/Hog", Hog);
        Resources.Add("Creatures/Bandit", Bandit);
        Resources.Add("Mounts/Horse", () => Horse(Beast.Horse));
        foreach (Companion companion in Companions.All)
            Register(companion);
        foreach (var (trade, look) in villagers)
            Resources.Add($"Villagers/{trade}", () => Villager(trade, look));
    }

    static void Register(Companion companion)
    {
        if (companion.IsMount)
        {
            // The beast is made inside the function, so each run builds a new one with its own
            // mesh.
            Resources.Add($"Mounts/{companion.Key}", () => Horse(Beast.HorseOf(companion.Coat, companion.Trim)));
            return;
        }

        Resources.Add($"Creatures/{companion.Key}", () =>
            Animal(Beast.WolfOf(companion.Coat, companion.Trim), Breed.Wolf).Portrayed(Icons.Named(companion.Key)));
    }

    /// <summary>The model is a child of its own, so that a blow can shake it.</summary>
    static SceneObject Monster(SceneObject model, Breed breed)
    {
        // The name has to be taken before the next line overwrites it, or every monster would be
        // called "Model".
        var monster = new SceneObject(model.Name);
        model.Name = "Model";
        model.Add<ShakeMonster>(shake =>
        {
            shake.shakeDuration = 0.18f;
            shake.shakeMagnitude = 0.04f;
        });
        return monster.With(model).Enliven(breed).Tagged(DistanceChecker.MonsterTag);
    }

    /// <summary>It has a person's sockets, so that any effect finds its place; what it casts comes from its jaws.</summary>
    static SceneObject Animal(Beast beast, Breed breed) => Monster(beast.Figure(), breed).With<ZuvanMobAppearance>(sockets =>
    {
        // Monster has already attached the model by now, so the search from the owner finds the
        // bones. One bone name serves every beast.
        foreach (string slot in (string[])["Head", "Main Hand", "Off Hand"])
            sockets.SetSocketTransform(slot, sockets.Owner.FindInTree(Beast.Head));
        foreach (string slot in (string[])["Torso", "Shoulder"])
            sockets.SetSocketTransform(slot, sockets.Owner.FindInTree(Beast.Body));
    });

    static SceneObject Hog()
    {
        SceneObject model = Beast.Boar.Figure();
        // The hog is a boar scaled by the ratio of the two breeds' heights. The scale goes on the
        // child, so the root keeps a scale of one.
        model.LocalScale = Vector3.One * Breed.Hog.Height / Breed.Boar.Height;
        return new SceneObject("Hog").With(model).With<ZuvanMobAppearance>().Enliven(Breed.Hog).Portrayed(Portraits.Boar)
            .Tagged(DistanceChecker.NpcTag);
    }

    static SceneObject Bandit()
    {
        var look = new PersonLook(Physique.Male, Outfit.Fur) { Cloth = Palette.Roof.Shaded(0.6f), Beard = 1, Face = 1, Hair = 4 };
        SceneObject bandit = Monster(look.Figure("Bandit"), Breed.Person).With<ZuvanMobAppearance>(HumanSockets.Fit);
        // Two axes are needed because one hangs from the hand's socket and the other lies beside
        // the bandit under his root. The sockets must be fitted first, or there would be no hand
        // to hang it from.
        SceneObject held = Landscape.Drawn(Arms.Axe), dropped = Landscape.Drawn(Arms.Axe);
        bandit.Require<ZuvanMobAppearance>().GetSocketTransform(HumanSockets.MainHand.Name).With(held);

        // As he falls, the axe leaves his hand and clatters to the ground.
        dropped.LocalPosition = new(0.7f, 0.05f, -0.3f);
        dropped.LocalAngles = new(0, 30, -90);
        // Hidden until death, when NPCManager's two lists swap it for the held one.
        dropped.Active = false;
        return bandit.With(dropped).Portrayed(Portraits.Of("Bandit", look))
            .With<MobWeapon>(arms => arms.weapons = [held.Get<Renderer>()])
            .With<NPCManager>(death =>
            {
                death.objToDisable = [held];
                death.objToEnable = [dropped];
            })
            .With<NpcSounds>(sounds =>
            {
                // Looked up and not added here, so an earlier step must have given the bandit his
                // sound source.
                sounds.audioSource = bandit.Get<SoundSource>();
                sounds.clip1 = FigureSounds.Pick;
            });
    }

    static SceneObject Villager(string trade, PersonLook look)
    {
        SceneObject villager = look.Figure(trade).With<ZuvanMobAppearance>(HumanSockets.Fit).Enliven(Breed.Person)
            .With<AnimatorDelay>().Portrayed(Portraits.Of(trade, look)).Tagged(DistanceChecker.NpcTag);
        return trade == "Merchant" ? villager.WithVisitedSign() : villager;
    }

    static SceneObject Horse(Beast beast)
    {
        SceneObject model = beast.Figure().With<Animator>(animator => animator.Graph = AnimatorGraphs.Horse);
        // Brings a rider's hips, not his feet, to the saddle point, measured from the Body bone.
        // With Body at 1.05 and the saddle at 1.6, the height is 0.55 less the height of the hips.
        // As a child of Body, the socket moves with the gait.
        Vector3 seat = Beast.Saddle - Human.Skeleton[Human.Hips] - beast.Skeleton[Beast.Body];
        SceneObject saddle = new Socket("Saddle", Beast.Body, seat).AddTo(model);
        SceneObject dust = HoofDust();
        model.Add<SureFeet>(feet =>
        {
            // The bones are found by name in the built model, and each one must exist.
            feet.legs = [.. Beast.LegBones.Select(leg => model.FindInTree(leg)!)];
            feet.groundMask = LayerMask.Of(Layers.Default);
        });
        model.With(dust).With<MobSoundSetChild>().Add<Horse>(horse =>
        {
            horse.audioSource = model.AddSpeaker(GameMixer.Current.Footsteps, HorseReach);
            horse.particle1 = dust.Get<ParticleEmitter>();
            // Fore and hind match the clips, whose foreStep is PlaySoundStep1 and hindStep
            // PlaySoundStep2.
            horse.step1 = FigureSounds.ForeHoof;
            horse.step2 = FigureSounds.HindHoof;
            horse.spawn_sound = Voices.Whinny;
        });

        return new SceneObject("Horse").With(model)
            .With<MobSoundSet>(voice =>
            {
                voice.jumpSound = [Voices.Snort];
                voice.maxDistance = HorseReach;
            })
            .With<Mover>(body =>
            {
                // The centre below is half of this, 0.55, so the capsule runs from the ground at 0
                // up to 1.1.
                body.Height = HorseBodyHeight;
                body.Radius = 0.5f;
                body.Center = Vector3.Up * HorseBodyHeight / 2;
            })
            .With<ZuvanMount>(mount =>
            {
                mount.mountSocket = saddle;
                mount.groundMask = LayerMask.Of(Layers.Default);
            });
    }

    static SceneObject HoofDust()
    {
        SceneObject dust = new ParticleSettings
        {
            Burst = 3,
            Radius = 0.35f,
            Lifetime = (0.4f, 0.7f),
            Speed = 0.4f,
            Size = (0.35f, 0.6f),
            Colors = Particles.Fading(Palette.Path.WithAlpha(0.5f)),
        }.Cloud().At(new(0, 0.1f, -0.3f));
        // Keeps dust from puffing up when the mount appears; the Horse component holds the
        // emitter.
        dust.Require<ParticleEmitter>().PlaysOnEnable = false;
        return dust;
    }
}
