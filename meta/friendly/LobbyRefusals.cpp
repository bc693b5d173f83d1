/*
 * Turns what the backend says against entering a lobby into a short code, and a code into a popup.
 * Both forms of LobbyRefusal() store a ban on the way, which has to happen before
 * ShowLobbyFailure() opens the ban popup, since that one reads the time from the data store and
 * not from the code.
 */
#include "meta/friendly/LobbyRefusals.h"

#include "data/services/messages/MessagePopupTitleAndContentContainer.h"
#include "data/services/messages/Popup_Message.h"
#include "data/store/DataFields.h"
#include "data/store/DataManager.h"
#include "meta/matchentry/JoinRefusals.h"
#include "meta/matchentry/JoinRequests.h"

namespace dezaz::meta {
namespace {

using namespace data::DialogTexts;

constexpr char lobbyNotFoundCode[] = "LOBBY_NOT_FOUND";

void ShowPlainly(const char* title, const char* message) {
    data::OpenMessagePopup().Setup(title, message);
}

void ShowInsistently(const char* title, const char* message) {
    data::OpenBlockingMessagePopup().Setup(title, message);
}

void ShowLackOfCoins() {
    ReportLackOfCoins();
    ShowInsistently(title_notEnoughCredits, message_notEnoughCredits);
}

// Codes are compared exactly, case included, so NOT_ENOUGH_CREDIT and not_enough_credits are
// separate entries with different popups. The empty functions at the end are needed: without their
// entries, those two codes would fall through to the data error popup.
constexpr std::pair<std::string_view, void (*)()> lobbyFailurePopups[] = {
    {"NOT_ENOUGH_CREDIT", OfferCoins},
    {"INSUFFICIENT_FUND", OfferCoins},
    {"not_enough_credits", ShowLackOfCoins},
    {"you_are_blocked", [] { ShowBan(data::Field<data::UnBlockTime>().value); }},
    {"server_not_available", [] { ShowPlainly(title_ServerNotAvailable, message_ServerNotAvailable); }},
    {"maintenance_mode", [] { ShowInsistently(title_ServerUpdating, message_ServerUpdating); }},
    {lobbyNotFoundCode, [] { ShowInsistently(title_LobbyNotFound, message_LobbyNotFound); }},
    {lobby_failures::noConnection, [] { ShowPlainly(title_LobbyConnectionProblem, message_LobbyConnectionProblem); }},
    {lobby_failures::stillOwnsLobby,
     [] { ShowPlainly("خطا", "شما هنوز یک اتاق باز دارید. پس از بسته شدن آن دوباره تلاش کنید."); }},
    {lobby_failures::roomRefused, [] {}},
    {lobby_failures::interrupted, [] {}},
};

}  // namespace

Failure LobbyRefusal(const CanJoinResponseData& reply) {
    StoreBan(reply);
    return {reply.code};
}

// The failure's message is expected to hold the body of the backend's answer. Text that is not
// JSON means that no proper answer came, and so becomes noConnection; a readable body goes the
// same way as an ordinary reply.
Failure LobbyRefusal(const Failure& ofRequest) {
    Result<JsonNode> body = JsonNode::Parse(ofRequest.message);
    if (!body) return {lobby_failures::noConnection};
    body->Remove("servers");
    return LobbyRefusal(CanJoinResponseData(*body));
}

void ShowLobbyFailure(const std::string& code) {
    for (const auto& [known, show] : lobbyFailurePopups) {
        if (known == code) return show();
    }
    ShowInsistently(title_DataError, message_DataError);
}

bool IsLobbyOutOfReach(const std::string& code) {
    // Other codes, noConnection among them, leave the door open for another try.
    return code == lobbyNotFoundCode || code == lobby_failures::roomRefused;
}

}  // namespace dezaz::meta
