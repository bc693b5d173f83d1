/*
 * Copies the common configuration, value by value, into the typed fields of the data store.
 * StoreConfigurationFields is the way in and passes the same configuration to one helper per
 * subject, then replaces the lists. Values are neither checked nor converted, so a zero or an
 * empty text overwrites what was stored before. Field names and configuration names often differ,
 * which makes these assignments the place to look up which entry feeds which field.
 */
#include "data/services/config/ConfigurationFields.h"

#include "data/store/RecordFields.h"

namespace dezaz::data {
namespace {

// The caller names the field, and the item type follows from the vector. An empty vector leaves
// the field empty.
template <class ListField, class Item>
void ReplaceList(const std::vector<Item>& items) {
    // Appending adds to what the field holds. Without the wipe, a second configuration with the
    // same two avatars would leave four in the list.
    Field<ListField>().WipeList();
    Field<ListField>().AppendValue(items);
}

// Besides names and links, this group holds the switches for offers, referral and support.
void StoreApplicationFields(const foundation::CommonConfigDto& config) {
    Field<GooglePlayMarketType>().SetValue(config.GoogleplayMarketType);
    Field<GameAppName>().SetValue(config.ServerConfAppName);
    Field<GamePackageName>().SetValue(config.ServerConfPackageName);
    // The start-up's update check reads this number, the next one and the link. If they were not
    // stored before that check, it would judge the build by the values of an earlier
    // configuration.
    Field<ApplicationMinimumSupportedBundleVersion>().SetValue(config.MinimumSupportedBundleVersion);
    Field<ApplicationLastBundleVersion>().SetValue(config.LastBundleVersion);
    Field<ForceUpdateLink>().SetValue(config.ForceUpdateLink);
    Field<IsSupporterActive>().SetValue(config.IsSupporterActive);
    Field<SupporterApprovedTimeLimit>().SetValue(config.SupporterApprovedTimeLimit);
    Field<SupportButtonShouldOpenEmail>().SetValue(config.SupportButtonShouldOpenEmail);
    Field<SupportButtonCustomUrl>().SetValue(config.SupportButtonCustomUrl);
    Field<ServerTimeZone>().SetValue(config.ServerTimeZone);
    // Here and in the next line an entry called available feeds a field called active, so a search
    // for one name misses the other.
    Field<ReferralActive>().SetValue(config.ReferralAvailable);
    Field<OccasionalOfferActive>().SetValue(config.OccasionalAvailable);
    Field<VideoTutorialLink>().SetValue(config.VideoTutorialLink);
    Field<RevuzUv>().SetValue(config.RevuzUv);
    Field<StarterPackActive>().SetValue(config.IsStarterPackAvailable);
    Field<AdvanceNotificationActive>().SetValue(config.IsAdvanceNotificationAvailable);
}

// Covers the game server, the matchmaker, chat and voice. The values are only stored; no
// connection is opened or changed here.
void StoreConnectionFields(const foundation::CommonConfigDto& config) {
    Field<LiteNetLibNetworkTick>().SetValue(config.LiteNetLibNetworkTick);
    Field<LiteNetLibPingInterval>().SetValue(config.LiteNetLibPingInterval);
    Field<LiteNetLibConnectionTimeout>().SetValue(config.LiteNetLibConnectionTimeout);
    Field<GameServerHealthCheckerAvailability>().SetValue(config.IsGameServerHealthCheckerActive);
    // The field's name promises seconds, and the number is passed on as it comes, so the
    // configuration has to supply seconds.
    Field<GameServerHealthCheckerIntervalInSec>().SetValue(config.HealthCheckInterval);
    Field<MatchMakerLoggerEndpoint>().SetValue(config.MatchmakerLoggerEndpoint);
    Field<MatchMakerLoggerActivate>().SetValue(config.MatchmakerLoggerActivate);
    Field<GameServerIp>().SetValue(config.GameServerIp);
    Field<GameServerPort>().SetValue(config.GameServerPort);
    Field<MatchmakerSocketUrl>().SetValue(config.MatchmakerSocketUrl);
    Field<ClanChatSocketUrl>().SetValue(config.ClanChatSocketUrl);
    // The entries for delay and attempts do not mention the matchmaker, but its fields are the
    // only ones they feed.
    Field<MatchmakerReconnectDelaySocket>().SetValue(config.ReconnectionDelay);
    Field<MatchmakerReconnectAttemptsSocket>().SetValue(config.ReconnectionAttempts);
    Field<MatchmakerTimeout>().SetValue(config.MatchmakerTimeout);
    Field<ZezuvEviSocketUrl>().SetValue(config.ZezuvEviSocketUrl);
    Field<PhotonVoiceActive>().SetValue(config.PhotonVoiceActive);
    Field<PhotonVoiceUrl>().SetValue(config.PhotonVoiceUrl);
    Field<PhotonVoicePort>().SetValue(config.PhotonVoicePort);
    Field<VivoxServerURI>().SetValue(config.VivoxServerURI);
    Field<VivoxIssuer>().SetValue(config.VivoxIssuer);
    Field<VivoxDomain>().SetValue(config.VivoxDomain);
    Field<VivoxSecretKey>().SetValue(config.VivoxSecretKey);
    Field<VivoxActive>().SetValue(config.VivoxActive);
    // ProcessCommonData has the connection update its timeout after this has been stored, so the
    // write must not move behind that call.
    Field<ServerTimeoutValue>().SetValue(config.ServerTimeout);
    Field<NakamaIP>().SetValue(config.NakamaServerIp);
    Field<SocketIP>().SetValue(config.SocketServerIp);
}

void StoreAccountFields(const foundation::CommonConfigDto& config) {
    Field<CreateGuestAccountMessage>().SetValue(config.CreateGuestAccountMessage);
    // The general text and the two for new and old mobile numbers are kept in separate fields, and
    // none stands in here for another that is empty.
    Field<AfterGuestIsOverMessageGeneral>().SetValue(config.AfterGuestModeIsOverMessage);
    Field<ShouldCheckAccountBeforeSync>().SetValue(config.ShouldCheckAccountBeforeSync);
    Field<AfterGuestIsOverMessageForNewMobile>().SetValue(config.afterGuestModeIsOverMessageNewMobileNumber);
    Field<AfterGuestIsOverMessageForOldMobile>().SetValue(config.afterGuestModeIsOverMessageOldMobileNumber);
    Field<AnonymizeAccountURL>().SetValue(config.AnonymizeAccountLink);
    // Two independent switches: nothing here prevents both from being on or both from being off.
    Field<IsEmailActiveForNewLogin>().SetValue(config.IsEmailActiveForNewLogin);
    Field<IsMobileActiveForNewLogin>().SetValue(config.IsMobileActiveForNewLogin);
}

void StoreMatchFields(const foundation::CommonConfigDto& config) {
    Field<IsSpectatorDeeplinkActive>().SetValue(config.IsSpectatorDeeplinkActive);
    Field<FailedMatchmakingTimeoutDuration>().SetValue(config.FailedMatchmakingMessageTimeoutDuration);
    Field<AFKTimeoutDuration>().SetValue(config.AfkTimeoutDuration);
    // The names part ways here too: whether to ask for the theme goes to the field about the new
    // art selection, and the default theme of the forced scenario to the one below.
    Field<IsNewArtSelectionByServer>().SetValue(config.ShouldAskForTheme);
    Field<DefaultThemeFromServerIsNew>().SetValue(config.DefaultThemeOnForceScenarioIsNew);
    Field<AskNewArtForUsersBeforeThisVersion>().SetValue(config.AskNewArtForUsersBeforeThisVersion);
    Field<MinMatchCountToSendEmote>().SetValue(config.MinMatchCountToSendEmote);
    Field<MatchmakingIndicatorCap>().SetValue(config.MatchmakingCap);
    // Active and available are separate entries with separate fields, and both are booleans by
    // name, so a swap would be easy to miss.
    Field<IsActiveGod>().SetValue(config.IsGodActive);
    Field<IsAvailableGod>().SetValue(config.IsGodAvailable);
    Field<KillTimeoutMidGame>().SetValue(config.KillTimeout);
    Field<IsExperienceAppliedForMatchmaking>().SetValue(config.IsExperienceApplied);
    Field<IsAgeAppliedForMatchmaking>().SetValue(config.IsAgeApplied);
    Field<MinMatchCountForExperienceForMatchmaking>().SetValue(config.MinMatchCountForExperience);
    // The limits are stored even when the switch below them is off, and a minimum above the
    // maximum is not caught here. Readers have to look at the switch first.
    Field<MinLobbySize>().SetValue(config.MinLobbySize);
    Field<MaxLobbySize>().SetValue(config.MaxLobbySize);
    Field<ShouldUseMinMaxLobbySize>().SetValue(config.ShouldUseMinMaxLobbySize);
    Field<IsEmoteOptionActive>().SetValue(config.IsEmoteFeatureActive);
    Field<ReportCooldownTime>().SetValue(config.ReportCooldownTime);
    Field<ReportCooldownActivate>().SetValue(config.ReportCooldownActivate);
}

}  // namespace

// The helpers write different fields, so their order among themselves is free. A new configuration
// value needs a line in one of them; without it the field keeps its old content.
void StoreConfigurationFields(const foundation::CommonConfigDto& config) {
    StoreApplicationFields(config);
    StoreAccountFields(config);
    StoreMatchFields(config);
    StoreConnectionFields(config);
    ReplaceList<DefaultAvatars>(config.DefaultAvatars);
    ReplaceList<SocialMedia>(config.SocialMedia);
    // The ids are set as a whole, not appended like the lists above. The wipe has to stay in
    // front, or it would clear the ids just written.
    Field<ServerActiveAvatars>().WipeList();
    Field<ServerActiveAvatars>().SetValue(config.AvailableAvatarsIDs);
}

}  // namespace dezaz::data
