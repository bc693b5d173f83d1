/*
 * Runs the inventory panel, from creating it on a card and loading its contents to showing the
 * chosen tab's page and saving on close. Load fills choices_, hands the pages pointers into it and
 * only then builds the toggles. A toggle in tabs_ has the same index as its tab in choices_.
 * Loading and opening may finish in either order, and whichever comes second selects the first
 * tab.
 */
#include "shop/inventory/api/InventoryMain.h"

#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/widgets/LoadStateView.h"
#include "engine/ui/widgets/Toggle.h"
#include "foundation/app/CreateMock.h"
#include "foundation/locator/ServiceLocator.h"
#include "shop/inventory/api/InventoryServices.h"
#include "shop/inventory/pages/InventoryPages.h"

namespace dezaz::shop {

struct InventoryTabView final : Component {
    Ref<Toggle> toggle;
    Ref<Label> labelText;
    Ref<Image> iconImage;
    std::map<std::string, Sprite> icons;
};

REFLECT(InventoryTabView, toggle, labelText, iconImage, icons)
REFLECT(InventoryMain, view, panel, tabParent, state, stickerPage, couponPage, decorativePage, tableItemPage,
        tabTemplate, isMock, Operation(Close), Operation(Load), Operation(Present))

InventoryMain* InventoryMain::Create(SceneObject& card) {
    const bool isActive = foundation::ServiceLocator::Find<InventoryFeatureActivationService>().IsActive();
    // With the feature off, the panel is still made if it is set to use a mock. The prototype is
    // asked because no instance exists yet.
    if (!isActive && !Prototype(Template::Find("InventoryMain")).GetComponent<InventoryMain>()->Mock()) return nullptr;
    auto* inventory = Instantiate<InventoryMain>(card);
    inventory->Load();
    return inventory;
}

std::shared_ptr<InventoryMock> InventoryMain::Mock() const {
    return isMock ? foundation::CreateMock<InventoryMock>("MockedInventory") : nullptr;
}

Task<> InventoryMain::Load() {
    state->ShowLoading();
    const auto mock = Mock();
    choices_ = mock ? std::make_shared<InventoryChoices>(mock->Contents()) : co_await InventoryChoices::Load();
    if (!choices_) co_return state->ShowFailed();
    // The pages get plain pointers into choices_, so it must stay alive and in place while they
    // use them.
    stickerPage->order = &choices_->stickers;
    couponPage->order = &choices_->coupons;
    decorativePage->choice = &choices_->decoratives;
    tableItemPage->choice = &choices_->table;
    state->ShowLoaded(choices_->tabs.size());
    // CreateTabs only appends, so a load must not follow one that succeeded. Present repeats it
    // only after a failure, when there are no tabs yet.
    CreateTabs();
    if (isOpen_) SelectFirstTab();
}

void InventoryMain::CreateTabs() {
    for (const InventoryTab& tab : choices_->tabs) {
        auto& button = *Instantiate<InventoryTabView>(tabTemplate, tabParent);
        button.labelText->SetText(tab.DisplayName);
        if (button.icons.contains(tab.Slug)) button.iconImage->SetSprite(button.icons[tab.Slug]);
        // The index is taken before the toggle is added, so it is the toggle's own position.
        // Switching off is ignored, since the tab that is switched on changes the page.
        button.toggle->onValueChanged.Connect(this, [this, index = tabs_.size()](bool isOn) {
            if (isOn) SelectTab(index);
        });
        tabs_.push_back(button.toggle);
    }
}

void InventoryMain::SelectFirstTab() {
    if (tabs_.empty()) return;
    const auto first = std::ranges::find(choices_->tabs, true, &InventoryTab::Selected);
    // Falls back to the first tab when the backend marks none as selected.
    const size_t index = first == choices_->tabs.end() ? 0 : first - choices_->tabs.begin();
    tabs_[index]->SetIsOn(true);
    // Called directly too, so that the page shows even if the toggle was already on and reports no
    // change.
    SelectTab(index);
}

void InventoryMain::SelectTab(size_t index) {
    // All pages go off before one goes on, since the chosen page is among those switched off.
    for (const InventoryTab& tab : choices_->tabs) PageOf(tab.Kind).Deactivate();
    PageOf(choices_->tabs[index].Kind).Activate();
}

InventoryPage& InventoryMain::PageOf(InventoryKind kind) const {
    switch (kind) {
        case InventoryKind::Sticker: return *stickerPage;
        case InventoryKind::Coupon: return *couponPage;
        case InventoryKind::Decorative: return *decorativePage;
        default: return *tableItemPage;
    }
}

void InventoryMain::Present() {
    // Sliding first sets isOpen_, which a load that finishes later checks before it selects a tab.
    Slide(true);
    if (state->GetState() == LoadStateView::State::Failed) Load();
    SelectFirstTab();
}

void InventoryMain::Close() {
    if (!isOpen_) return;
    // Not awaited: the save shares ownership of the choices and can outlast the panel. The check
    // of isOpen_ above keeps a repeated close from saving again.
    if (choices_) InventoryChoices::Save(choices_);
    Slide(false);
}

void InventoryMain::OnDestroyed() {
    // The services are gone when the whole client ends.
    if (choices_ && foundation::ServiceLocator::TryFind<InventoryDataSorterService>()) InventoryChoices::Save(choices_);
}

void InventoryMain::Slide(bool open) {
    constexpr float animationDuration = 0.3f;
    isOpen_ = open;
    view->SetActive(true);
    // The running slide is stopped first, so that an earlier closing does not hide a view that has
    // just been reopened.
    slide_.Kill();
    // A closed panel rests its own height below the open position: at a height of 900 it moves to
    // -900. The view stays active until the slide ends, so the closing can be seen.
    slide_ = Tweens::AnchoredMoveY(*panel, open ? 0 : -panel->GetTransform().Size().y, animationDuration)
                 .OnComplete([view = view, open] { view->SetActive(open); });
}

}  // namespace dezaz::shop
