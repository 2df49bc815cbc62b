/*
 * Checks how a message sent by name finds its methods: which overload an argument selects, which
 * objects and components are reached, and what happens when no method matches or one throws. Ear
 * notes the overload that ran in heard.
 */
namespace Zuvan.Engine.Tests;

public sealed class MessageTests : GameTest
{
    [Theory]
    [InlineData("text", "string")]
    [InlineData(3, "int")]
    [InlineData(3.0, "comparable")]
    [InlineData(new[] { 3 }, "nothing")]
    [InlineData(null, "nothing")]
    public void TheOverloadNearestToTheArgumentsOwnTypeIsChosen(object? argument, string overload)
    {
        Ear ear = Spawn<Ear>();

        ear.Owner.Send(nameof(Ear.Hear), argument);

        Assert.Equal([overload], ear.heard);
    }

    [Fact]
    public void DisabledComponentsReceiveAndInactiveObjectsDoNot()
    {
        Ear top = Spawn<Ear>(ear => ear.Enabled = false);
        Ear awake = SceneObject.Create("Awake", top.Owner).Add<Ear>();
        Ear asleep = SceneObject.Create("Asleep", top.Owner).Add<Ear>();
        asleep.Owner.Active = false;

        top.Owner.SendDown(nameof(Ear.Hear));
        awake.Owner.SendUp(nameof(Ear.Hear));

        // Down reaches top and awake, and up from awake reaches the same two, so each hears two
        // messages.
        Assert.Equal((2, 2, 0), (top.heard.Count, awake.heard.Count, asleep.heard.Count));
    }

    [Fact]
    public void AMissingReceiverIsSilentUnlessRequiredAndAnExceptionReachesTheSender()
    {
        SceneObject target = Spawn<Ear>().Owner;

        Assert.False(target.Send("Optional"));
        Assert.False(target.Send("Needed", required: true));
        // Throws accepts this exact type only, so the exception must arrive without a reflection
        // wrapper.
        Assert.Throws<NotSupportedException>(() => target.Send(nameof(Ear.Refuse)));
        Logged.ExpectError("Needed");
    }

    class BaseEar : Component
    {
        public readonly List<string> heard = [];

        public void Hear(IComparable _) => heard.Add("comparable");
    }

    sealed class Ear : BaseEar
    {
        public void Hear() => heard.Add("nothing");

        public void Hear(string _) => heard.Add("string");

        public void Hear(int _) => heard.Add("int");

        public void Refuse() => throw new NotSupportedException();
    }
}
