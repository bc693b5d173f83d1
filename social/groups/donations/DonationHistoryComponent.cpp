/*
 * Lists the open group's donations and reads them page by page. OnEnabled starts a fresh Paging
 * and asks for the first page, and each further Execute asks for the next. OnSucceeded adds the
 * new donations to the items and then gives the list its new count. The rows read the items by
 * index, so the items must be there before the count grows.
 */
#include "data/items/ItemPresentationData.h"
#include "data/services/loading/LoadingOverlay.h"
#include "engine/base/Bind.h"
#include "engine/base/Lists.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/LoadStateView.h"
#include "engine/ui/widgets/RecyclingListView.h"
#include "foundation/ui/toast/ToastController.h"
#include "server/support/DateTimeTool.h"
#include "social/groups/api/GroupPictures.h"
#include "social/groups/api/GroupServerManager.h"
#include "social/groups/api/OpenGroup.h"
#include "social/hub/link/SocialTexts.h"

namespace dezaz::social {

namespace {

// One row of the list. Setup sets every picture and text, because a recycled row still carries
// those of another donation.
class DonationHistoryItem final : public Component {
public:
    void Setup(const DonationHistoryModel& donation) {
        background->SetSkin(donation.IsForThisPlayer ? "ownNameBar" : "nameBar");
        avatarFace->SetSprite(data::ItemPresentationData::OfAvatar(donation.Player.AvatarId).sprite);
        profileName->SetText(donation.Player.ProfileName);
        donationIcon->SetSprite(GroupPicture(GroupPictureKind::Gift, donation.Package.DonationImage));
        const auto [day, time] = server::DateTimeTool::ConvertDateForChatMessage(donation.CreatedTime);
        date->SetText(ToPersianDigits(day));
        clock->SetText(ToPersianDigits(time));
    }

    Ref<Image> background, avatarFace, donationIcon;
    Ref<Label> profileName, date, clock;
};
REFLECT(DonationHistoryItem, Base(Component), background, avatarFace, donationIcon, profileName, date, clock)

// The open group's donations, newest first and a page at a time. Each opening begins anew.
class DonationHistoryComponent final : public Component {
public:
    void Execute() {
        // The exchange tests canLoad and clears it in one step, so a call while a page is under
        // way does nothing. After the last page, the first test stops every call.
        if (!paging_->hasMoreItems || !std::exchange(paging_->canLoad, false)) return;
        const auto onFail = [this] {
            // nextPage has not moved, so the next Execute asks for the same page again.
            paging_->canLoad = true;
            // With no donations yet, the whole view shows the failure. Otherwise a toast tells of
            // it and the rows stay.
            paging_->items.empty() ? state->ShowFailed() : foundation::Toast(fetchFailedText);
        };
        data::Overlay().StartShowingLoadingOverlay();
        GroupServer().DonationHistoryRequest(OpenGroupId(), paging_->nextPage,
                                             data::AfterOverlay<const Page<DonationHistoryModel>&>(
                                                 Bind(paging_.get(), [this](const auto& page) { OnSucceeded(page); })),
                                             data::AfterOverlay(Bind(paging_.get(), onFail)));
    }

    Ref<LoadStateView> state;
    Ref<RecyclingListView> list;

private:
    // Of one opening. Answers are bound to it, so that they end with it.
    struct Paging final : Object {
        std::vector<DonationHistoryModel> items;
        int nextPage = 1;
        bool canLoad = true;
        bool hasMoreItems = true;
    };

    void OnEnabled() override {
        paging_ = std::make_shared<Paging>();
        state->ShowLoading();
        // The row callback goes through paging_ at each call and holds no reference to an item,
        // since the vector may move its items as it grows.
        list->Show<DonationHistoryItem>(
            0, [this](DonationHistoryItem& row, int index) { row.Setup(paging_->items[index]); });
        Execute();
    }
    // Execute and the rows use paging_ unchecked, so they may run only between OnEnabled and this.
    void OnDisabled() override { paging_.reset(); }

    void OnSucceeded(const Page<DonationHistoryModel>& page) {
        auto& items = paging_->items;
        // A donation that was made meanwhile pushes known ones onto this page.
        for (const DonationHistoryModel& donation : page.Results) {
            // Say the first page held 30, 29 and 28. If 31 is then given, the second page is 28,
            // 27 and 26, and 28 is skipped here.
            if (!FindIf(items, [&](const auto& known) { return known.Id == donation.Id; })) items.push_back(donation);
        }
        ++paging_->nextPage;
        paging_->canLoad = true;
        paging_->hasMoreItems = !page.IsLast();
        state->ShowLoaded(items.size());
        list->SetCount(items.size());
    }

    std::shared_ptr<Paging> paging_;
};
REFLECT(DonationHistoryComponent, Base(Component), state, list, Operation(Execute))

}  // namespace

}  // namespace dezaz::social
