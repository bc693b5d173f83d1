/*
 * Clears what this device remembers of one account, so that the next one does not start with it.
 * Whole categories of data fields are reset except for listed fields, then single fields by name,
 * and last one stored key that is removed through PlayerPrefsKeyManager. Only after that are
 * wallet and inventory emptied and the account change announced. A new field in one of the three
 * categories is therefore forgotten by default, while a field elsewhere has to be added to a list
 * here.
 */
#include "data/user/services/FormerAccount.h"

#include "data/services/wallet/InventoryAssets.h"
#include "data/services/wallet/Wallet.h"
#include "data/store/PlayerPrefsKeyManager.h"
#include "data/store/RecordFields.h"
#include "foundation/app/ApplicationEvents.h"
#include "foundation/app/EventManager.h"
#include "foundation/locator/ServiceLocator.h"

namespace dezaz::data {
namespace {

void ForgetField(DataField& field) {
    field.WipePersistentData();
    field.Restart();
}

// Resets the named fields from left to right, whatever their category.
template <class... Fields>
void ForgetFields() {
    (ForgetField(Field<Fields>()), ...);
}

// Resets each field of the category except those in Kept. A field in Kept that belongs to another
// category has no effect here.
template <class... Kept>
void ForgetCategoryBut(DataFieldCategory category) {
    for (DataField* field : foundation::ServiceLocator::Find<DataManager>().GetFieldsOfCategory(category)) {
        // Fields are told apart by address, since Field gives access to one shared object for each
        // type. With an empty Kept the fold over && is true, so nothing is spared.
        if (((field != &Field<Kept>()) && ...)) ForgetField(*field);
    }
}

}  // namespace

void ForgetFormerAccount() {
    ForgetCategoryBut<ServerActiveAvatars, DefaultAvatars, IsEmailActiveForNewLogin, IsMobileActiveForNewLogin,
                      IsThisUsersFirstGameplaySession, OpenedUsingReferralDeepLink, OpenedUsingLobbyDeepLink,
                      OpenedUsingSpectatorDeepLink>(DataFieldCategory::Profile);
    ForgetCategoryBut<SocketIP, GameServerIp, GameServerPort>(DataFieldCategory::Social);
    // No exceptions: every field of the group category is reset.
    ForgetCategoryBut<>(DataFieldCategory::Group);
    ForgetFields<ZuraMatchId, ClientGuid, LastMatchID, LastSpectatingID, LastSpectatingTime, CanRejoinMatch,
                 IsRejoining, ReportedPlayersRole, MutePlayerLocally, StickerSort>();
    ForgetFields<LastFriendlyLobbyID, LastFriendlyMatchID, LastFriendlyRoomName, LastFriendlyLobbyOwner,
                 LastFriendlyMatchOwnerAvatar, LastFriendlyLobbyOwnerName, LastFriendlyMatchDeepLink>();
    ForgetFields<DailyRewardLastClaimTime, DailyRewardDataCache, DailyRewardLastShownTime, HasUserEverPurchased,
                 ClaimedTelegramSubReward, ClaimedInstagramSubReward, DraftedSupportBannersData,
                 ClanChatSocketAdditionalToken>();
    ForgetFields<GiftedPlayerVelkorId, GiftedPlayerAvatarId, GiftedPlayerProfileName,
                 InGamePurchasedShopPackageItemIdentifier>();
    ForgetFields<LoanInventoryItems<Sticker>, LoanInventoryItems<Coupon>, LoanInventoryItems<Decorative>,
                 LoanInventoryItems<TableItem>>();
    ForgetFields<Inbox, InboxReadMessages>();
    // What the former player has been shown, the next one has not seen.
    ForgetFields<LiveOpsShownPopupIds, SeenLiveNotificationVersions, LastOccasionalOfferId, HasSeenStarterPackPopup,
                 StarterPackInterAppRewardMessageViewCount, HasSeenStarterPackPackageReminderPopupDictionaryDto,
                 LastSeasonPassFinishDateTime, IsSeasonPassIntroPageShownOnce, IsSeasonPassEndNoticePageShownOnce,
                 HasPlayerSeenSeasonPassTutorialForTheFirstTime>();
    PlayerPrefsKeyManager::Remove_LastOngoingMatchId();
    // Comes last, so that whoever reacts to the event finds the fields above already reset.
    AnnounceAccountChange();
}

// Also usable by itself, when the stored fields should stay as they are.
void AnnounceAccountChange() {
    using foundation::ServiceLocator;
    // Wallet and inventory are set to empty before the event goes out, so its receivers do not
    // read the former player's balance or items.
    ServiceLocator::Find<WalletInitializerService>().InitializeCurrencies({});
    ServiceLocator::Find<InventoryAssetInitializerService>().InitializeAssets({});
    foundation::Events().Propagate(foundation::AccountChanged(), nullptr);
}

}  // namespace dezaz::data
