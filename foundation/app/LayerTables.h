#pragma once

#include <string_view>

// The composition of the client. A service may look up, while it is being built, those above it and never those
// below. A row answers to the REGISTER_INSTALLER or PLAIN_INSTALLER of its name.
namespace dezaz::foundation::layer_tables {

constexpr std::string_view serverConnections[] = {
    "UnityServerConnectionManager_Installer",
    "UnityServerMultiConnectionManager_Installer",
};

constexpr std::string_view core[] = {
    "DataManager_ServiceInstaller",
    "PurchasedShopPackagesCacheServiceInstaller",
    "ApplicationMetaDataContainer_ServiceInstaller",
    "FeatureLevelCacheScheduler_ServiceInstaller",
};

constexpr std::string_view global[] = {
    "InventoryContainer_ServiceInstaller",
    "WalletFeatureInitializer",
};

constexpr std::string_view one[] = {
    "FlowLogger_Installer",
    "AddFriendRequesterImplementation_Installer",
    "PlayerProfileGetterRequesterImplementation_Installer",
    "PlayerProfileGetterWithOrganizationIdRequesterImplementation_Installer",
    "InGameReportOptionsGetterRequesterImplementation_Installer",
    "InGameReportSubmitRequestImplementation_Installer",
    "GameServerConnectionServiceInstaller",
    "GameServerReconnectionService_Installer",
    "ServerUriRetriever_ServiceInstaller",
    "UserAccountManager_ServiceInstaller",
    "AdvertisementHandler_ServiceInstaller",
    "AdManager_ServiceInstaller",
    "LoadingOverlay_ServiceInstaller",
    "PackageClaimer_ServiceInstaller",
    "MessagePresenterServiceInstaller",
    "ImageLoad_Installer",
    "ClanAssetManagerServiceInstaller",
    "LobbyManager_ServiceInstaller",
    "FeatureVersionContainerServiceInstaller",
};

constexpr std::string_view two[] = {
    "ChatPhoneNumberRestrictionActivationServiceInstaller",
    "NotebookActivationServiceInstaller",
    "PingingActivationServiceInstaller",
    "ButtomActionPanelActivationServiceInstaller",
    "FriendlyMatchMetaManager_ServiceInstaller",
    "GameServerConfigContainerService_Installer",
    "MatchTypeDataProviderService_Installer",
    "LeaderboardManager_ServiceInstaller",
    "XpActivationService_ServiceInstaller",
    "PlayerXpService_ServiceInstaller",
    "XpLevelService_ServiceInstaller",
    "XpRepositoryManager_ServiceInstaller",
    "LuckyWheelManager_ServiceInstaller",
    "ShopManager_ServiceInstaller",
    "Moderator_ServiceInstaller",
    "RateAppHandler_ServiceInstaller",
    "ReportManager_ServiceInstaller",
    "ToastController_ServiceInstaller",
    "ReferralManager_ServiceInstaller",
    "RegisterEmail_ServiceInstaller",
    "SpecialOffer_ServiceInstaller",
    "GameUIDataManager_ServiceInstaller",
    "FriendlyMatchJoinFlowHandlerService_ServiceInstaller",
    "GodModeMatchJoinFlowHandler_ServiceInstaller",
    "AchievementManager_ServiceInstaller",
    "ClanActivationServiceInstaller",
    "GamePlayThemeSelectionService_Installer",
    "GameScreenAdService_ServiceInstaller",
    "InboxManager_ServiceInstaller",
    "SupporterManager_ServiceInstaller",
    "OmvexaActivationServiceInstaller",
};

constexpr std::string_view three[] = {
    "GameStartupFlowHandler_ServiceInstaller",
    "ErrorEventPresentationHandler_ServiceInstaller",
    "AnalyticsEventManager_ServiceInstaller",
    "MatchJoinFlowHandlerService_ServiceInstaller",
    "GodModeMatchJoinFlowHandlerService_ServiceInstaller",
    "SocialServerManager_ServiceInstaller",
    "GroupServerManager_ServiceInstaller",
    "SponsoredAd_ServiceInstaller",
    "AdvancedLimitedOfferManager_ServiceInstaller",
    "MetaUtility_ServiceInstaller",
};

// Run by the meta-gameplay port for every classic match. Their services derive from GameplaySessionService, by which
// the port removes them again. Of the two voices at most one runs; it reads its settings from the data store.
constexpr std::string_view gameplaySession[] = {
    "GameManager_ServiceInstaller",       "GameLogicDataManager_ServiceInstaller",
    "GameUIDataManager_ServiceInstaller", "AvatarManager_ServiceInstaller",
    "Moderator_ServiceInstaller",         "DezazMetaGameplayDataHolder_ServiceInstaller",
};
constexpr std::string_view tokenAndChannelVoice = "VivoxCoreService_ServiceInstaller";
constexpr std::string_view roomAndSpeakerVoice = "PhotonVoiceCoreService_ServiceInstaller";
constexpr std::string_view microphone = "MicrophoneManager_ServiceInstaller";

// After layer three: what the start-up fills in for the features that wire themselves.
constexpr std::string_view featureData[] = {
    "ClanChatActivationServiceInstaller",
    "DuraRodeFeatureInitializer",
    "InventoryFeatureActivationServiceInstaller",
    "InventoryDataSorterServiceInstaller",
    "GiftingFeatureActivationServiceInstaller",
    "InGameShopActivationServiceInstaller",
    "InGameShopControllerServiceInstaller",
    "ShopCommonConfigurationGetterRequesterInstaller",
    "StarterPackDataGetterRequestServiceInstaller",
    "FallbackMarket_ServiceInstaller",
    "PaymentSystemInstaller",
    "SeasonPassFeatureInitializer",
    "DailyRewardDataGetterRequestServiceInstaller",
    "MatchItemFeatureInitializer",
    "AdvanceSupporterActivationServiceInstaller",
    "SupportBaseDataContainerServiceInstaller",
    "AdvanceSupporterDataGetterRequesterServiceInstaller",
    "UnusedBannersServiceInstaller",
    "SupporterBannerServiceInstaller",
};

// Run for the entries of the layers' feature lists.
constexpr std::string_view assetManager = "AssetManagerServiceImplementation_Installer";
constexpr std::string_view settingsManager = "SettingsManager_ServiceInstaller";
// Of layer two; it is handed the outcome keys.
constexpr std::string_view xpRepository = "XpRepositoryManager_ServiceInstaller";

}  // namespace dezaz::foundation::layer_tables
