/*
 * Builds one cell for each offered avatar that is active for the game, and turns a click into a
 * single chosen cell and a report to the caller. Setup has to come first: it empties both tabs,
 * splits the offered ids into owned and not owned, creates the cells and marks the one being worn.
 * The cells of both tabs share one list, so that a pick in one tab also takes the mark away in the
 * other. Countdowns of loans arrive later, from a coroutine that nobody waits for.
 */
#include "server/screens/SignupSignInSelectAvatarController.h"

#include <algorithm>

#include "data/assets/resolution/AssetManagerService.h"
#include "data/items/AssetProvider.h"
#include "data/services/wallet/InventoryContainer.h"
#include "data/store/DataFields.h"
#include "data/store/RecordFields.h"
#include "engine/base/Bind.h"
#include "engine/base/Lists.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/ui/widgets/Button.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/ui/UiSound.h"
#include "foundation/ui/toast/ToastController.h"
#include "server/screens/SingleAvatarController.h"

namespace dezaz::server {
namespace {

constexpr char timerBannerSprite[] = "16", timerIconSprite[] = "17";

// Still null when the "Default" asset is missing too, so callers have to test the result.
std::shared_ptr<data::AvatarAsset> AvatarOrDefault(const std::string& id) {
    const auto asset = data::LocalAssets().GetAssetOfType<data::AvatarAsset>(id);
    return asset ? asset : data::LocalAssets().GetAssetOfType<data::AvatarAsset>("Default");
}

// Null when there is no list of loans yet as well as when none is for this avatar. The pointer
// leads into stored data: copy what you need before anything can change the list.
const data::LoanAvatarInventory* LoanOf(const std::string& id) {
    const auto& loans = data::Field<data::AvatarWithExpirationInventory>().value;
    return loans ? FindIf(*loans, [&](const auto& loan) { return loan.avatarId == id; }) : nullptr;
}

}  // namespace

REFLECT(SignupSignInSelectAvatarController, avatarPrefab, womenAvatarParent, womenAvatarContent, WomenSelectedBg,
        WomenUnSelectedBg, menAvatarParent, menAvatarContent, menSelectedBg, menUnSelectedBg, Optional(confirmButton),
        localAssetProvider, Optional(remoteAssetProvider), Operation(OnMenButtonClick), Operation(OnWomenButtonClick))

SignupSignInSelectAvatarController* SignupSignInSelectAvatarController::Setup(SelectCallback onSelect,
                                                                              std::function<bool()> canChange) {
    onThisAvatarSelectCallback = std::move(onSelect);
    canChangeAvatar = std::move(canChange);
    // The list of cells is emptied together with the tabs. Otherwise a second Setup would leave it
    // with references to destroyed cells, which ShowAsCurrent goes through.
    womenAvatarContent->DestroyChildren();
    menAvatarContent->DestroyChildren();
    avatarGameObjects.clear();
    InstantiateAvatars();
    ShowAsCurrent(data::Field<data::AvatarID>().value);
    return this;
}

void SignupSignInSelectAvatarController::ShowAsCurrent(const std::string& avatarId) {
    const auto current = AvatarOrDefault(avatarId);
    // An unknown id opens the tab of the default avatar, and the men's tab if that is missing too.
    OnGenderButtonClickFunction(!current || current->gender != data::Gender::Woman);
    for (const auto& cell : avatarGameObjects) {
        cell->AvatarId() == avatarId ? cell->MarkAsCurrent() : cell->DisableAvatar();
    }
}

void SignupSignInSelectAvatarController::InstantiateAvatars() {
    auto& inventory = foundation::ServiceLocator::Find<data::InventoryContainer>();
    // Comes before the inventory is read, so that the default avatars count as owned in the split
    // below.
    inventory.AppendDefaultAvatarsToInventory();
    const std::vector<std::string>& ownIds = inventory.GetAvatarInventory();
    std::vector<std::string> owned, notOwned;
    for (const std::string& id : data::Field<data::ServerActiveAvatars>().value) {
        (std::ranges::count(ownIds, id) > 0 ? owned : notOwned).push_back(id);
    }
    // Both lists keep the server's order. If it offers 5, 2, 9 and the player owns only 2, cells
    // are made for 2, 5, 9.
    InstantiateAvatarsInParents(owned, true);
    InstantiateAvatarsInParents(notOwned, false);
}

void SignupSignInSelectAvatarController::InstantiateAvatarsInParents(const std::vector<std::string>& avatarIds,
                                                                     bool isSelectable) {
    for (const std::string& id : avatarIds) {
        const auto asset = AvatarOrDefault(id);
        if (!asset || !asset->activeForGame) continue;
        const auto& parent = asset->gender == data::Gender::Woman ? womenAvatarContent : menAvatarContent;
        auto* cell = Instantiate<SingleAvatarController>(avatarPrefab, parent);
        cell->GetObject().SetName("avatar_" + asset->assetId);
        cell->Setup(asset->assetId, asset->sprite, Bind(this, &SignupSignInSelectAvatarController::OnAvatarClick),
                    isSelectable);
        avatarGameObjects.push_back(cell);
        // Only owned cells get a countdown. The task is not awaited, so the remaining cells are
        // built without waiting for its sprites.
        if (const auto* loan = LoanOf(id); loan && isSelectable) ShowLoanCountdown(cell, loan->expiresAt);
    }
}

// Cell and time are taken by value, because the caller's loop has moved on by the time the sprites
// are there. After the first wait only the coroutine's own locals and parameters are used, no
// members.
Task<> SignupSignInSelectAvatarController::ShowLoanCountdown(Ref<SingleAvatarController> cell, DateTime expiresAt) {
    data::CompositedAssetProvider assetProvider({remoteAssetProvider, localAssetProvider});
    data::TimerVisual timer;
    timer.Banner = co_await assetProvider.TryLoadSprite(timerBannerSprite);
    timer.Icon = co_await assetProvider.TryLoadSprite(timerIconSprite);
    // The grid may have been rebuilt during the waits, and then this cell is gone.
    if (cell) cell->SetupExpiration({expiresAt}, timer);
}

void SignupSignInSelectAvatarController::OnGenderButtonClickFunction(bool isMen) {
    // The flag starts as true without any object being switched, so a first call for the men's tab
    // does nothing: the template has to begin with that tab open.
    if (isMen == isMenEnabled) return;
    foundation::PlayUiSound(data::SoundType::ButtonClick);
    isMenEnabled = isMen;
    for (const auto& object : {menSelectedBg, menAvatarParent, WomenUnSelectedBg}) object->SetActive(isMen);
    for (const auto& object : {WomenSelectedBg, womenAvatarParent, menUnSelectedBg}) object->SetActive(!isMen);
}

void SignupSignInSelectAvatarController::OnAvatarClick(const std::string& avatarId) {
    if (canChangeAvatar && !canChangeAvatar()) return;
    foundation::PlayUiSound(data::SoundType::ButtonClick);
    // Stays true only if each cell with this id is selectable. Two cells can share an id, since
    // unknown ids take over that of the default avatar.
    bool isOwned = true;
    for (const auto& cell : avatarGameObjects) {
        if (cell->AvatarId() == avatarId) {
            cell->EnableAvatar();
            isOwned = isOwned && cell->IsSelectable();
        } else {
            cell->DisableAvatar();
        }
    }
    if (!isOwned) foundation::Toast("این آواتار را از فروشگاه تهیه فرمایید", 1.5f);
    // An avatar that is not owned is still marked and reported, but cannot be confirmed. The
    // callback comes last and finds cells and button up to date.
    SetConfirmButtonActive(isOwned);
    Call(onThisAvatarSelectCallback, avatarId, isOwned);
}

void SignupSignInSelectAvatarController::SetConfirmButtonActive(bool state) {
    if (confirmButton) confirmButton->SetInteractable(state);
}

}  // namespace dezaz::server
