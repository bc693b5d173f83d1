/*
 * Holds everything the backend says about how the client should run, as one flat value that can be
 * filled from a reply, cached and read back. The initial values matter: they stand whenever the
 * reply leaves out the entry that would set a member. The response constructor fills most members
 * through a table of keys, whose own fallbacks apply when an entry came but lacks a key, so one
 * member can have two different defaults.
 */
#pragma once

#include <optional>
#include <vector>

#include "engine/json/JsonNode.h"
#include "engine/reflect/Enum.h"
#include "foundation/startup/GameConfigDto.h"
#include "foundation/startup/SocialMediaModel.h"

namespace dezaz::foundation {

// Startup popups are displayed after the forced-update check and before sign-in, so they can hold
// up the whole start.
enum class MessagePopupFromServerPlace { Startup, MainMenu };
REFLECT_ENUM(MessagePopupFromServerPlace, Startup, MainMenu)

struct MessagePopupFromServer {
    std::string title, message, confirmButtonText, declineButtonText;
    bool shouldHaltGame = false;
    MessagePopupFromServerPlace place = MessagePopupFromServerPlace::Startup;
};

// The backend's common configuration. It is cached as JSON under these very names. Features do not read it: the
// CommonConfigDataCollector spreads it over the data fields and the feature switches.
struct CommonConfigDto {
    // Stays 0 when the entry "failed_matchmaking_timeout" is absent, but becomes 25 when the entry
    // came without its duration. The AFK timeout below works the same way with 30.
    float FailedMatchmakingMessageTimeoutDuration = 0;
    float AfkTimeoutDuration = 0;
    bool RevuzUv = false;
    std::string ServerConfAppName;
    std::string ServerConfPackageName;
    int MinimumSupportedBundleVersion = 0;
    int LastBundleVersion = 0;
    std::string UpdateMessage;
    std::string ForceUpdateLink;
    int MatchmakingCap = 0;
    int KillTimeout = 0;
    std::int64_t ServerTime = 0;
    int ServerTimeout = 0;
    std::string ServerTimeZone;
    // Empty when no modes came or when they could not be read.
    std::optional<GameConfigDto> GameServerConfigDto;
    std::vector<std::string> AvailableAvatarsIDs;
    std::vector<MessagePopupFromServer> MessagePopups;
    std::vector<std::string> DefaultAvatars;
    // On when its entry is absent, yet off when the entry came without "is_active", because the
    // key table gives no fallback there.
    bool IsEmoteFeatureActive = true;
    bool IsGuestActive = false;
    bool IsExperienceApplied = false;
    int MinMatchCountForExperience = 0;
    bool IsAgeApplied = false;
    bool ReferralAvailable = false;
    bool OccasionalAvailable = false;
    bool IsStarterPackAvailable = false;
    // Turned on by the mere presence of its entry, whatever that contains.
    bool IsAdvanceNotificationAvailable = false;
    int MinLobbySize = 0;
    int MaxLobbySize = 0;
    bool ShouldUseMinMaxLobbySize = false;
    bool IsGameAvailable = true;
    bool IsFriendlyMatchAvailable = false;
    bool IsStickersFeatureAvailable = true;
    // 0 means that no "googleplay_market" entry came; otherwise it is 2 for the market "HILLA" and
    // 3 for others.
    int GoogleplayMarketType = 0;
    bool IsSpectatorDeeplinkActive = false;
    bool IsSupporterActive = false;
    bool IsOmvexaActive = false;
    std::string OmvexaIconName;
    std::string OmvexaIconUrl;
    std::vector<std::string> SponsoredAdsImageUrls;
    int AdsStartTimeout = 0;
    int AdsTimeOut = 0;
    int SupporterApprovedTimeLimit = 0;
    std::string VideoTutorialLink;
    bool IsGodActive = false;
    bool IsGodAvailable = false;
    std::string AnonymizeAccountLink;
    bool SupportButtonShouldOpenEmail = false;
    std::string SupportButtonCustomUrl;
    // Kept without the web scheme, unlike the socket address below, which is stored as it came.
    std::string NakamaServerIp;
    std::string SocketServerIp;
    // Host and port are cut from one address, so they are set together.
    std::string GameServerIp;
    int GameServerPort = 0;
    // On without its entry, but off when the entry lacks "is_active".
    bool IsServerAuthoritativeMatchMakingActive = true;
    int ReportCooldownTime = 0;
    bool ReportCooldownActivate = false;
    std::vector<std::string> AuthenticationMethods;
    std::string CreateGuestAccountMessage;
    std::string AfterGuestModeIsOverMessage;
    std::string afterGuestModeIsOverMessageOldMobileNumber;
    std::string afterGuestModeIsOverMessageNewMobileNumber;
    std::vector<SocialMediaModel> SocialMedia;
    std::string ZezuvEviSocketUrl;
    std::string MatchmakerSocketUrl;
    int ReconnectionDelay = 0;
    int ReconnectionAttempts = 0;
    int MatchmakerTimeout = 0;
    std::string MatchmakerLoggerEndpoint;
    bool MatchmakerLoggerActivate = false;
    bool IsInGameShopFeatureActive = false;
    bool IsClanFeatureActive = false;
    int MinMatchCountToSendEmote = 0;
    bool IsInventoryFeatureActive = false;
    bool IsChatPhoneNumberRestrictionActive = true;
    bool IsClanChatSendingActive = true;
    bool IsClanChatHistoryActive = true;
    std::string ClanChatSocketUrl;
    bool IsAdvanceSupporterFeatureActive = false;
    bool IsGiftingFeatureActive = false;
    bool IsNotebookFeatureActive = false;
    bool IsPingingFeatureActive = false;
    bool IsBottomActionPanelFeatureActive = false;
    bool ShouldCheckAccountBeforeSync = false;
    bool IsGameServerHealthCheckerActive = false;
    int HealthCheckInterval = 0;
    // These three values are repeated as fallbacks in the key table; change both places together,
    // or a missing entry and a missing key will give different results.
    int LiteNetLibNetworkTick = 15;
    int LiteNetLibPingInterval = 1000;
    int LiteNetLibConnectionTimeout = 5000;
    bool ShouldAskForTheme = true;
    bool DefaultThemeOnForceScenarioIsNew = true;
    int AskNewArtForUsersBeforeThisVersion = 142;
    // Off when the login entry is absent, but on when it came without this key; the mobile switch
    // below behaves alike.
    bool IsEmailActiveForNewLogin = false;
    bool IsMobileActiveForNewLogin = false;
    int PhotonVoicePort = 0;
    std::string PhotonVoiceUrl;
    bool PhotonVoiceActive = false;
    bool VivoxActive = false;
    std::string VivoxDomain;
    std::string VivoxIssuer;
    std::string VivoxSecretKey;
    std::string VivoxServerURI;
    // The entry as JSON text, left for its reader to parse; empty when it did not come.
    std::string SpecialChallengeConfigJsoned;
    // As they came, so that a start from the cache can apply them too; null when they did not come.
    JsonNode FallbackMarketConfig;
    JsonNode FallbackMarketOverride;
};

}  // namespace dezaz::foundation
