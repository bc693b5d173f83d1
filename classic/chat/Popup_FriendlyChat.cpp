/*
 * Runs the chat popup: it asks for the history, shows messages as they come, sends the player's
 * own and leaves for the menu when the time is up. Setup must come first, since it makes the
 * manager that the relayed calls go through. New messages wait in a queue that one routine
 * empties, so rows appear one by one, while the history is laid out at once. Both ways end in
 * AddRow, which builds the row and its report action.
 */
#include "classic/chat/Popup_FriendlyChat.h"

#include <utility>

#include "classic/chat/MessagePresenter.h"
#include "classic/reports/ReportManager.h"
#include "classic/ui/PresenterUtilities.h"
#include "data/store/DataFields.h"
#include "engine/async/Waits.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Label.h"
#include "engine/loop/Time.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/widgets/ScrollView.h"
#include "engine/ui/widgets/TextInput.h"
#include "engine/ui/widgets/WidgetTweens.h"
#include "foundation/app/ApplicationManagerSceneController.h"
#include "server/support/Utility.h"

namespace dezaz::classic {

namespace {

constexpr int keptChatRows = 200;

TimeSpan ServerTimeOfDay() {
    return {server::Utility::GetDateTimeUtc().ticks % TimeSpan::FromDays(1).ticks};
}

}  // namespace

REFLECT(Popup_FriendlyChat, Base(foundation::BasePopup), scroller, inputField, timer, emptyHint, chatTotalTime,
        Operation(SendNewMessage), Operation(GoToTopOfPage))

void Popup_FriendlyChat::Setup(ChatSetup setup) {
    setup_ = std::move(setup);
    chatManager = std::make_shared<social::InMatchChatManager>(setup_.relay);
    chatManager->MessageReceivedEvent.Connect(this, &Popup_FriendlyChat::OnMessageFetched);
    chatManager->ChatHistoryReceivedEvent.Connect(this, &Popup_FriendlyChat::OnHistoryFetched);
    // Raised before the request goes out, so that an answer arriving within the call is still
    // taken.
    isExpectingHistory = true;
    chatManager->SendChatHistoryRequest(setup_.mode);
    StartRoutine(CountDown());
}

Routine Popup_FriendlyChat::CountDown() {
    // A fixed end keeps late wake-ups from adding up. With 360 in all and 100 spent, 260 seconds
    // remain; with 360 or more spent, the loop is skipped and the scene changes at once.
    const double end = Time::RealNow() + chatTotalTime - setup_.spentTime;
    while (Time::RealNow() < end) {
        timer->SetText(PresenterUtility::GetPersianTime(static_cast<int>(end - Time::RealNow())));
        co_await RealSeconds(0.25);
    }
    foundation::SceneController().ChangeSceneToMetaAfterGameplaySession(true);
}

void Popup_FriendlyChat::SendNewMessage() {
    using data::Field;
    if (IsBlank(inputField->Text())) return;
    chatManager->SendChatMessage({inputField->Text(),
                                  ServerTimeOfDay(),
                                  {.profileName = Field<data::ProfileName>().value,
                                   .avatarId = Field<data::AvatarID>().value,
                                   .logicalId = setup_.myLogicalId,
                                   .roleName = PresenterUtility::TranslateRoleToPersian(setup_.myRole),
                                   .role = static_cast<int>(setup_.myRole),
                                   .uuid = Field<data::UUID>().value}});
    inputField->SetText("");
}

void Popup_FriendlyChat::GoToTopOfPage() {
    Tweens::ScrollY(*scroller, 1, 0.2f);
}

// What came before the history is in it.
void Popup_FriendlyChat::OnHistoryFetched(const std::vector<social::ChatMessage>& history) {
    // The exchange lets one answer through per request. An empty history uses up the expectation
    // as well, but leaves the rows and the queue alone.
    if (!std::exchange(isExpectingHistory, false) || history.empty()) return;
    scroller->Content().DestroyChildren();
    // The front entry must stay, because ShowQueuedMessages is waiting on it and pops it on
    // waking. With A appearing and B and C queued, only A is left, and the routine then ends.
    if (!messages.empty()) messages.resize(1);
    for (const social::ChatMessage& message : history) AddRow(message);
    scroller->SetVerticalPosition(0);
}

void Popup_FriendlyChat::OnMessageFetched(const social::ChatMessage& message) {
    messages.push_back(message);
    // A size of one means that the queue was empty and no routine was running. Otherwise the
    // running one reaches the new message by itself, and a second would pop entries twice.
    if (messages.size() == 1) StartRoutine(ShowQueuedMessages());
}

Routine Popup_FriendlyChat::ShowQueuedMessages() {
    constexpr float appearSeconds = 0.15f;
    // The pop comes after the wait, so a message still counts as queued while its row appears.
    for (; !messages.empty(); messages.pop_front()) {
        SceneObject& row = AddRow(messages.front()).GetObject();
        row.GetTransform().SetScale({0, 1});
        // The list scrolls down for 0.15 seconds while the row has no width, then the row widens
        // for another 0.15; the wait below covers both.
        Tweens::ScaleX(row, 1, appearSeconds).SetDelay(appearSeconds);
        Tweens::ScrollY(*scroller, 0, appearSeconds);
        co_await Seconds(2 * appearSeconds);
    }
}

MessagePresenter& Popup_FriendlyChat::AddRow(const social::ChatMessage& message) {
    data::ReportMessageBtn::Sender report;
    if (const std::optional<int> sender =
            setup_.serverIdOf ? setup_.serverIdOf(message.sender.logicalId) : std::nullopt) {
        // The id and the text are captured by value, since the button can be pressed long after
        // the message has left the queue.
        report = [serverId = *sender, text = message.message](Callback<bool> done) {
            foundation::ServiceLocator::Find<ReportManager>().SendMessageReport(serverId, text, std::move(done));
        };
    }
    SceneObject& chatContainer = scroller->Content();
    if (chatContainer.ChildCount() >= keptChatRows) chatContainer.Children().front()->Destroy();
    emptyHint->SetActive(false);
    auto& row = *Instantiate<MessagePresenter>(chatContainer);
    row.Setup(message, std::move(report));
    return row;
}

}  // namespace dezaz::classic
