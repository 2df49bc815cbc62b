/*
 * Sends invoke and cancel messages and watches the effect objects that result. The constructor
 * registers a template holding a Flame, a test effect that records its properties and whether it
 * was cancelled. An effect is tied to its ceId: a cancel message names only that id, and an id
 * cannot be taken twice while its effect runs.
 */
namespace Zuvan.Tests;

public sealed class CoordinatedEffectTests : ClientTest
{
    public CoordinatedEffectTests() => Resources.Add("Content/CoordinatedEffects/Fire/Ball", Template);

    [Theory]
    [InlineData("Fire/Ball", 5, true)]
    [InlineData("Assets/Resources/Content/CoordinatedEffects/Fire/Ball.prefab", 5, true)]
    [InlineData("Fire/Ball", CoordinatedEffect.Untracked, false)]
    public void AnEffectRunsWithItsPropertiesUntilItIsCancelledByItsId(string name, long ceId, bool cancelled)
    {
        Receive(Invoke(name, ceId));
        Flame flame = Scenes.Find<Flame>()!;
        Assert.Equal((ceId, ceId), (flame.id, flame.props!.Long("ceId")));

        Receive(Cancel(ceId));
        Step();
        // Flame only notes the cancellation, so its removal is the client's doing. An untracked
        // effect is left running, as its id does not lead back to it.
        Assert.Equal((cancelled, !cancelled), (flame.Cancelled, flame.Alive));
    }

    [Fact]
    public void AnIdIsFreeAgainAsSoonAsItsEffectIsCancelledOrGone()
    {
        Receive(Invoke("Fire/Ball", 5));
        Scenes.Find<Flame>()!.DestroyNow();
        // Invoke, cancel and invoke arrive in one batch, so the id must be free at once and not
        // only after a frame.
        Receive(Invoke("Fire/Ball", 5), Cancel(5), Invoke("Fire/Ball", 5));
        Step();
        Receive(Cancel(5));
        Step();
        Assert.Empty(Scenes.FindAll<Flame>());
    }

    [Fact]
    public void AnUnknownEffectIsSkippedButAMissingOrTakenIdIsAnError()
    {
        Receive(Invoke("Lost", 1), Invoke("Fire/Ball", 5));
        Assert.Empty(Logged.Errors);

        // Two separate errors: id 5 still belongs to the running effect, and the second message
        // carries no id.
        Receive(Invoke("Fire/Ball", 5), new InvokeEffectMessage { EffectName = "Fire/Ball" });
        Assert.Equal(2, Logged.Errors.Count);
        Logged.ExpectError("HandleInvokeEffect starting effect Fire/Ball with instanceID 0, Got Exeption ");
    }

    [Fact]
    public void AResourceManagerSuppliesTheTemplateAndItsEffectsEndThemselves()
    {
        Client.resourceManager = Spawn<Supplier>();
        Receive(Invoke("Ice/Deep/Shard", 5), Cancel(5));
        Step();
        Flame flame = Scenes.Find<Flame>()!;
        // The tag shows that the name is split after its last slash. The flame is still found a
        // frame after its cancellation, unlike one made from a template.
        Assert.Equal(("Ice/Deep/|Shard", true), (flame.Owner.Tag, flame.Cancelled));
    }

    static SceneObject Template() => new SceneObject().With<Flame>();

    static InvokeEffectMessage Invoke(string name, long ceId) => new() { EffectName = name, Args = { ["ceId"] = ceId } };

    static InvokeEffectMessage Cancel(long ceId) => new() { Args = { ["ceId"] = ceId, ["cancel"] = true } };

    sealed class Flame : CoordinatedEffect
    {
        public bool Cancelled { get; private set; }

        public override void Execute(Props props) => this.props = props;

        public override void CancelCoordEffect() => Cancelled = true;
    }

    sealed class Supplier : ZuvanResourceManager
    {
        public override SceneObject? LoadAsset(ZuvanObjectNode node, string path, string fileName) => null;

        public override SceneObject LoadAsset(Props props, string path, string fileName) =>
            new SceneObject { Tag = $"{path}|{fileName}" }.With<Flame>();
    }
}
