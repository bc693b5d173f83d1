// What the player can pay and send with.
#include "data/store/DataFields.h"
#include "foundation/locator/ServiceLocator.h"
#include "match/items/api/MatchItemServices.h"
#include "rooms/app/ServiceContainer.h"
#include "rooms/service/BackendServices.h"
#include "shop/inventory/api/InventoryServices.h"

namespace dezaz::rooms {
namespace {

// Reads the player's own profile. A failure is thrown: nobody is to look penniless because of it.
class OwnProfileServices final : public Object, public GetWalletService, public GetProfileInventoryService {
public:
    OwnProfileServices(std::shared_ptr<ZezuvEviApi> api, int playerId) : api_(std::move(api)), playerId_(playerId) {}

    // A currency the profile does not list gets no entry, not an entry of zero. Names other than
    // coin and gem are left out.
    Task<std::vector<WalletCurrency>> GetWallet() override {
        const PlayerProfileResponse profile = co_await FetchProfile();
        std::vector<WalletCurrency> wallet;
        for (const PlayerProfileWalletItemResponse& item : profile.Wallet) {
            if (EqualsIgnoringCase(item.Currency.Name, "coin")) wallet.push_back({CurrencyType::Coin, item.Amount});
            if (EqualsIgnoringCase(item.Currency.Name, "gem")) wallet.push_back({CurrencyType::Gem, item.Amount});
        }
        co_return wallet;
    }

    // Builds on the coupon amounts, where an emote may stand with zero, and keeps those with at
    // least one coupon left.
    Task<std::vector<std::string>> GetOwnedEmoteIds() override {
        const ByItem<int> coupons = co_await GetEmoteCouponAmounts();
        std::vector<std::string> owned;
        for (const auto& [emote, amount] : coupons) {
            if (amount > 0) owned.push_back(emote);
        }
        co_return owned;
    }

    // Finds the emote in the token's name: 3 of "Wave_Emote_Coupon" become "Wave" with 3. Zero
    // amounts stay in the map, and of two tokens with one name the later amount wins.
    Task<ByItem<int>> GetEmoteCouponAmounts() override {
        constexpr std::string_view suffix = "_Emote_Coupon";
        const PlayerProfileResponse profile = co_await FetchProfile();
        ByItem<int> coupons;
        for (const PlayerProfileWalletItemResponse& token : profile.Asset.Token) {
            const std::string& name = token.Currency.Name;
            // The suffix must match in case, unlike the currency names of the wallet.
            if (name.ends_with(suffix)) coupons[name.substr(0, name.size() - suffix.size())] = token.Amount;
        }
        co_return coupons;
    }

    // Maps the id of a sticker's image to the currency name it is sent under. Stickers that are
    // used up, or lack either text, are left out.
    Task<ByItem<std::string>> GetStickerSendIdentifiersByAssetId() override {
        const PlayerProfileResponse profile = co_await FetchProfile();
        ByItem<std::string> names;
        // Binds by position, so the record's members must keep this number and order.
        for (const auto& [id, currency, amount] : profile.Asset.Sticker) {
            if (amount > 0 && !IsBlank(currency.Image.Id) && !IsBlank(currency.Name))
                names[currency.Image.Id] = currency.Name;
        }
        co_return names;
    }

private:
    // The readers above all come through here, each asking anew. A reply that succeeds without
    // data counts as an empty profile and does not throw.
    Task<PlayerProfileResponse> FetchProfile() {
        const auto profile = co_await api_->GetMyProfile(playerId_);
        Expect(profile.Success, "The player's profile could not be read: {}", FailureText(profile));
        co_return profile.Data.value_or(PlayerProfileResponse());
    }

    std::shared_ptr<ZezuvEviApi> api_;
    int playerId_;
};

struct MatchItemEmoteServiceImplementation final : EmoteService {
    // Looks up the catalogue and the sorter on each call, so both must be registered by then and
    // not when this service is made.
    std::vector<EmoteDto> GetItems() override {
        const auto& catalogue = foundation::ServiceLocator::Find<match::MatchItemRetrieverService>();
        const auto& sorter = foundation::ServiceLocator::Find<shop::InventoryDataSorterService>();
        std::vector<EmoteDto> emotes;
        for (const auto* item : catalogue.RetrieveMatchItemsWithReadAccess(match::MatchItemType::Emote)) {
            EmoteDto& emote = emotes.emplace_back(EmoteDto{.EmoteId = item->GetName()});
            // The sorter is asked with the name in lower case, while the emote keeps its name as
            // written. A priority of 0 leaves the field unset.
            const int priority = sorter.PriorityOf(shop::SortedItems::Coupons, ToLower(emote.EmoteId));
            if (priority != 0) emote.CouponPriority = priority;
            emote.SupportsCoupon = item->GetCouponCurrencyReadAccess() != nullptr;
            // An item without a base cost keeps the default currency and amount.
            if (const auto* cost = item->GetCurrentBaseCost()) {
                emote.CurrencyDto = {.Currency = ToLower(cost->currency.GetName()),
                                     .Amount = cost->currency.GetAmount()};
            }
        }
        return emotes;
    }
};

struct DataManagerStickerService final : StickersService {
    std::vector<std::string> GetItems() override {
        const auto& sorter = foundation::ServiceLocator::Find<shop::InventoryDataSorterService>();
        // The stored stickers are plain strings, so each one is its own sorting key.
        return sorter.Sorted(shop::SortedItems::Stickers, data::Field<data::StickerInventory>().value, std::identity());
    }
};

}  // namespace

// Makes two separate profile readers, one for each port. The account id is copied into them here,
// so it must be known before this call, and a later change of it does not reach them.
void AddBelongingsServices(ServiceContainer& services) {
    Provide<OwnProfileServices>(services.getWalletService, services.api, services.player.AccountId);
    Provide<OwnProfileServices>(services.profileInventoryService, services.api, services.player.AccountId);
    Provide<MatchItemEmoteServiceImplementation>(services.emoteService);
    Provide<DataManagerStickerService>(services.stickersService);
}

}  // namespace dezaz::rooms
