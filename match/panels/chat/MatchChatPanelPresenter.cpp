/*
 * Opens the chat when the server confirms that this player has joined, and fills it with the
 * history and then with live messages, both through AddMessage. Send only passes the text to the
 * server; the list grows when the message comes back. Joins and messages from a catch-up are
 * ignored.
 */
#include "match/panels/chat/MatchChatPanelPresenter.h"

#include "engine/base/Lists.h"
#include "engine/templates/Instantiate.h"
#include "foundation/locator/ServiceLocator.h"
#include "match/board/seats/PlayerVisualViewFactory.h"
#include "match/board/seats/SeatLabels.h"
#include "match/board/seats/Seats.h"
#include "match/bootstrap/GameStateAttributes.h"
#include "match/bootstrap/MatchScene.h"
#include "match/link/Handlers.h"
#include "match/link/api/GameServer.h"
#include "match/panels/chat/MatchChatViews.h"
#include "match/panels/player/InGameReportPresenter.h"
#include "match/phases/RoleMappings.h"

namespace dezaz::match {
namespace {

constexpr float chatSeconds = 300;
// Compared letter for letter with the option names that the server supplies. If none matches,
// Report sends nothing.
constexpr std::string_view insultReason = "توهین و بی احترامی";

}  // namespace

void MatchChatPanelPresenter::Listen(Handlers& handlers) {
    handlers.Live<JoinedChatResponse>(&MatchChatPanelPresenter::Join)
        .Live<SendMessageResponse>([this](const SendMessageResponse& sent) { AddMessage(sent.Message); })
        .IgnoreCatchUp<JoinedChatResponse>()
        .IgnoreCatchUp<SendMessageResponse>();
}

bool MatchChatPanelPresenter::IsOpen() const {
    // A panel that is closing counts as closed, so a join at that moment opens a new one.
    return panel_ && !panel_->IsClosing();
}

void MatchChatPanelPresenter::Join(const JoinedChatResponse& joined) {
    if (joined.JoinedPlayer != scene.Me()) return;
    // Stored before the check for an open panel: a repeated join still updates the channel that
    // Send uses, but does not add the history twice.
    scene.Model().Edit<ChatRoomIdAttribute>().ChannelId = joined.ChannelId;
    if (IsOpen()) return;
    panel_ = Instantiate<MatchChatPanelView>(scene.PopupLayer());
    panel_->onSend = Bind(this, &MatchChatPanelPresenter::Send);
    panel_->OpenPopup();
    panel_->StartTimer(chatSeconds);
    // Must come after panel_ is set, because AddMessage drops messages while no panel is open.
    for (const ChatMessage& message : joined.History.ChatMessages) AddMessage(message);
}

void MatchChatPanelPresenter::AddMessage(const ChatMessage& message) {
    const Seats& seats = scene.Get<Seats>();
    const int sender = message.Sender.LogicalId;
    // Messages from someone without a seat are dropped too, since the card below is made for a
    // seated player.
    if (!IsOpen() || !seats.IsSeated(sender)) return;
    using Sender = MatchChatPanelView::Sender;
    MatchChatMessageView& view = panel_->AddMessage(sender == seats.Me() ? Sender::Me : Sender::Another);
    view.SetMessage({message.Sender.ProfileName, message.Message, message.TimeSpan});
    view.SetRoleText(RoleMappings::GetRoleName(message.Sender.RoleName));
    // The message is captured by value, as the button may be pressed long after this call has
    // returned.
    if (sender != seats.Me()) view.SetReportAction(Bind(this, [this, message] { Report(message); }));
    scene.Get<PlayerVisualViewFactory>().CreatePlayerCard(sender, view.GetAvatarPlacement()).name->SetActive(false);
}

void MatchChatPanelPresenter::Send(const std::string& text) {
    scene.Server().SendGeneralRequest(
        SendMessageRequest{{}, text, scene.Model().Read<ChatRoomIdAttribute>().ChannelId});
}

// Taken by value, so that the message is still there when the coroutine resumes after waiting for
// the options.
Task<> MatchChatPanelPresenter::Report(ChatMessage message) {
    const auto options =
        co_await foundation::ServiceLocator::Find<InGameReportOptionsGetterRequestService>().GetOrSendRequest(false);
    if (const auto* insult =
            FindIf(options, [](const InGameReportOption& option) { return option.Name == insultReason; })) {
        scene.Get<InGameReportPresenter>().SendReport(message.Sender.LogicalId, {insult->Index}, message.Message);
    }
}

}  // namespace dezaz::match
