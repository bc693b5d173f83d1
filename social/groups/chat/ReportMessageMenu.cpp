/*
 * Builds the menu for one message: an item to report it and, for a player who manages the open
 * group, one to delete it. Each item opens a question first, the request goes out from there, and
 * a toast tells how it ended.
 */
#include "social/groups/chat/ReportMessageMenu.h"

#include "data/services/messages/Popup_Message.h"
#include "engine/base/Strings.h"
#include "foundation/ui/toast/ToastController.h"
#include "social/groups/api/GroupServerManager.h"
#include "social/groups/api/GroupStaticTexts.h"
#include "social/groups/api/OpenGroup.h"
#include "social/hub/chat/model/SocialManager.h"

namespace dezaz::social {

namespace {

Action AfterAsking(const char* question, Action action) {
    using namespace GroupStaticTexts;
    return [=] { data::OpenMessagePopup().Setup(SystemMessageTitle, question, Okay, No, action, [] {}); };
}

void TellOfMenuFailure() {
    foundation::Toast(GroupStaticTexts::ErrorMessage);
}

void Delete(int groupId, const std::string& messageId) {
    const auto onDeleted = [=] {
        foundation::Toast(GroupStaticTexts::DeleteMessageSuccessful);
        // The stored chat loses the message only once the server has deleted it, so a failed
        // request leaves it in place.
        GroupChats()->DeleteMessage(ToText(groupId), messageId);
    };
    GroupServer().DeleteMessageGroup(messageId, groupId, onDeleted, TellOfMenuFailure);
}

void Report(const std::string& messageId) {
    GroupServer().ReportMessageGroup(
        messageId, [] { foundation::Toast(GroupStaticTexts::RepoortMessageSuccessful); }, TellOfMenuFailure);
}

}  // namespace

std::vector<SetupMenuItemDto> ReportMessageMenu(int groupId, const std::string& messageId) {
    // [=] copies the id's string, which is needed because the item is chosen after this call has
    // returned.
    std::vector<SetupMenuItemDto> items{
        {"گزارش پیام", "icons/siren", AfterAsking(GroupStaticTexts::RepoortMessageTitle, [=] { Report(messageId); })}};
    if (ManagesOpenGroup()) {
        items.push_back({"حذف پیام", "icons/wastebasket",
                         AfterAsking(GroupStaticTexts::DeleteMessageGroup, [=] { Delete(groupId, messageId); })});
    }
    return items;
}

}  // namespace dezaz::social
