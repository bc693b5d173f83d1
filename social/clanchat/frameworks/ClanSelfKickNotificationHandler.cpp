/*
 * Reacts once per socket opening to the player's own removal: it empties the clan state, announces
 * the loss, shows a popup and asks for fresh clan data. The state has to be emptied before the
 * event goes out, so that listeners find no clan.
 */
#include "social/clanchat/frameworks/ClanSelfKickNotificationHandler.h"

#include "data/services/messages/Popup_Message.h"
#include "foundation/app/EventManager.h"
#include "foundation/locator/ServiceLocator.h"
#include "social/clanchat/frameworks/ChatMessageMappers.h"
#include "social/clans/ClanDataGetterRequesterService.h"
#include "social/clans/rules/ClanContainer.h"

namespace dezaz::social::clanchat {

// The removal of another member gives false and is left to the caller.
bool ClanSelfKickNotificationHandler::IsSelfKick(const JsonNode& envelope) const {
    return ChatSocketMessageMapper::IsNotification(envelope, "user_kicked") &&
           envelope["metadata"]["target"]["id"] == JsonNode(localParticipantId_);
}

bool ClanSelfKickNotificationHandler::TryHandle(const JsonNode& envelope) {
    if (!IsSelfKick(envelope)) return false;
    // A repeated notice still counts as handled, but has no second effect.
    if (std::exchange(removalHandled_, true)) return true;
    // Otherwise a reload that fails would bring the lost clan back on the page.
    clans::Clans().state = {.isKnown = true};
    foundation::Events().Propagate(clans::UserClanState(false), nullptr);
    data::OpenMessagePopup().Setup("اخراج از اتحاد", "شما از اتحاد اخراج شدید.", "باشه",
                                   data::DialogDto::defaultCaption, [] {});
    foundation::ServiceLocator::Find<ClanDataGetterRequesterService>().SendClanDataRequest({}, {});
    return true;
}

}  // namespace dezaz::social::clanchat
