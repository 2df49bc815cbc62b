namespace Zuvan;

/// <summary>
/// The name of every client event, in alphabetical order; no other file spells one out. A comment names the arguments in their
/// order, and an event without one carries a single empty text.
/// </summary>
public static class ClientEvents
{
    public const string AbilityUpdate = "ABILITY_UPDATE";
    public const string AchievementUpdate = "ACHIEVEMENT_UPDATE";
    public const string AchievUpdate = "ACHIEV_UPDATE";
    public const string ActionUpdate = "ACTION_UPDATE";

    /// <summary>The text, "Admin", and an empty text.</summary>
    public const string AdminMessage = "ADMIN_MESSAGE";

    /// <summary>The text, not yet translated.</summary>
    public const string Announcement = "ANNOUNCEMENT";

    /// <summary>The text. Nothing raises this event so far.</summary>
    public const string AnnouncementSpecial = "ANNOUNCEMENT_SPECIAL";

    public const string ArenaListUpdate = "ARENA_LIST_UPDATE";
    public const string ArenaMasterClick = "ARENA_MASTER_CLICK";
    public const string ArenaScoreSetup = "ARENA_SCORE_SETUP";
    public const string ArenaScoreUpdate = "ARENA_SCORE_UPDATE";
    public const string AtoggleUpdate = "ATOGGLE_UPDATE";
    public const string AuctionListForGroupUpdate = "AUCTION_LIST_FOR_GROUP_UPDATE";
    public const string AuctionListUpdate = "AUCTION_LIST_UPDATE";
    public const string AuctionOpen = "AUCTION_OPEN";
    public const string AuctionOwnListUpdate = "AUCTION_OWN_LIST_UPDATE";

    /// <summary>"True" to open the bank's window, or "False".</summary>
    public const string BankUpdate = "BANK_UPDATE";

    public const string BuilderIconUpdate = "BUILDER_ICON_UPDATE";
    public const string BuilderUpdate = "BUILDER_UPDATE";

    /// <summary>Two empty texts.</summary>
    public const string CancelPowerUp = "CANCEL_POWER_UP";

    /// <summary>The ability, or an empty text for other work, and the caster's <see cref="OID"/>.</summary>
    public const string CastingCancelled = "CASTING_CANCELLED";

    /// <summary>The seconds, the caster's <see cref="OID"/>, and the ability, which other work leaves out.</summary>
    public const string CastingStarted = "CASTING_STARTED";

    /// <summary>"T" while a key binding is being changed, then "N".</summary>
    public const string ChangeKey = "CHANGE_KEY";

    /// <summary>
    /// The text, the sender's name, the <see cref="ChatChannel"/>, and the sender's <see cref="OID"/> or an empty text.
    /// </summary>
    public const string ChatMsgSay = "CHAT_MSG_SAY";

    /// <summary>The text.</summary>
    public const string ChatMsgServer = "CHAT_MSG_SERVER";

    /// <summary>
    /// The text, "System", and the banner that showed it: "Error", "Announcement", or an empty text for none.
    /// <see cref="ClientAPI.Write"/> gives only the text.
    /// </summary>
    public const string ChatMsgSystem = "CHAT_MSG_SYSTEM";

    /// <summary>The name of the marker's object.</summary>
    public const string ClaimAdded = "CLAIM_ADDED";

    public const string ClaimChanged = "CLAIM_CHANGED";
    public const string ClaimListUpdate = "CLAIM_LIST_UPDATE";
    public const string ClaimObjectSelected = "CLAIM_OBJECT_SELECTED";
    public const string ClaimObjectUpdated = "CLAIM_OBJECT_UPDATED";

    /// <summary>The name of the marker's object.</summary>
    public const string ClaimRemoved = "CLAIM_REMOVED";

    public const string ClaimTargetClear = "CLAIM_TARGET_CLEAR";

    /// <summary>
    /// The claim, the price's currency and amount, the item templates with commas between them, and the new size: x, y and z.
    /// </summary>
    public const string ClaimUpgradeShow = "CLAIM_UPGRADE_SHOW";

    public const string CloseCraftingStation = "CLOSE_CRAFTING_STATION";
    public const string CloseLootWindow = "CLOSE_LOOT_WINDOW";
    public const string CloseMailWindow = "CLOSE_MAIL_WINDOW";
    public const string CloseNpcDialogue = "CLOSE_NPC_DIALOGUE";
    public const string CloseReadMailWindow = "CLOSE_READ_MAIL_WINDOW";
    public const string CloseResourceLootWindow = "CLOSE_RESOURCE_LOOT_WINDOW";
    public const string CloseShop = "CLOSE_SHOP";
    public const string CloseStorageWindow = "CLOSE_STORAGE_WINDOW";

    /// <summary>
    /// The kind, the caster's and the target's <see cref="OID"/>, the amount or "Missed", the claim, the ability, the effect, the
    /// stat or the claim's object, and the type of damage.
    /// </summary>
    public const string CombatEvent = "COMBAT_EVENT";

    public const string CooldownUpdate = "COOLDOWN_UPDATE";

    /// <summary>The reason, or an empty text for an interruption.</summary>
    public const string CraftingFailed = "CRAFTING_FAILED";

    public const string CraftingGridUpdate = "CRAFTING_GRID_UPDATE";
    public const string CraftingRecipeUpdate = "CRAFTING_RECIPE_UPDATE";
    public const string CraftingStart = "CRAFTING_START";

    /// <summary>"success" or "fail" and the item's template, or two empty texts where the work cannot fail.</summary>
    public const string CraftingSuccess = "CRAFTING_SUCCESS";

    public const string CurrencyIconUpdate = "CURRENCY_ICON_UPDATE";
    public const string CurrencyUpdate = "CURRENCY_UPDATE";
    public const string DialogueUpdate = "DIALOGUE_UPDATE";
    public const string Disconnected = "DISCONNECTED";
    public const string EffectIconUpdate = "EFFECT_ICON_UPDATE";
    public const string EffectUpdate = "EFFECT_UPDATE";
    public const string EquippedUpdate = "EQUIPPED_UPDATE";

    /// <summary>The text. A guild's error adds "System" and an empty text.</summary>
    public const string ErrorMessage = "ERROR_MESSAGE";

    public const string GearModificationOpen = "GEAR_MODIFICATION_OPEN";
    public const string GloablEventsIcon = "GLOABL_EVENTS_ICON";
    public const string GloablEventsUpdate = "GLOABL_EVENTS_UPDATE";

    /// <summary>The seconds to roll in, and the item's template.</summary>
    public const string GroupDice = "GROUP_DICE";

    public const string GroupUpdate = "GROUP_UPDATE";

    /// <summary>An empty text, and the player's <see cref="OID"/>.</summary>
    public const string GrowingCancelled = "GROWING_CANCELLED";

    /// <summary>The seconds done, and the seconds left.</summary>
    public const string GrowingStarted = "GROWING_STARTED";

    public const string GuildResUpdate = "GUILD_RES_UPDATE";
    public const string GuildUpdate = "GUILD_UPDATE";

    /// <summary>The kind, such as "ItemLooted", the item's template, the count, and the server's remark.</summary>
    public const string InventoryEvent = "INVENTORY_EVENT";

    public const string InventoryUpdate = "INVENTORY_UPDATE";
    public const string ItemIconUpdate = "ITEM_ICON_UPDATE";
    public const string ItemReload = "ITEM_RELOAD";
    public const string KeyUpdateView = "KEY_UPDATE_VIEW";
    public const string LoadingPrefabHide = "LOADING_PREFAB_HIDE";
    public const string LoadingPrefabShow = "LOADING_PREFAB_SHOW";

    /// <summary>How many definitions and icons are here, and how many there will be.</summary>
    public const string LoadingPrefabUpdate = "LOADING_PREFAB_UPDATE";

    /// <summary>The scene, "streamer" for a streamed one, or an empty text from the <see cref="SceneLoader"/>.</summary>
    public const string LoadingSceneEnd = "LOADING_SCENE_END";

    /// <summary>The scene. A portal gives no argument at all: what it leads to is not known yet.</summary>
    public const string LoadingSceneStart = "LOADING_SCENE_START";

    public const string LoadPrefab = "LOAD_PREFAB";
    public const string LoggedOut = "LOGGED_OUT";

    /// <summary>The place in the queue, and a remark.</summary>
    public const string LoginQueue = "LOGIN_QUEUE";

    /// <summary>"Success", "LoginFailure" or another status, a text to show, or an empty text to stay silent.</summary>
    public const string LoginResponse = "LOGIN_RESPONSE";

    /// <summary>Why the world refused the player.</summary>
    public const string LoginWorldResponse = "LOGIN_WORLD_RESPONSE";

    public const string LootUpdate = "LOOT_UPDATE";
    public const string MailboxOpen = "MAILBOX_OPEN";
    public const string MailboxOpened = "MAILBOX_OPENED";
    public const string MailRefused = "MAIL_REFUSED";
    public const string MailSelected = "MAIL_SELECTED";
    public const string MailSent = "MAIL_SENT";
    public const string MailUpdate = "MAIL_UPDATE";
    public const string MerchantUiOpened = "MERCHANT_UI_OPENED";

    /// <summary>The merchant's <see cref="OID"/>.</summary>
    public const string MerchantUpdate = "MERCHANT_UPDATE";

    /// <summary>The <see cref="OID"/> of the object that it moves.</summary>
    public const string MobControllerAdded = "MOB_CONTROLLER_ADDED";

    /// <summary>The <see cref="OID"/> of the object that it moved.</summary>
    public const string MobControllerRemoved = "MOB_CONTROLLER_REMOVED";

    public const string MouseSensitive = "MOUSE_SENSITIVE";

    /// <summary>Two empty texts.</summary>
    public const string MusicVolumeAdjusted = "MUSIC_VOLUME_ADJUSTED";

    public const string NewMail = "NEW_MAIL";
    public const string NoNewMail = "NO_NEW_MAIL";
    public const string NpcInteractionsUpdate = "NPC_INTERACTIONS_UPDATE";

    /// <summary>Two empty texts.</summary>
    public const string ObjectTargetChanged = "OBJECT_TARGET_CHANGED";

    /// <summary>The <see cref="OID"/> of the item to place.</summary>
    public const string PlaceClaimObject = "PLACE_CLAIM_OBJECT";

    /// <summary>The target's number, or an empty text for none.</summary>
    public const string PlayerTargetChanged = "PLAYER_TARGET_CHANGED";

    /// <summary>The distance, and the new place as "x,y,z".</summary>
    public const string PlayerTeleported = "PLAYER_TELEPORTED";

    public const string QuestHistoryLogUpdate = "QUEST_HISTORY_LOG_UPDATE";
    public const string QuestItemUpdate = "QUEST_ITEM_UPDATE";
    public const string QuestLogListUpdate = "QUEST_LOG_LIST_UPDATE";
    public const string QuestLogUpdate = "QUEST_LOG_UPDATE";
    public const string QuestOfferedUpdate = "QUEST_OFFERED_UPDATE";
    public const string QuestProgressUpdate = "QUEST_PROGRESS_UPDATE";

    /// <summary>
    /// The partner's name, the sender's name, the finished line, and "show" to bring the conversation up, or an empty text.
    /// </summary>
    public const string ReceivedWhisperMessage = "RECEIVED_WHISPER_MESSAGE";

    /// <summary>The region's name.</summary>
    public const string RegionMessage = "REGION_MESSAGE";

    /// <summary>"Success", "UsernameUsed" or another status, or a text to show.</summary>
    public const string RegisterResponse = "REGISTER_RESPONSE";

    public const string RepairComplete = "REPAIR_COMPLETE";
    public const string RepairStart = "REPAIR_START";
    public const string ResourceLootUpdate = "RESOURCE_LOOT_UPDATE";
    public const string ResourceNodeUpdate = "RESOURCE_NODE_UPDATE";
    public const string ResourceUpdate = "RESOURCE_UPDATE";
    public const string Settings = "SETTINGS";
    public const string SettingsLoaded = "SETTINGS_LOADED";
    public const string ShopListUpdate = "SHOP_LIST_UPDATE";
    public const string ShopUpdate = "SHOP_UPDATE";
    public const string ShowIntro = "SHOW_INTRO";
    public const string ShowMail = "SHOW_MAIL";

    /// <summary>Two empty texts.</summary>
    public const string ShowServerList = "SHOW_SERVER_LIST";

    public const string SkillIconUpdate = "SKILL_ICON_UPDATE";
    public const string SkillUpdate = "SKILL_UPDATE";
    public const string SlotsUpdate = "SLOTS_UPDATE";
    public const string SocialUpdate = "SOCIAL_UPDATE";

    /// <summary>Why the purchase failed.</summary>
    public const string SoundFailed = "SOUND_FAILED";

    public const string SoundSuccess = "SOUND_SUCCESS";

    /// <summary>The building object's template.</summary>
    public const string StartBuildClaimObject = "START_BUILD_CLAIM_OBJECT";

    /// <summary>The ability, and its last threshold in milliseconds.</summary>
    public const string StartPowerUp = "START_POWER_UP";

    public const string TargetClear = "TARGET_CLEAR";

    /// <summary>The seconds to count down.</summary>
    public const string TimerStart = "TimerStart";

    public const string TimerStop = "TimerStop";

    /// <summary>"Trade Completed", or an empty text for a trade that came to nothing.</summary>
    public const string TradeComplete = "TRADE_COMPLETE";

    public const string TradeOfferUpdate = "TRADE_OFFER_UPDATE";
    public const string TradeStart = "TRADE_START";
    public const string UpdateLanguage = "UPDATE_LANGUAGE";
    public const string VipLevelup = "VIP_LEVELUP";
    public const string VipsUpdate = "VIPS_UPDATE";
    public const string VipUpdate = "VIP_UPDATE";
    public const string WeatherProfileUpdate = "WEATHER_PROFILE_UPDATE";
    public const string WindowsReset = "WINDOWS_RESET";

    /// <summary>Why the world refused the character.</summary>
    public const string WorldError = "World_Error";

    public const string WorldTimeUpdate = "WORLD_TIME_UPDATE";

    /// <summary>The minute, hour, day, month and year, and the weather profile.</summary>
    public const string WorldTimeUpdateWapi = "WORLD_TIME_UPDATE_WAPI";

    /// <summary>
    /// The event that announces a change of this property. It is raised as "any" with the object's number, and before that as
    /// "target" or "player" alone if the object is that.
    /// </summary>
    public static string Property(string name) => "PROPERTY_" + name;
}
