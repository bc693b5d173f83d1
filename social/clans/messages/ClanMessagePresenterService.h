#pragma once

#include <memory>
#include <vector>

#include "engine/base/Object.h"
#include "foundation/locator/Service.h"
#include "social/clans/rules/ClanResult.h"

namespace dezaz::social::clans {

enum class MessagePresentationType { MessagePopup, Toast, NotEnoughCreditPopup };
REFLECT_ENUM(MessagePresentationType, MessagePopup, Toast, NotEnoughCreditPopup)

struct MessagePresentationConfig {
    ClanOutcome outcome = ClanOutcome::RequesterFailureError;
    MessagePresentationType messagePresentationType = MessagePresentationType::MessagePopup;
    std::string message;
};

// A configuration asset.
struct MessagesRepository {
    std::vector<MessagePresentationConfig> messages;
};

// Tells the player how an action has ended, in the same words on every screen.
class ClanMessagePresenterService final : public Object, public foundation::Service {
public:
    ClanMessagePresenterService();
    void SetRepository(std::shared_ptr<const MessagesRepository> repository) { repository_ = std::move(repository); }
    void Present(const ClanResult& result) const;

private:
    std::shared_ptr<const MessagesRepository> repository_;
};

// Through the one in the service locator.
void Present(const ClanResult& result);

}  // namespace dezaz::social::clans
