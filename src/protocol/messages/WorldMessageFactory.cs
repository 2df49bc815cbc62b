/*
 * Turns the bytes of a received message into a typed object. ReadMessage takes the object
 * identifier and the type off the front, asks Create for an empty instance of the matching class
 * and lets that instance read the body. TryReadMessage wraps the same path for a caller that must
 * go on after a bad message, such as AggregatedRDPMessage, which reads its parts through it. Since
 * an aggregate is itself one of the known types, these calls can nest. The class keeps no state of
 * its own, so a result depends on the reader passed in.
 */
namespace Zuvan;

public static class WorldMessageFactory
{
    /// <summary>Reads one whole message; none for a type that the client does not receive. Safe from any thread.</summary>
    public static BaseWorldMessage? ReadMessage(ZuvanIncomingMessage reader)
    {
        // Follows the order in which BaseWorldMessage.CreateMessage writes: the identifier, then
        // the type. Both must be off the reader before the body, whose layout depends on the type.
        long oid = reader.ReadInt64();
        WorldMessageType type = reader.ReadMessageType();
        if (ZuvanLogger.isLogTrace)
            ZuvanLogger.LogTraceMessage("messageType=" + type);

        // An unknown type gives null, which is logged and returned with the body left unread in
        // the reader. Only the header has been consumed by then.
        BaseWorldMessage? message = Create(type);
        if (message is null)
            ZuvanLogger.LogError("Unhandled world message type: " + type);
        // Goes through ParseWorldMessage rather than ParseMessage, because the identifier and the
        // receipt time are not part of the body and would otherwise stay 0. An exception from the
        // body passes on to the caller.
        message?.ParseWorldMessage(oid, reader);
        return message;
    }

    /// <summary>None for a message that is unreadable or of an unknown type. Both are logged.</summary>
    internal static BaseWorldMessage? TryReadMessage(ZuvanIncomingMessage reader)
    {
        // Catches more than the end of the stream, because a body can fail in other ways, such as
        // the FormatException that NewLightMessage throws for an undefined light type. In an
        // aggregate of three parts whose second is malformed, the first and third still arrive,
        // since each part is read from its own block of bytes.
        try
        {
            return ReadMessage(reader);
        }
        catch (Exception e)
        {
            ZuvanLogger.LogError($"Dropped an unreadable world message: {e}");
            return null;
        }
    }

    /// <summary>
    /// Decides which types can be received. A new incoming message needs an arm here and a
    /// ParseMessage override somewhere in its class chain, because the one in BaseMessage throws.
    /// Types without an arm, such as Equip or ActivateItem, give null and end up in the log as
    /// unhandled.
    /// </summary>
    static BaseWorldMessage? Create(WorldMessageType type) => type switch
    {
        WorldMessageType.Direction => new DirectionMessage(),
        WorldMessageType.Comm => new CommMessage(),
        WorldMessageType.LoginResponse => new LoginResponseMessage(),
        WorldMessageType.Logout => new LogoutMessage(),
        WorldMessageType.SkyboxMaterial => new SkyboxMaterialMessage(),
        WorldMessageType.NewObject => new NewObjectMessage(),
        WorldMessageType.Orientation => new OrientationMessage(),
        WorldMessageType.FreeObject => new FreeObjectMessage(),
        WorldMessageType.AcquireResponse => new AcquireResponseMessage(),
        WorldMessageType.EquipResponse => new EquipResponseMessage(),
        WorldMessageType.UnequipResponse => new UnequipResponseMessage(),
        WorldMessageType.Attach => new AttachMessage(),
        WorldMessageType.Detach => new DetachMessage(),
        WorldMessageType.StatUpdate => new StatUpdateMessage(),
        WorldMessageType.Damage => new DamageMessage(),
        WorldMessageType.Animation => new AnimationMessage(),
        WorldMessageType.Sound => new SoundMessage(),
        WorldMessageType.AmbientSound => new AmbientSoundMessage(),
        WorldMessageType.FollowTerrain => new FollowTerrainMessage(),
        WorldMessageType.Portal => new PortalMessage(),
        WorldMessageType.AmbientLight => new AmbientLightMessage(),
        WorldMessageType.NewLight => new NewLightMessage(),
        WorldMessageType.TradeStartRequest => new TradeStartRequestMessage(),
        WorldMessageType.TradeStart => new TradeStartMessage(),
        WorldMessageType.TradeOfferRequest => new TradeOfferRequestMessage(),
        WorldMessageType.TradeComplete => new TradeCompleteMessage(),
        WorldMessageType.TradeOfferUpdate => new TradeOfferUpdateMessage(),
        WorldMessageType.StateMessage => new StateMessage(),
        WorldMessageType.QuestInfoRequest => new QuestInfoRequestMessage(),
        WorldMessageType.QuestInfoResponse => new QuestInfoResponseMessage(),
        WorldMessageType.QuestResponse => new QuestResponseMessage(),
        WorldMessageType.RegionConfig => new RegionConfigMessage(),
        WorldMessageType.InventoryUpdate => new InventoryUpdateMessage(),
        WorldMessageType.QuestLogInfo => new QuestLogInfoMessage(),
        WorldMessageType.QuestStateInfo => new QuestStateInfoMessage(),
        WorldMessageType.RemoveQuestRequest => new RemoveQuestRequestMessage(),
        WorldMessageType.RemoveQuestResponse => new RemoveQuestResponseMessage(),
        WorldMessageType.GroupInfo => new GroupInfoMessage(),
        WorldMessageType.UiTheme => new UiThemeMessage(),
        WorldMessageType.LootAll => new LootAllMessage(),
        WorldMessageType.OldModelInfo => new OldModelInfoMessage(),
        WorldMessageType.FragmentMessage => new FragmentMessage(),
        WorldMessageType.RoadInfo => new RoadInfoMessage(),
        WorldMessageType.Fog => new FogMessage(),
        WorldMessageType.AbilityUpdate => new AbilityUpdateMessage(),
        WorldMessageType.AbilityInfo => new AbilityInfoMessage(),
        WorldMessageType.OldObjectProperty => new OldObjectPropertyMessage(),
        WorldMessageType.ObjectProperty => new ObjectPropertyMessage(),
        WorldMessageType.AddParticleEffect => new AddParticleEffectMessage(),
        WorldMessageType.RemoveParticleEffect => new RemoveParticleEffectMessage(),
        WorldMessageType.TerrainConfig => new TerrainConfigMessage(),
        WorldMessageType.TrackObjectInterpolation => new TrackObjectInterpolationMessage(),
        WorldMessageType.TrackLocationInterpolation => new TrackLocationInterpolationMessage(),
        WorldMessageType.OldExtension => new OldExtensionMessage(),
        WorldMessageType.InvokeEffect => new InvokeEffectMessage(),
        WorldMessageType.MobPath => new MobPathMessage(),
        WorldMessageType.AggregatedRDP => new AggregatedRDPMessage(),
        WorldMessageType.NewDecal => new NewDecalMessage(),
        WorldMessageType.FreeDecal => new FreeDecalMessage(),
        WorldMessageType.ModelInfo => new ModelInfoMessage(),
        WorldMessageType.SoundControl => new SoundControlMessage(),
        WorldMessageType.DirLocOrient => new DirLocOrientMessage(),
        WorldMessageType.AuthorizedLogin => new AuthorizedLoginMessage(),
        WorldMessageType.AuthorizedLoginResponse => new AuthorizedLoginResponseMessage(),
        WorldMessageType.LoadingState => new LoadingStateMessage(),
        WorldMessageType.Extension => new ExtensionMessage(),
        WorldMessageType.WorldFile => new WorldFileMessage(),
        WorldMessageType.IslandManifest => new IslandManifestMessage(),
        _ => null,
    };
}
