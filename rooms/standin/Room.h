#pragma once

#include <memory>

#include "rooms/standin/StoredRoom.h"
#include "standin/backend/Routes.h"

namespace dezaz::standin::hub {

inline constexpr char socketSpace[] = "/match_hub";

// A stored room while a handler works on it: its rules, and the events that tell of each change. It is stored again
// when it goes. Hold each room once at a time.
class Room : public StoredRoom {
public:
    Room(World& world, StoredRoom stored) : StoredRoom(std::move(stored)), world(world) {}
    Room(const Room&) = delete;
    ~Room();

    // These refuse with 404.
    static Room WithId(World& world, const std::string& id);
    static Room OfMember(World& world, int playerId);
    // The caller's room, which must have the table that the path names, if it names one.
    static Room OfCaller(World& world, const Request& request);
    // The same for its owner; 403 for anybody else.
    static Room OwnedByCaller(World& world, const Request& request);
    // Does nothing when the room is gone by then.
    static void Later(World& world, double seconds, const std::string& id, std::function<void(Room&)> action);

    // By id, oldest first, without those that have expired.
    static JsonNode& All(World& world);
    static StoredRoom Blank(World& world, std::string name, int ownerId);
    // Empty for none.
    static std::string IdOwnedBy(World& world, int playerId);
    static std::string IdJoinedBy(World& world, int playerId);
    // A player is in one room at a time.
    static void LeaveAnyRoom(World& world, int playerId);

    // Members
    Member& MemberOf(int playerId);
    void Admit(int playerId);
    // With the event that tells why, if he does not go by himself.
    void Dismiss(int playerId, std::string_view reason = {});
    void PassTo(int playerId);
    void Remove();

    // The table
    void Seat(int playerId);
    void Unseat(int playerId, std::string_view event);
    void SetReady(int playerId, bool isReady);
    void PromoteToGameMaster(int playerId);
    void DemoteGameMaster();
    int PriceForAll() const;
    void PayForAll(int playerId);
    void StartMatch();

    // Petitions
    Petition Ask(Petition::Kind kind, int from, int about);
    bool IsAsked(Petition::Kind kind, int about) const;
    // By its uuid or its id; 404 when there is none.
    Petition PetitionWith(Petition::Kind kind, const std::string& key) const;
    Petition AskForSeat(int playerId);
    void DropPetitions(Petition::Kind kind, int about);

    // Events
    JsonNode Event(std::string_view name, int initiatorId, JsonNode target = {}, JsonNode metadata = {}) const;
    void Tell(const JsonNode& event) const;
    void TellPlayer(int playerId, const JsonNode& event) const;
    void TellEverybody(std::string_view name, JsonNode metadata = {}) const;
    // After the event of the change itself.
    void TellTableChanged() const;

    // Records
    JsonNode ListRecord() const;
    // Only members learn the link's code.
    JsonNode RecordFor(int playerId);
    JsonNode TableRecord() const;
    JsonNode MemberRecord(int playerId) const;

    World& world;

private:
    void EndMatch(bool wasPlayed);
    void Refund();

    bool isRemoved_ = false;
};

JsonNode PlayerRecord(World& world, int playerId);
JsonNode RoleRecord(std::string_view name);
JsonNode Done(std::string_view detail);
inline Reply NoContent() {
    return {204, ""};
}

}  // namespace dezaz::standin::hub
