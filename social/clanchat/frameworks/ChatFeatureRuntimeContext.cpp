/*
 * Assembles a chat from its configuration: a transport, the ports through which the use cases
 * reach the session and the game's services, and, outside fake mode, a socket client. Open finds
 * the player's clan, clears what another clan left, opens the socket and only then announces the
 * loading of the first page. Close empties the session but keeps the clan's id, which the next
 * Open compares.
 */
#include "social/clanchat/frameworks/ChatFeatureRuntimeContext.h"

#include "data/store/OwnPlayerId.h"
#include "data/user/services/UserServices.h"
#include "engine/crypto/SecureRandom.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/ui/toast/ToastController.h"
#include "social/clanchat/frameworks/DeterministicFakeChatServer.h"
#include "social/clanchat/frameworks/GeneralPurposeRestChatGateway.h"
#include "social/clanchat/frameworks/SocketIoClanChatClient.h"
#include "social/clans/ClanChatActivationService.h"
#include "social/clans/rules/ClanContainer.h"

namespace dezaz::social::clanchat {

namespace {

using foundation::ServiceLocator;

// Every client counts from 1, so each provider has a random part of its own.
class SequentialChatClientMessageIdProvider {
public:
    // With a random part of 1a2b3c4d the first two ids are client-runtime-1a2b3c4d-1 and
    // client-runtime-1a2b3c4d-2.
    ChatClientMessageId operator()() {
        return ChatClientMessageId(Format("client-runtime-{}-{}", randomPart_, nextId_++));
    }

private:
    std::string randomPart_ = NewUuid().substr(0, 8);
    int nextId_ = 1;
};

// An installed but inactive restriction counts as verified, whatever the checker would say. An
// active one leaves the answer to the checker. If either service is missing, the fallback decides.
bool HasVerifiedPhoneNumber(bool fallback) {
    const auto* restriction = ServiceLocator::TryFind<data::ChatPhoneNumberRestrictionActivationService>();
    if (restriction && !restriction->IsActive()) return true;
    const auto* checker = ServiceLocator::TryFind<data::UserPhoneNumberCheckerService>();
    return restriction && checker ? checker->HasPhoneNumber() : fallback;
}

// The service can only take sending away: while it allows sending, the configured answer stands,
// even if that is itself a refusal.
ChatSendingAvailability SendingAvailability(const ChatSendingAvailability& configured) {
    if (ServiceLocator::Find<ClanChatActivationService>().IsSendingMessageActive()) return configured;
    return {false, "Chat is temporarily disabled."};
}

std::shared_ptr<ChatGateway> CreateTransport(ChatTransportMode mode) {
    if (mode == ChatTransportMode::Fake) return std::make_shared<DeterministicFakeChatServer>();
    return std::make_shared<GeneralPurposeRestChatGateway>(
        ChatRestMessageMapper(SequentialChatClientMessageIdProvider()));
}

// The player's id and the configured values are copied once, here. The availability checks are
// functions, so a service that is switched later counts at the next call.
ChatPorts CreatePorts(ChatSession& session, ChatGateway& gateway,
                      const ChatFeatureRuntimeConfiguration& configuration) {
    const ChatSendingAvailability configured{configuration.isSendingEnabled, configuration.disabledExplanation};
    return {.session = session,
            .gateway = gateway,
            .currentParticipantId = data::OwnPlayerId(),
            .createClientMessageId = SequentialChatClientMessageIdProvider(),
            .hasVerifiedPhoneNumber = std::bind_front(HasVerifiedPhoneNumber, configuration.hasVerifiedPhoneNumber),
            .sendingAvailability = std::bind_front(SendingAvailability, configured),
            .isHistoryReceivingActive =
                [] { return ServiceLocator::Find<ClanChatActivationService>().IsReceivingMessageActive(); },
            .showToast = [](const std::string& text) { foundation::Toast(text); }};
}

}  // namespace

// Members are initialised in the order of their declaration, so session and transport must stay
// declared before ports, which is built from both.
ChatFeatureRuntimeContext::ChatFeatureRuntimeContext(const ChatFeatureRuntimeConfiguration& configuration)
    : session({configuration.newestPageLimit, configuration.maxTimelineItems}),
      transport(CreateTransport(configuration.transportMode)),
      ports(CreatePorts(session, *transport, configuration)) {
    // Without a socket, Open returns false and IsMissingLiveMessages stays false.
    if (configuration.transportMode == ChatTransportMode::Fake) return;
    socket_ = std::make_unique<SocketIoClanChatClient>(configuration.socketTransportConfiguration, ports);
    socket_->Joined.Connect([this] { SocketReconnected.Emit(); });
}

// Defined here because the header only declares SocketIoClanChatClient, and unique_ptr needs the
// whole type to delete it.
ChatFeatureRuntimeContext::~ChatFeatureRuntimeContext() = default;

bool ChatFeatureRuntimeContext::Open() {
    const clans::Clan* clan = socket_ ? clans::Clans().RetrieveClan() : nullptr;
    if (!clan) return false;
    // The exchange stores the new id and yields the old one. Going from clan A to clan B thus
    // closes and clears A's chat first, while reopening A keeps its timeline.
    if (std::exchange(clanId_, clan->organizationId) != clan->organizationId) Close();
    if (!socket_->Open(clanId_)) return false;
    Opened.Emit(scrollToNewest.ScrollToNewestAsync());
    return true;
}

bool ChatFeatureRuntimeContext::IsMissingLiveMessages() const {
    return socket_ && !socket_->IsConnected() && ports.isHistoryReceivingActive();
}

void ChatFeatureRuntimeContext::Close() {
    if (socket_) socket_->Close();
    composerState.CancelEditing();
    session.Clear();
}

}  // namespace dezaz::social::clanchat
