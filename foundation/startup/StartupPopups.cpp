#include "foundation/startup/StartupPopups.h"

#include "classic/reports/ReportManager.h"
#include "data/analytics/rating/Popup_RateApp.h"
#include "data/analytics/rating/RateAppHandler.h"
#include "data/services/config/CommonConfigDataCollector.h"
#include "data/services/messages/Popup_Message.h"
#include "engine/loop/Application.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "meta/inbox/InboxManager.h"
#include "meta/rewards/Popup_ClaimPackage.h"
#include "meta/rewards/RewardServices.h"

namespace dezaz::foundation {
namespace {

constexpr int rewardPackagesPriority = 130;
constexpr int ratingPriority = 160;
constexpr int mailAndBanPriority = 180;
constexpr int serverMessagePriority = 300;

void ShowRatePopupIfNeeded() {
    if (!ServiceLocator::Find<data::RateAppHandler>().MustShowRatePopup()) return;
    Popups().EnqueuePopup<data::Popup_RateApp>(ratingPriority, [](data::Popup_RateApp& popup) { popup.Setup(); });
}

void OnGetRewardPackagesComplete() {
    const auto packages = ServiceLocator::Find<meta::PackageClaimerService>().GetAllUnclaimedPackages();
    if (packages.empty()) return;
    Popups().EnqueuePopup<meta::Popup_ClaimPackage>(
        rewardPackagesPriority, [packages](meta::Popup_ClaimPackage& popup) { popup.Setup(packages); });
}

void ShowMandatoryMailsThenBan(const Action& onDone) {
    const Action showBan = [onDone] {
        ServiceLocator::Find<classic::ReportManager>().ShowBanPopupIFHasNotShowedYet();
        onDone();
    };
    auto* inbox = ServiceLocator::TryFind<meta::InboxManager>();
    inbox ? inbox->ShowMailPopupIFIsThereMandetory(showBan) : showBan();
}

}  // namespace

void DisplayPopupsFor(MessagePopupFromServerPlace place, Action onClose) {
    std::vector<MessagePopupFromServer> messages = data::CommonConfigDataCollector::PopupsList();
    std::erase_if(messages, [place](const MessagePopupFromServer& message) { return message.place != place; });
    if (messages.empty()) return Call(onClose);

    const auto unconfirmed = std::make_shared<size_t>(messages.size());
    for (const MessagePopupFromServer& message : messages) {
        const Action confirm = [haltsGame = message.shouldHaltGame, unconfirmed, onClose] {
            if (haltsGame) return Application::Quit();
            if (--*unconfirmed == 0) Call(onClose);
        };
        Popups().EnqueuePopup<data::Popup_Message>(
            serverMessagePriority, [message, confirm](data::Popup_Message& popup) {
                popup.Setup(message.title, message.message, message.confirmButtonText, data::DialogDto::defaultCaption,
                            confirm);
                popup.DisableBackgroundClose()->DisableBackButton();
            });
    }
}

void QueueMainMenuPopups() {
    ShowRatePopupIfNeeded();
    ServiceLocator::Find<meta::PackageClaimerService>().GetRewardPackages(OnGetRewardPackagesComplete, {});
    Popups().EnqueueAction(mailAndBanPriority, ShowMandatoryMailsThenBan);
    DisplayPopupsFor(MessagePopupFromServerPlace::MainMenu, {});
}

}  // namespace dezaz::foundation
