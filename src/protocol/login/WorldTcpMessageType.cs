namespace Zuvan;

/// <summary>Types 1 to 14 are the world-login server's, the rest the definitions server's.</summary>
public enum WorldTcpMessageType
{
    OldCharacterRequest = 1,
    CharacterResponse = 2,
    CharacterDeleteRequest = 3,
    CharacterDeleteResponse = 4,
    CharacterCreateRequest = 5,
    CharacterCreateResponse = 6,
    CharacterRequest = 7,
    CharacterSelectRequest = 8,
    CharacterSelectResponse = 9,
    SecureCharacterRequest = 10,
    ServerListRequest = 11,
    ServerListResponse = 12,
    Heartbeat = 13,
    HeartbeatResponse = 14,
    PrefabRequest = 15,
    PrefabResponse = 16,
    IconPrefabRequest = 17,
    IconPrefabResponse = 18,
}
