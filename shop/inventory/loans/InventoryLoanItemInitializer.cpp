/*
 * Ends loans of items and avatars while the main menu is open. A loop looks at the stored loans
 * once a second and asks the backend on its first look and whenever one has run out. The reply is
 * merged into the stored lists, then what is over is dropped and announced in a popup. Avatars
 * take a path of their own, through the wallet. NotifyInventoryChanged starts a new round of the
 * loop, which makes the older one stop.
 */
#include "data/services/wallet/WalletDataGetterRequestService.h"
#include "data/store/DataFields.h"
#include "data/store/RecordFields.h"
#include "engine/async/Promise.h"
#include "engine/async/Waits.h"
#include "engine/base/Global.h"
#include "engine/base/Lists.h"
#include "engine/base/Log.h"
#include "engine/reflect/Reflect.h"
#include "engine/scene/Scene.h"
#include "foundation/ui/BasePopup.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "foundation/ui/PopupPriorities.h"
#include "server/request/Send.h"
#include "server/support/Utility.h"
#include "shop/inventory/InventoryRequests.h"
#include "shop/inventory/views/ItemVisualView.h"

namespace dezaz::shop {

struct Popup_ExpiredInventoryLoanItems final : foundation::BasePopup {
    Ref<ItemVisualView> visual;
};

REFLECT(Popup_ExpiredInventoryLoanItems, Base(foundation::BasePopup), visual)

namespace {

// An item with one end is announced once in a run, however long the backend goes on listing it.
struct AnnouncedLoans : std::set<std::string> {};

void AnnounceEndOfLoan(const std::string& item, DateTime end, Callback<ItemVisualView&> show) {
    // The end is part of the key, so a loan that was extended is announced again when its new end
    // comes.
    if (!Global<AnnouncedLoans>().insert(Format("{}:{}", item, end.ticks)).second) return;
    Log::Info("LOAN ITEM : {} has been expired", item);
    foundation::Popups().EnqueuePopup<Popup_ExpiredInventoryLoanItems>(
        foundation::popup_priorities::expiredLoan,
        [show](Popup_ExpiredInventoryLoanItems& popup) { show(*popup.visual); });
}

template <class Item>
std::vector<Item> StoredLoans() {
    return data::Field<data::LoanInventoryItems<Item>>().value.value_or(std::vector<Item>());
}

// Announces the ended loans first and erases them after, since the popup needs their slug and end.
template <class Item>
void StoreLoansThatLast(std::vector<Item> loans, InventoryKind kind) {
    for (const Item& loan : loans) {
        if (!HasRunOut(loan.Expiry)) continue;
        // A lent sticker is also listed among the owned ones, by its slug, and has to go from
        // there too.
        if (kind == InventoryKind::Sticker) data::Field<data::StickerInventory>().RemoveValue(loan.Slug);
        AnnounceEndOfLoan(
            Format("{}:{}", kind, loan.Slug), *EndOfLoan(loan.Expiry),
            [kind, slug = loan.Slug](ItemVisualView& view) { view.Show(kind, slug, ItemVisualView::Motion::Playing); });
    }
    // Items without an end go as well, without a popup. That is how a loan that has become the
    // player's own leaves the list.
    std::erase_if(loans, [](const Item& loan) { return !EndOfLoan(loan.Expiry) || HasRunOut(loan.Expiry); });
    if (loans != StoredLoans<Item>()) data::Field<data::LoanInventoryItems<Item>>().SetValue(std::move(loans));
}

// The later end wins, and an item that is now his for good is no loan. One that is not listed stays, to be announced.
template <class Item>
void SaveLoanItems(const std::vector<Item>& listed, InventoryKind kind) {
    std::vector<Item> loans = StoredLoans<Item>();
    for (const Item& item : listed) {
        const std::optional<DateTime> end = EndOfLoan(item.Expiry);
        Item* known = FindIf(loans, [&](const Item& loan) { return loan.Slug == item.Slug; });
        const bool isHeld = item.Id != 0;
        // Adding can move the vector's contents, but it happens only when known is null, so the
        // pointer is not used afterwards.
        if (!known && end) loans.push_back(item);
        // A stored loan that ends at 10 is replaced by a listed one that ends at 12, but not by
        // one that ends at 9. An entry with Id 0 can add a loan but never replaces one.
        if (known && isHeld && (!end || end > EndOfLoan(known->Expiry))) *known = item;
    }
    StoreLoansThatLast(std::move(loans), kind);
}

void EndAvatarLoans() {
    auto& stored = data::Field<data::AvatarWithExpirationInventory>();
    std::vector<data::LoanAvatarInventory> lasting;
    for (const auto& loan : stored.value.value_or(lasting)) {
        // Entries without an avatar or an end are dropped silently.
        if (loan.avatarId.empty() || loan.expiresAt == DateTime()) continue;
        if (loan.expiresAt > server::Utility::GetDateTimeUtc()) {
            lasting.push_back(loan);
            continue;
        }
        data::Field<data::AvatarInventory>().RemoveValue(loan.avatarId);
        AnnounceEndOfLoan(loan.avatarId, loan.expiresAt,
                          [id = loan.avatarId](ItemVisualView& view) { view.ShowAvatar(id); });
    }
    // This runs on every look, so the field is set only when the list has changed.
    if (stored.value && *stored.value != lasting) stored.SetValue(std::move(lasting));
}

template <class... Items>
bool HasAnItemRunOut() {
    const auto isOver = [](const auto& loan) { return HasRunOut(loan.Expiry); };
    return (std::ranges::any_of(StoredLoans<Items>(), isOver) || ...);
}

bool HasAnAvatarRunOut() {
    const auto& loans = data::Field<data::AvatarWithExpirationInventory>().value;
    const DateTime now = server::Utility::GetDateTimeUtc();
    // A loan that ends at this very moment counts as over, which matches the test in
    // EndAvatarLoans.
    return loans && std::ranges::any_of(*loans, [now](const auto& loan) { return loan.expiresAt <= now; });
}

// The wallet lists the lent avatars.
Task<> ReadWalletAgain() {
    return Answer([](Promise<> done) {
        const auto resolve = [done] { done.Resolve(); };
        // Both callbacks resolve the promise, so the loop in Track goes on whichever of them is
        // called.
        data::RefreshWalletAndAnnounce(resolve, resolve);
    });
}

}  // namespace

// Takes lent items away when their time is up, and says so. It lies in the main menu's scene.
class InventoryLoanItemInitializer final : public Component {
public:
    // The first look of a new round asks the backend even if nothing has run out, and so learns of
    // loans just bought or given.
    void RefreshLoanItemTracking() { Track(/*delay=*/1); }

private:
    void OnStart() override { Track(0); }

    // The backend is heard before anything is taken away, since a loan may have been extended or bought meanwhile,
    // on another device too.
    Task<> Track(float delay) {
        using namespace data;
        // Each loop remembers its own number. If round 1 is waiting when a refresh raises round_
        // to 2, it wakes, finds the numbers differ and ends, so two loops do not go on side by
        // side.
        const int round = ++round_;
        co_await Seconds(delay);
        for (bool isFirstLook = true; round == round_; isFirstLook = false) {
            if (isFirstLook || HasAnItemRunOut<Coupon, Sticker, Decorative, TableItem>()) co_await ReviewItems();
            if (HasAnAvatarRunOut()) co_await ReadWalletAgain();
            EndAvatarLoans();
            co_await Seconds(1);
        }
    }

    Task<> ReviewItems() {
        const auto reply = co_await server::Send<PlayerInventoryGetterRequest>();
        // A failed reply counts as an empty listing: nothing is extended, yet loans that have run
        // out still end. They leave the store, so the next look does not ask again because of
        // them.
        const PlayerInventory listed = reply ? reply->ToItems() : PlayerInventory();
        SaveLoanItems(listed.coupons, InventoryKind::Coupon);
        SaveLoanItems(listed.stickers, InventoryKind::Sticker);
        SaveLoanItems(listed.decoratives, InventoryKind::Decorative);
        SaveLoanItems(listed.tableItems, InventoryKind::TableItem);
    }

    int round_ = 0;
};

REFLECT(InventoryLoanItemInitializer)

void NotifyInventoryChanged() {
    // With no tracker in the scene nothing happens; one that starts later asks the backend on its
    // first look.
    if (auto* loans = Scene::Find<InventoryLoanItemInitializer>()) loans->RefreshLoanItemTracking();
}

}  // namespace dezaz::shop
