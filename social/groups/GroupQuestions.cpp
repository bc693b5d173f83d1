/*
 * Words two yes-or-no questions for the message popup and guards their answers.
 */
#include "social/groups/GroupQuestions.h"

#include <memory>
#include <utility>

#include "data/services/messages/Popup_Message.h"
#include "social/groups/api/GroupStaticTexts.h"

namespace dezaz::social {

namespace {

Action Once(Action action) {
    // Copies of the returned action share one stored action. It is emptied before it runs, so even
    // a call from within finds nothing left.
    return [kept = std::make_shared<Action>(std::move(action))] { Call(std::exchange(*kept, {})); };
}

}  // namespace

void AskToBuy(Action onYes) {
    using namespace GroupStaticTexts;
    data::OpenMessagePopup().Setup(Buy, SureTobuy, Okay, No, Once(std::move(onYes)), [] {})->DisableBackgroundClose();
}

void AskBeforeLosing(const std::string& title, const std::string& question, Action onYes) {
    using namespace GroupStaticTexts;
    // The reverse order of AskToBuy: No comes first here.
    data::OpenMessagePopup().Setup(title, question, No, Okay, [] {}, Once(std::move(onYes)));
}

}  // namespace dezaz::social
