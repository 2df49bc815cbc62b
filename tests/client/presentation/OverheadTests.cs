/*
 * Checks what is drawn over the heads of mobs and players: name plates, chat and combat texts, and
 * the sparks a monster throws under a blow. Each test drives the client as the server would,
 * through received messages or through the small helpers that raise chat and combat events, then
 * lets frames pass and reads the resulting labels. The floating texts run in two modes, chosen by
 * the pool size given to the helper: a shared pool of panels, or a panel for each mob. Frames must
 * pass between an event and its check, so the raising helper steps the game itself.
 */
using Vorlesk.Content;

namespace Zuvan.Tests;

public sealed class OverheadTests : MobTest
{
    public OverheadTests() => Spawn<Camera>().Owner.Position = new(0, 2, -8);

    /// <summary>
    /// Pairs a set of properties with the exact markup of the plate. The rows work against each
    /// other: aggressive alone leaves the plate #F6D562, and only together with a reaction of 1
    /// does it turn #FF6666. A shop title replaces the whole name, and a hidden name still leaves
    /// its empty colour tags.
    /// </summary>
    public static TheoryData<Props, string> Plates => new()
    {
        { new() { ["reaction"] = -1, ["adminLevel"] = 5 }, "\n<#F6D562>Object 8</color><#D1C900>" },
        { new() { ["adminLevel"] = 5, ["attackable"] = true }, "\n<#FF6666>Object 8</color><#D1C900>" },
        { new() { ["reaction"] = 1, ["aggressive"] = true }, "\n<#FF6666>Object 8</color><#D1C900>" },
        { new() { ["aggressive"] = true }, "\n<#F6D562>Object 8</color><#D1C900>" },
        { new() { ["xPortal"] = true, ["canShowXName"] = true }, "\n<#F6D562><sprite=12>Object 8</color><#D1C900>" },
        { new() { ["displayName"] = "Private Shop", ["shopTitle"] = "Ore" }, "<#DEDEDE>Ore" },
        { new() { ["displayName"] = "Private Shop" }, "Private Shop" },
        { new() { ["nameDisplay"] = false }, "<#9BD957></color>" },
    };

    [Theory]
    [MemberData(nameof(Plates), DisableDiscoveryEnumeration = true)]
    public void APlateFollowsTheProperties(Props properties, string text)
    {
        // The object has to exist and have its model before properties can show on a plate; the
        // half second then gives the plate time to be rewritten.
        Receive(NewObject(MobOid), Model(MobOid, "Person"), Properties(MobOid, properties));
        StepSeconds(0.5f);
        Assert.Equal(text, World.GetObjectNode(MobOid)!.GameObject!.Require<ZuvanMobName>().mobName!.Text);
    }

    [Fact]
    public void ACopyWithoutANodeStaysVisible()
    {
        // Cloned straight from the resource, so no world node belongs to it. Its material must
        // still be fully opaque after three seconds.
        SceneObject copy = Resources.Load<SceneObject>("Person")!.Clone();
        StepSeconds(3);
        Assert.Equal(1, copy.GetInChildren<MeshRenderer>()!.Material!.Color.A);
    }

    [Fact]
    public void AFullPoolGivesUpItsOldestPanelWithoutWhatWasSaidThere()
    {
        Mob();
        UGUIFloatingMobPanelController texts = FloatingTexts(poolSize: 2);
        // The first text has 130 letters and no space, so it offers no place to break and must
        // come back whole. The second is broken before both of its spaces, even though only a
        // single letter follows the last one.
        string unbroken = new('a', 130), spaced = $"{new string('a', 64)} {new string('b', 60)} c";
        Say(PlayerOid, unbroken);
        Assert.Equal(unbroken, Panel(0).chatText!.Text);
        Say(PlayerOid, spaced);
        Assert.Equal(spaced.Replace(" ", "\n "), Panel(0).chatText!.Text);

        // The player's speech already holds panel 0, so this hit takes panel 1 and fills the pool
        // of two. The bracketed line adds no bubble there, and the critical hit on the player then
        // reuses panel 0, whose earlier bubble must be gone.
        Hit("CombatDamage", MobOid, "5");
        Say(MobOid, "[to Wat] psst");
        Hit("CombatDamageCritical", PlayerOid, "0");
        Assert.Equal(("0", false), (Panel(0).combatText!.Text, Panel(0).chatPanel!.Active));
        Assert.Equal(("5", false), (Panel(1).combatText!.Text, Panel(1).chatPanel!.Active));
        StepSeconds(1);
        Assert.InRange(Panel(0).combatText!.Owner.LocalScale.X, 1.4f, 1.5f);

        UGUIFloatingMobPanel Panel(int index) => texts.ALLcombatTextData[index].FloatingPanel;
    }

    [Fact]
    public void AMobWithAPanelOfItsOwnKeepsItAfterAText()
    {
        UGUIFloatingMobPanelController texts = FloatingTexts(poolSize: 0);
        Mob();
        Hit("CombatHeal", MobOid, "9");
        // Without a pool the panels hang in the tree, and the second one found is the mob's. Once
        // the text has run out only its words go; the panel itself stays active.
        UGUIFloatingMobPanel panel = texts.Owner.GetAllInChildren<UGUIFloatingMobPanel>()[1];
        Assert.Equal("9", panel.combatText!.Text);
        StepSeconds(2);
        Assert.Equal(("", true), (panel.combatText.Text, panel.Owner.Active));
    }

    [Fact]
    public void CombatTextsStayApartAndBelowWhatTheScreenSays()
    {
        UGUIFloatingMobPanelController texts = FloatingTexts(poolSize: 3);
        Hit("CombatExpGained", PlayerOid, "55");
        Label banner = Kit.Label("Bandit: 1/2").Centered().Size(200, 20).Spawn(texts.Owner.Parent!).Require<Label>();
        // The banner starts 25 above the first text, the upper end of the range checked below, so
        // texts that rise must stop at least 14 short of it.
        banner.Owner.Position = Text(0).Owner.Position + Vector3.Up * 25;
        Hit("CombatExpGained", PlayerOid, "56");
        Hit("CombatExpGained", PlayerOid, "57");
        for (int i = 0; i < 5; i++)
        {
            // Read from top to bottom: the banner, then the texts from oldest to newest. Zipping
            // the list with itself shifted by one compares each height with the next one down.
            float[] heights = [banner.Owner.Position.Y, .. Enumerable.Range(0, 3).Select(index => Text(index).Owner.Position.Y)];
            Assert.All(heights.Zip(heights.Skip(1)), pair => Assert.InRange(pair.First - pair.Second, 14, 25));
            StepSeconds(0.2f);
        }

        Label Text(int index) => texts.ALLcombatTextData[index].FloatingPanel.combatText;
    }

    [Fact]
    public void AMonsterSparksUnderABlowUntilItIsDead()
    {
        Resources.Add("Monster", () => new SceneObject().With(Beast.Boar.Figure().With<ShakeMonster>()).Enliven(Breed.Boar));
        ParticleEmitter sparks = Mob("Monster", at: new(0, 0, 1.6f)).Owner.GetInChildren<JmafManager>()!.particle;
        Collider blow = Body.Require<AnimatorEventsManager>().character_col!;
        foreach (bool dead in (bool[])[false, true])
        {
            // Switching the collider off and on again makes a fresh contact, and the second in
            // between lets the sparks of the previous round die out. Without that pause the dead
            // round could still see the living one's sparks.
            blow.Enabled = false;
            Set(MobOid, "deadstate", dead);
            StepSeconds(1);
            blow.Enabled = true;
            Step(3);
            Assert.Equal(!dead, sparks.IsPlaying);
        }
    }

    UGUIFloatingMobPanelController FloatingTexts(int poolSize)
    {
        // Needs its namespace, because inside this class the bare name means the helper method.
        SceneObject canvas = Kit.ScreenCanvas("Canvas", Vorlesk.Content.FloatingTexts.Build());
        UGUIFloatingMobPanelController texts = canvas.As<UGUIFloatingMobPanelController>();
        // Set before the canvas is spawned and stepped, so that the values are in place when the
        // controller starts. A size of 0 also turns the pooled texts off.
        texts.CombatTextPoolAmount = poolSize;
        texts.UseNewCombatTexts = poolSize > 0;
        canvas.Spawn();
        Step();
        return texts;
    }

    /// <summary>
    /// Object ids travel as 16 hexadecimal digits, so 255 becomes 00000000000000ff.
    /// </summary>
    void Hit(string kind, long oid, string amount) => Raise("COMBAT_EVENT", kind, "", $"{oid:x16}", amount);

    void Say(long oid, string text) => Raise("CHAT_MSG_SAY", text, "", "1", $"{oid:x16}");

    void Raise(string name, params string[] arguments)
    {
        ZuvanEventSystem.DispatchEvent(name, arguments);
        Step(2);
    }
}
