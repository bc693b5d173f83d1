/*
 * Tells the player in words how a clan action ended. Constructing the service runs its configurer,
 * which hands over a shared, read-only list of messages; Present then looks up the entry of the
 * outcome and lets its type choose between a toast and a popup. The free function takes the same
 * path through the instance in the service locator.
 */
#include "social/clans/messages/ClanMessagePresenterService.h"

#include "data/services/messages/Popup_Message.h"
#include "engine/base/Lists.h"
#include "engine/base/Log.h"
#include "engine/reflect/Reflect.h"
#include "foundation/app/ConfigurationManager.h"
#include "foundation/app/EventManager.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "foundation/ui/navigation/PageEvents.h"
#include "foundation/ui/toast/ToastController.h"

namespace dezaz::social::clans {

PLAIN_INSTALLER(MessagePresenterServiceInstaller, ClanMessagePresenterService)
REFLECT(MessagePresentationConfig, Required(outcome), messagePresentationType, Required(message))
REFLECT(MessagesRepository, messages)

struct MessagePresenterConfigurer final : foundation::Configurer<ClanMessagePresenterService> {
    void Configure(ClanMessagePresenterService& service) const override { service.SetRepository(messagesRepository); }

    std::shared_ptr<const MessagesRepository> messagesRepository;
};
REFLECT(MessagePresenterConfigurer, Base(foundation::ScriptableConfiguration), Required(messagesRepository))

ClanMessagePresenterService::ClanMessagePresenterService() {
    foundation::ConfigureService(*this);
}

void ClanMessagePresenterService::Present(const ClanResult& result) const {
    // Plain success and a refused repeat stay silent. The named successes, such as
    // JoinRequestSentSucceeded, aren't caught here and go on to the lookup.
    if (result.outcome == ClanOutcome::Succeed || result.outcome == ClanOutcome::AlreadyRunning) return;
    // A text that came with the failure wins over the configured one. If it is empty, this outcome
    // is looked up like the others.
    if (result.outcome == ClanOutcome::RequesterFailureError && !result.errorMessage.empty())
        return foundation::Toast(result.errorMessage);

    const auto* entry = FindIf(repository_->messages, [&](const auto& each) { return each.outcome == result.outcome; });
    // An outcome without an entry is only logged, so the player sees nothing.
    if (!entry) return Log::Error("Error {} dosen't have a configuration.", EnumName(result.outcome));

    if (entry->messagePresentationType == MessagePresentationType::Toast) {
        foundation::Toast(entry->message);
    } else if (entry->messagePresentationType == MessagePresentationType::MessagePopup) {
        data::OpenMessagePopup().Setup("خطا", entry->message, "باشه", "!#", [] {});
    } else {
        // What remains is NotEnoughCreditPopup, whose button sends the player to the shop instead
        // of merely closing.
        data::OpenMessagePopup().Setup("خطا", entry->message, "فروشگاه", "!#", [] {
            foundation::Events().Propagate(
                foundation::GoToShopEvent(std::make_shared<foundation::VirtualCurrencySectionType>()), nullptr);
        });
    }
}

void Present(const ClanResult& result) {
    foundation::ServiceLocator::Find<ClanMessagePresenterService>().Present(result);
}

}  // namespace dezaz::social::clans
