/*
 * Implements two services through which other parts of the game reach the supporter banners, and
 * registers them with installers at the end. One lists the ids of unused banners and opens the
 * writing panel for a chosen id; the other opens the panel for the first unused banner and
 * supplies the badge, tier label and ribbon of a shop card. Both fetch unused banners from the
 * server and consult the stored drafts, while the looks come from the support base data.
 */
#include <map>

#include "data/assets/images/ImageLoadManager.h"
#include "data/items/SupporterBannerService.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/templates/Instantiate.h"
#include "engine/ui/widgets/Button.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "meta/supporters/AdvanceSupporterServices.h"
#include "meta/supporters/UnusedBanners.h"
#include "meta/supporters/banner/BannerPopups.h"
#include "meta/supporters/banner/SupporterPicture.h"
#include "meta/supporters/model/SupportBaseData.h"
#include "meta/supporters/server/SupporterRequests.h"
#include "meta/supporters/writing/SubmitSupporterPanel.h"
#include "meta/supporters/writing/SupportBannerDrafts.h"

namespace dezaz::meta {
namespace {

// For the home page, which offers the gifted banners.
class GiftedBanners final : public Object, public UnusedBannersService {
public:
    // The query is taken by value because the coroutine outlives the call. The result is empty
    // while supporters are inactive, and no request is sent then.
    Task<std::vector<int>> Request(std::string query) override {
        std::vector<int> ids;
        if (!AreSupportersActive()) co_return ids;
        const std::vector<SharedBanner> unused = co_await RequestUnusedBanners(query);
        for (const SharedBanner& banner : unused) {
            known_[banner->id] = banner;
            ids.push_back(banner->id);
        }
        co_return ids;
    }

    bool HasDraft(int supportId) const override { return RetrieveSupportBannerFromCache(supportId) != nullptr; }

    // Works only for an id that an earlier Request has returned, as at() throws for an unknown
    // one.
    void PresentWithDraftData(int supportId) override {
        SubmitSupporterPanel::Present(known_.at(supportId), SubmitSupporterPanel::Origin::Draft);
    }

private:
    // Filled by Request and never emptied, so ids from earlier queries stay valid; a repeated id
    // gets the newer banner.
    std::map<int, SharedBanner> known_;
};

// For the shop and the rewards.
class SoldBanners final : public Object, public data::SupporterBannerService {
public:
    void PresentSubmitPanel() override { PresentFirstUnused(); }

    Task<Sprite> LoadBadge(std::string supportType) override {
        return foundation::ServiceLocator::Find<data::ImageLoadManager>().TryDownloadImageFromURL(
            PictureOf(supportType, "badge"));
    }

    // The tier number is turned into text to serve as a key: tier 2 looks up "2" in support_tiers.
    // A type without an integer tier gets an empty label.
    std::string TierLabelOf(const std::string& supportType) const override {
        const JsonNode& tier = SupportBaseData().SupportTypeOf(supportType)["tier"];
        return tier.IsInteger() ? SupportBaseData().Setting("support_tiers")[ToText(tier.AsInt())].AsString() : "";
    }

    void DressShopCard(const std::string& supportType, SceneObject& ribbonParent, SceneObject& badgeParent) override {
        // Both parents are emptied first, so dressing the same card again does not pile up ribbons
        // and badges.
        ribbonParent.DestroyChildren();
        badgeParent.DestroyChildren();
        // An empty label means no ribbon, whereas the badge below is always made.
        if (const std::string label = TierLabelOf(supportType); !label.empty()) {
            Image& ribbon = *Instantiate<Image>(Template::Find("SupporterRibbon"), ribbonParent);
            // Inactive children are searched too. The template must contain a Label, for the
            // result is used without a null check; the same goes for the Button on the badge.
            ribbon.GetObject().GetComponentInChildren<Label>(Inactive::Include)->SetText(label);
            ShowSupporterPicture(ribbon, PictureOf(supportType, "purchase_type_ribbon"));
        }
        Image& badge = *Instantiate<Image>(Template::Find("SupporterBadge"), badgeParent);
        ShowSupporterPicture(badge, PictureOf(supportType, "badge"));
        badge.GetObject().GetComponent<Button>()->SetListener(this, [] { SupportInfoPopup::Present(); });
    }

private:
    static std::string PictureOf(const std::string& supportType, std::string_view part) {
        return SupportBaseData().SupportTypeOf(supportType)["theme"]["full_style"][part].AsString();
    }

    Task<> PresentFirstUnused() {
        const std::vector<SharedBanner> unused = co_await RequestUnusedBanners();
        // With no unused banner left, nothing opens.
        if (unused.empty()) co_return;
        // A blank panel would write over the draft when it is closed.
        const SharedBanner draft = RetrieveSupportBannerFromCache(unused.front()->id);
        SubmitSupporterPanel::Present(draft ? draft : unused.front(), SubmitSupporterPanel::Origin::Purchase);
    }
};

}  // namespace

PLAIN_INSTALLER(UnusedBannersServiceInstaller, GiftedBanners)
PLAIN_INSTALLER(SupporterBannerServiceInstaller, SoldBanners)

}  // namespace dezaz::meta
