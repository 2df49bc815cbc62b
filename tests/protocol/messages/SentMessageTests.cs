namespace Zuvan.Tests;

public sealed class SentMessageTests
{
    const string Nine = "0000000000000009";
    const string Two = "0000000000000002";
    const string UnitX = "3F800000 00000000 00000000";
    const string UnitZ = "00000000 00000000 3F800000";
    const string Identity = "00000000 00000000 00000000 3F800000";

    public static TheoryData<BaseWorldMessage, string> Messages => new()
    {
        {
            new DirectionMessage { Timestamp = 9, Direction = Vector3.UnitX, Location = Vector3.UnitZ, Cid = 1 },
            $"00000002 {Nine} {UnitX} {UnitZ}"
        },
        { new CommMessage { SenderName = "a", ChannelId = 1, Message = "b" }, "00000003 00000001 61 00000001 00000001 62" },
        { new LogoutMessage(), "00000005 00000001 00000004 74657374" },
        { new OrientationMessage { Orientation = Quaternion.Identity }, $"00000009 {Identity}" },
        { new AcquireMessage { ObjectId = 9 }, $"0000000B {Nine}" },
        { new CommandMessage { ObjectId = 9, Command = "/a" }, $"0000000D {Nine} 00000002 2F61" },
        { new EquipMessage { ObjectId = 9, SlotName = "a" }, $"0000000E {Nine} 00000001 61" },
        {
            new AutoAttackMessage { ObjectId = 9, AttackType = "a", AttackStatus = true },
            $"00000015 {Nine} 00000001 61 00000001"
        },
        {
            new TradeOfferRequestMessage { ObjectId = 9, Accepted = true, Offer = [2, 9] },
            $"00000023 {Nine} 00000001 00000000 00000002 {Two} {Nine}"
        },
        { new QuestInfoRequestMessage { ObjectId = 9 }, $"00000027 {Nine}" },
        { new QuestResponseMessage { ObjectId = 9, QuestId = 2, Accepted = true }, $"00000029 {Nine} {Two} 00000001" },
        { new QuestConcludeRequestMessage { ObjectId = 9 }, $"00000031 {Nine}" },
        { new ActivateItemMessage { ObjectId = 9, ItemId = OID.fromLong(2)! }, $"00000048 {Nine} {Two}" },
        {
            new DirLocOrientMessage
            {
                Timestamp = 9, Direction = Vector3.UnitX, Location = Vector3.UnitZ,
                Orientation = Quaternion.Identity, UpdateId = 2,
            },
            $"0000004F {Nine} {UnitX} {UnitZ} {Identity} {Two}"
        },
        {
            new AuthorizedLoginMessage { CharacterId = OID.fromLong(9)!, ClientVersion = "1", WorldToken = [0xAA] },
            $"00000050 {Nine} 00000001 31 00000001 AA"
        },
        { new ExtensionMessage(0, true) { Properties = { ["k"] = true } }, "00000053 02 00000001 00000001 6B 05" },
        { new ExtensionMessage(9, false), $"00000053 01 {Nine} 00000000" },
        { new ExtensionMessage(new OID(), false), "00000053 01 0000000000000000 00000000" },
        { new SceneLoadedMessage(), "00000057 00000008 736F6D6574657874" },
        { new HaMessage { Timestamp = 9 }, $"00000058 {Nine}" },
    };

    [Theory]
    [MemberData(nameof(Messages), DisableDiscoveryEnumeration = true)]
    public void AMessageIsThePlayerItsTypeAndItsBody(BaseWorldMessage message, string typeAndBody)
    {
        message.Oid = 5;
        Hex.AssertEqual("0000000000000005" + typeAndBody, message.CreateMessage().GetBytes());
    }
}
