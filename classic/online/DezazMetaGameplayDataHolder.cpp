/*
 * Gathers who plays in, watches or waits for a match and keeps the lists for the scenes to read.
 * Seats come from the presence tables, and names, avatars and clans from the records the caller
 * passes in; a record belongs to a seat when its uuid equals the row's username. The two match
 * fills append, so a second call on the same holder adds the same people again. The lobby fill
 * replaces its list and then announces the change.
 */
#include "classic/online/DezazMetaGameplayDataHolder.h"

#include "classic/online/MatchEndNotice.h"
#include "data/services/messages/MessagePopupTitleAndContentContainer.h"
#include "data/user/tags/ClanActivationService.h"
#include "engine/base/Lists.h"
#include "engine/base/Log.h"
#include "foundation/app/EventManager.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "realtime/link/FriendlyLobbyEvents.h"
#include "realtime/link/NakamaMatchPresenceManager.h"
#include "server/request/NodeJsonExtention.h"

namespace dezaz::classic {
namespace {

// The seat serves as both text and number: a row for seat 2 gives its username, "2" and 2.
realtime::UserSmallData SmallDataOf(const realtime::MatchPresenceTableItem& row) {
    return {row.username, dezaz::ToText(row.logicalId), row.logicalId};
}

realtime::RoomPlayerInfo ReadLobbyMember(const JsonNode& member) {
    using namespace server::NodeJsonExtention;
    realtime::RoomPlayerInfo info{GetString(member, "uuid"),        GetInt(member, "id"),
                                  GetString(member, "player_name"), GetString(member, "avatar_id"),
                                  GetBoolean(member, "is_host"),    GetBoolean(member, "is_ready")};
    // A clan that is not an object, such as null, is passed over, and clanData keeps its default.
    if (const JsonNode& clan = member["clan"]; clan.IsObject()) {
        info.clanData = realtime::ClanData{GetString(clan, "tag"), GetInt(clan, "id"), GetString(clan, "role")};
    }
    return info;
}

}  // namespace

void DezazMetaGameplayDataHolder::FillIngamePlayerData(const std::vector<realtime::RoomPlayerData>& rawDatas) {
    for (const auto& row :
         foundation::ServiceLocator::Find<realtime::NakamaMatchPresenceManager>().GetUserPresencesTable()) {
        // Empty entries are skipped without shifting anybody, because the seat is read from the
        // row and not from the loop's position.
        if (!row) continue;
        const auto* entry = FindIf(rawDatas, [&](const auto& candidate) { return candidate.uuid == row->username; });
        // The notice comes before Fail, which must not return, since entry is dereferenced below.
        // Players appended before the unmatched one stay in both lists.
        if (!entry) {
            ShowMatchEndNotice(data::DialogTexts::title_ConnectionProblem, data::DialogTexts::message_ConnectionProblem,
                               StoredMatchId::Keep);
            Fail("The room data does not describe the player in seat {}", row->logicalId);
        }
        // Both lists grow in the same pass, so a player has the same index in each. With clans
        // inactive the clan is left out here, and readers of the list need no check of their own.
        ingamePlayerData.push_back({entry->profileName, row->logicalId, entry->uuid, entry->avatarId, entry->id,
                                    data::AreClansActive() ? entry->clan : std::nullopt});
        usersSmallData.push_back(SmallDataOf(*row));
        Log::Info("uuid {}", entry->uuid);
    }
    Log::Info("usersSmallData Count = {}", usersSmallData.size());
    Log::Info("ingamePlayerData Count = {}", ingamePlayerData.size());
}

void DezazMetaGameplayDataHolder::FillInGameSpectatorData() {
    for (const auto& row :
         foundation::ServiceLocator::Find<realtime::NakamaMatchPresenceManager>().GetSpectatorPresencesTable()) {
        // Spectators share one display name and the avatar "0"; only the seat and the username
        // tell them apart.
        ingameSpectatorData.push_back({"spectator 1", row.logicalId, row.username, "0"});
        spectatorSmallData.push_back(SmallDataOf(row));
        Log::Info("uuid {}", row.username);
        Log::Info("Spectator ingamePlayerData logical id is = {}", row.logicalId);
    }
}

void DezazMetaGameplayDataHolder::FillLobbyPlayerData(const std::string& rawData) {
    const JsonNode list = *JsonNode::Parse(rawData);
    Expect(list.IsArray(), "The lobby's member list is not an array");
    std::vector<realtime::RoomPlayerInfo> members;
    // The members are gathered in a local list first, so an exception while reading one leaves the
    // former list whole.
    for (const JsonNode& member : list.Items()) members.push_back(ReadLobbyMember(member));
    roomPlayersInfo = std::move(members);
    Log::Info("roomPlayersInfo {}", rawData);
    // Sent after the list is replaced, so a listener that asks for the lobby's players gets the
    // new ones.
    foundation::Events().Propagate(realtime::OnInLobbyPlayersUpdated(), this);
}

PLAIN_INSTALLER(DezazMetaGameplayDataHolder_ServiceInstaller, DezazMetaGameplayDataHolder)

}  // namespace dezaz::classic
