/*
 * Turns the packages of each shop section into cards on its panel. ShopSectionController::Create()
 * picks a controller by status, package count and slug; its Execute() then requests packages,
 * groups them by their main item where needed, and builds a sub section for each group that is not
 * empty. Cards go through PresentPackages(), which hands them to the shop and then to the opening
 * animation. Sections that are filled anew call ResetPresentation() only after their reply has
 * been unwrapped, so that a failed request does not empty the panel.
 */
#include "shop/packages/sections/ShopSectionControllers.h"

#include "data/services/widgets/CountdownLabel.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "foundation/locator/ServiceLocator.h"
#include "shop/feature/AdManager.h"
#include "shop/feature/catalogue/ShopRequesters.h"
#include "shop/feature/texts/TextProvider.h"
#include "shop/packages/navigation/OpenShopAnimationUnityController.h"
#include "shop/packages/views/ShopTexts.h"

namespace dezaz::shop::packages {

// A run of cards under a sign, with or without a countdown.
struct ShopSubSectionUnityView final : Component {
    static ShopSubSectionUnityView& Create(const char* templateName, SceneObject& panel, std::string title) {
        // The view lives in the panel's tree, and the caller gets only a reference. Clearing the
        // panel ends its use.
        auto& view = *Instantiate<ShopSubSectionUnityView>(Template::Find(templateName), panel);
        view.titleText->SetText(std::move(title));
        return view;
    }

    Ref<Label> titleText;
    Ref<data::CountdownLabel> timerText;
    Ref<SceneObject> packagesViewTransform;
};

// The two optional parts are not needed by every user: only the daily section reads timerText, and
// the coming soon section reads neither. A template for packages must have packagesViewTransform,
// which is dereferenced without a check.
REFLECT(ShopSubSectionUnityView, Base(Component), titleText, Optional(timerText), Optional(packagesViewTransform))

namespace {

// Keeps the order of the packages. One without a main item is dropped before the test runs, so a
// test may rely on having an item.
template <class Test>
ShopPackages WithMainItem(const ShopPackages& packages, PackageKind kind, Test test) {
    ShopPackages found;
    for (const ShopPackageModel& package : packages) {
        if (package.Kind() == kind && package.MainItem() && test(*package.MainItem())) found.push_back(package);
    }
    return found;
}

// Its prices do not change, so it is filled once.
class ShopCurrencySectionController final : public ShopSectionController {
public:
    using ShopSectionController::ShopSectionController;

    Task<> Execute() override {
        // Later visits leave the cards alone and only signal that the state of the watch-ad
        // buttons may need an update.
        if (isPresented_) co_return data.shop->UpdateWatchAdsButtonState.Emit();
        // Started before the first await, so that the two requests overlap instead of adding up
        // their waiting times.
        const Task<Result<WatchAdCost>> videoCheck = RequestWatchVideoAvailability();
        const Result<ShopPackages> priced = co_await RequestCurrencyShopPackages();
        const Result<WatchAdCost> videos = co_await videoCheck;

        foundation::ServiceLocator::Find<AdManager>().UpdateAdTime({});

        // Without an answer about videos the ad packages are left out, while the priced ones still
        // appear.
        ShopPackages packages = videos ? data.section.adsShopPackages : ShopPackages();
        for (const ShopPackageModel& package : packages) *package.GetWatchAdCost() = *videos;
        // Appended after the ad packages, so within each currency group the cards paid by video
        // come first.
        packages.insert(packages.end(), priced->begin(), priced->end());
        for (const char* currency : {"gem", "coin"}) PresentGroup(packages, currency);
        // Reached only when the requests have succeeded. After a failure it stays false, and the
        // next visit asks again.
        isPresented_ = true;
    }

private:
    void PresentGroup(const ShopPackages& packages, const char* currency) const {
        // Letter case does not matter: an identifier "Gem" lands in the "gem" group. A currency
        // other than the two passed in gets no card here.
        const ShopPackages group = WithMainItem(
            packages, PackageKind::Currency,
            [currency](const ShopPackageItem& item) { return EqualsIgnoringCase(item.identifier, currency); });
        if (group.empty()) return;
        const auto& view = ShopSubSectionUnityView::Create("CurrencyShopSubSectionUnityView", *data.panel,
                                                           TextOf(Format("{}_item_amount_text", currency)));
        PresentPackages(group, *view.packagesViewTransform);
    }

    bool isPresented_ = false;
};

class ShopDailySectionController final : public ShopSectionController {
public:
    using ShopSectionController::ShopSectionController;

    Task<> Execute() override {
        // The order of this table is the order on the panel. A daily package whose main item is of
        // a kind not listed here is not shown, so a new kind needs a row.
        static constexpr std::pair<ItemKind, const char*> groups[] = {
            {ItemKind::Avatar, "avatar_section_title"},         {ItemKind::Sticker, "sticker_section_title"},
            {ItemKind::CouponCurrency, "coupon_section_title"}, {ItemKind::DecorativeChair, "decorative_section_title"},
            {ItemKind::TableItem, "table_item_section_title"},
        };
        const Result<RotationalShopPackagesData> reply = co_await RequestRotationalShopPackages();
        // Unwrapped before the panel is cleared. The other order would lose the old cards when the
        // request has failed.
        const RotationalShopPackagesData& today = *reply;
        ResetPresentation();
        for (const auto& [kind, titleKey] : groups) {
            const ShopPackages group = WithMainItem(today.shopPackages, PackageKind::Daily,
                                                    [kind](const ShopPackageItem& item) { return item.kind == kind; });
            // A kind with nothing today gets no sign and no countdown.
            if (group.empty()) continue;
            const auto& view =
                ShopSubSectionUnityView::Create("DailyShopSubSectionUnityView", *data.panel, TextOf(titleKey));
            view.timerText->formatter = ClockWithDays;
            // Every group counts to the same moment, since the whole daily set rotates together.
            view.timerText->CountTo(today.nextRotate);
            PresentPackages(group, *view.packagesViewTransform);
        }
    }
};

class ShopLimitedSectionController final : public ShopSectionController {
public:
    using ShopSectionController::ShopSectionController;

    Task<> Execute() override {
        const Result<ShopPackages> reply = co_await RequestLimitedOfferShopPackages();
        const ShopPackages& offers = *reply;
        ResetPresentation();
        // The panel has been cleared by now, so offers that have run out disappear and no empty
        // sign is left.
        if (offers.empty()) co_return;
        PresentPackages(offers,
                        *ShopSubSectionUnityView::Create("LimitedShopSectionUnityView", *data.panel, data.section.title)
                             .packagesViewTransform);
    }
};

class ShopComingSoonSectionController final : public ShopSectionController {
public:
    using ShopSectionController::ShopSectionController;

    Task<> Execute() override {
        // Keeps a later visit from adding a second sign. The work is done within the call itself,
        // and there is nothing to wait for.
        if (data.panel->ChildCount() == 0)
            ShopSubSectionUnityView::Create("ShopComingSoonSectionUnityView", *data.panel, data.section.title);
        return {};
    }
};

}  // namespace

std::shared_ptr<ShopSectionController> ShopSectionController::Create(ShopSectionControllerData data) {
    using namespace section_slugs;
    const std::string& slug = data.section.slug;
    // Decided before the package count, so a coming soon section needs no packages. An unknown
    // slug gets null even here.
    if (data.section.sectionStatus == SectionStatus::ComingSoon) {
        const bool isKnown = slug == currency || slug == daily || slug == limited || slug == seasonPass;
        return isKnown ? std::make_shared<ShopComingSoonSectionController>(data) : nullptr;
    }
    // A section with a count of 0 keeps its tab but sends no package request at later visits.
    if (data.section.packagesCount < 1) return nullptr;
    if (slug == currency) return std::make_shared<ShopCurrencySectionController>(data);
    if (slug == daily) return std::make_shared<ShopDailySectionController>(data);
    if (slug == limited) return std::make_shared<ShopLimitedSectionController>(data);
    // This is also the way of an available season pass section: it has a slug of its own but no
    // controller for its packages.
    return nullptr;
}

void ShopSectionController::ResetPresentation() const {
    // The animation lets go of the panel's cards first. After the clearing it could still be
    // holding cards that are gone.
    data.animation->Forget(*data.panel);
    data.shop->Clear(*data.panel);
}

void ShopSectionController::PresentPackages(const ShopPackages& packages, SceneObject& parent) const {
    for (const ShopPackageModel& package : packages) {
        // The shop may give no card for a package. Such a package is passed over, and the rest
        // still appear.
        if (ShopPackageUnityView* card = data.shop->Present(package, parent)) data.animation->Add(*card);
    }
}

}  // namespace dezaz::shop::packages
