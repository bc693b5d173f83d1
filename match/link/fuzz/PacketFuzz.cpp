/*
 * Feeds mutated packets to the protocol's unpacking and packs again whatever it accepts, so both
 * directions are exercised. Seeds are offered in the real form and in a readable one, and a run
 * turns the readable form back before unpacking.
 */
#include "engine/crypto/Encoding.h"
#include "engine/fuzz/FuzzTarget.h"
#include "match/link/Protocol.h"
#include "match/link/contract/ChatMessages.h"
#include "match/link/contract/GameMasterRequests.h"
#include "match/link/contract/GameMasterResponses.h"
#include "match/link/contract/LinkMessages.h"
#include "match/link/contract/StartResponses.h"

namespace dezaz::match {
namespace {

// A packet of the game server. Under "payload" its message may stand as plain JSON, which mutates better than Base64.
struct PacketFuzz final : FuzzTarget {
    // Lists and optional members are filled with at least one element where possible, so that the
    // mutations start from nested records too.
    std::vector<std::string> Seeds() override {
        const Profile profile{
            .name = "نیلوفر", .clan = Clan(), .inventoryItems = {{.Item = ItemData{1, CurrencyData()}}}};
        // Mixes live, catch-up, enveloped and bare messages, since they are wrapped in different
        // ways.
        const Message messages[] = {
            Message::Live(StartGameSuccessResponseModel{
                .profiles = {profile}, .playersVoiceChats = {{}}, .roles = {RoleType::Doctor}}),
            Message::CatchUp(GameMasterPlayerRoleBinding{.PlayerRoles = {{3, RoleType::Wizard}}}),
            Message::Live(JoinedChatResponse{.History = {{ChatMessage()}}}),
            Message::Of(Envelope::Request, GameMasterPublicWarningRequest()),
            Message::Bare(RunningMatchesResponse{.runningMatches = {{}}}),
        };
        std::vector<std::string> seeds;
        for (const Message& message : messages) {
            // The packed text is stored as the first seed and parsed at once. The reference from
            // emplace_back is not kept, because the later push_back may move the elements.
            JsonNode packet = *JsonNode::Parse(seeds.emplace_back(Protocol::PackMessage(message)));
            packet.Set("payload", *JsonNode::Parse(*FromBase64(packet["rawData"].AsString())));
            packet.Remove("rawData");
            seeds.push_back(packet.Dump());
        }
        return seeds;
    }

    void Run(std::string_view input) override {
        // Input that is not JSON becomes an empty node here, but still reaches the unpacking below
        // as its original text.
        JsonNode packet = JsonNode::Parse(input).ValueOr({});
        const bool isPlain = packet.Contains("payload");
        if (isPlain) packet.Set("rawData", ToBase64(packet["payload"].Dump()));
        const Result<Message> message = Protocol::UnpackMessage(isPlain ? packet.Dump() : std::string(input));
        // A refused packet is a normal outcome and ends the run.
        if (message) Protocol::PackMessage(*message);
    }
};

const FuzzRegistration packetFuzz("game_packet", MakeFuzzTarget<PacketFuzz>);

}  // namespace
}  // namespace dezaz::match
