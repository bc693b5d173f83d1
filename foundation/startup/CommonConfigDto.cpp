/*
 * Lists the members of the server popup and of the common configuration for the engine's
 * reflection, which lets generic code walk them by name instead of by hand-written conversions.
 * The names given here are also the names in the cached JSON, so renaming a member changes the
 * cache format, and a value stored under the old name is no longer found. A member added to either
 * struct has to be added to its list as well, or reflection does not see it and its value is lost
 * between a save and the next start from the cache.
 */
#include "foundation/startup/CommonConfigDto.h"

#include "engine/reflect/Reflect.h"

namespace dezaz::foundation {

// The popup needs a list of its own because the configuration holds a vector of them. Its place is
// an enum, whose names are declared beside the type in the header.
REFLECT(MessagePopupFromServer, title, message, confirmButtonText, declineButtonText, shouldHaltGame, place)
REFLECT(CommonConfigDto, FailedMatchmakingMessageTimeoutDuration, AfkTimeoutDuration, RevuzUv, ServerConfAppName,
        ServerConfPackageName, MinimumSupportedBundleVersion, LastBundleVersion, UpdateMessage, ForceUpdateLink,
        MatchmakingCap, KillTimeout, ServerTime, ServerTimeout, ServerTimeZone, GameServerConfigDto,
        AvailableAvatarsIDs, MessagePopups, DefaultAvatars, IsEmoteFeatureActive, IsGuestActive, IsExperienceApplied,
        MinMatchCountForExperience, IsAgeApplied, ReferralAvailable, OccasionalAvailable, IsStarterPackAvailable,
        IsAdvanceNotificationAvailable, MinLobbySize, MaxLobbySize, ShouldUseMinMaxLobbySize, IsGameAvailable,
        IsFriendlyMatchAvailable, IsStickersFeatureAvailable, GoogleplayMarketType, IsSpectatorDeeplinkActive,
        IsSupporterActive, IsOmvexaActive, OmvexaIconName, OmvexaIconUrl, SponsoredAdsImageUrls, AdsStartTimeout,
        AdsTimeOut, SupporterApprovedTimeLimit, VideoTutorialLink, IsGodActive, IsGodAvailable, AnonymizeAccountLink,
        SupportButtonShouldOpenEmail, SupportButtonCustomUrl, NakamaServerIp, SocketServerIp, GameServerIp,
        GameServerPort, IsServerAuthoritativeMatchMakingActive, ReportCooldownTime, ReportCooldownActivate,
        AuthenticationMethods, CreateGuestAccountMessage, AfterGuestModeIsOverMessage,
        afterGuestModeIsOverMessageOldMobileNumber, afterGuestModeIsOverMessageNewMobileNumber, SocialMedia,
        ZezuvEviSocketUrl, MatchmakerSocketUrl, ReconnectionDelay, ReconnectionAttempts, MatchmakerTimeout,
        MatchmakerLoggerEndpoint, MatchmakerLoggerActivate, IsInGameShopFeatureActive, IsClanFeatureActive,
        MinMatchCountToSendEmote, IsInventoryFeatureActive, IsChatPhoneNumberRestrictionActive, IsClanChatSendingActive,
        IsClanChatHistoryActive, ClanChatSocketUrl, IsAdvanceSupporterFeatureActive, IsGiftingFeatureActive,
        IsNotebookFeatureActive, IsPingingFeatureActive, IsBottomActionPanelFeatureActive, ShouldCheckAccountBeforeSync,
        IsGameServerHealthCheckerActive, HealthCheckInterval, LiteNetLibNetworkTick, LiteNetLibPingInterval,
        LiteNetLibConnectionTimeout, ShouldAskForTheme, DefaultThemeOnForceScenarioIsNew,
        AskNewArtForUsersBeforeThisVersion, IsEmailActiveForNewLogin, IsMobileActiveForNewLogin, PhotonVoicePort,
        PhotonVoiceUrl, PhotonVoiceActive, VivoxActive, VivoxDomain, VivoxIssuer, VivoxSecretKey, VivoxServerURI,
        SpecialChallengeConfigJsoned, FallbackMarketConfig, FallbackMarketOverride)

}  // namespace dezaz::foundation
