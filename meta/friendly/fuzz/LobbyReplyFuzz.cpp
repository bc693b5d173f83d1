/*
 * Feeds arbitrary text to the code that reads the backend's replies about lobbies. Run parses the
 * input once and builds one response type after another from the same node, while the refusal is
 * made from the raw text.
 */
#include "engine/fuzz/FuzzTarget.h"
#include "engine/loop/Engine.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "meta/friendly/LobbyRefusals.h"
#include "meta/friendly/LobbyRequests.h"
#include "meta/spectating/RevuzUvGetMatchsRequest.h"

namespace dezaz::meta {
namespace {

// What the backend says of lobbies, invitations and matches to watch, and why it keeps a player out.
class LobbyReplyFuzz final : public FuzzTarget {
public:
    LobbyReplyFuzz() {
        // The engine is a member and so exists before this body runs. The locator is set up before
        // the installer puts the data manager's service in place.
        foundation::ServiceLocator::Init();
        foundation::InstallerRegistration::Create("DataManager_ServiceInstaller")->Install();
    }

private:
    std::vector<std::string> Seeds() override {
        return {
            R"({"lobby":{"id":3,"owner":{"id":7},"name":"m","servers":[{"server_key":"k","type":{"name":"nakama2"}}]}})",
            R"([{"id":5,"name":"Friendly","shared_ratio":11,"lobby":{"id":3},"inviter":{"avatar":{"current":"2"}}}])",
            R"({"next":"https://a/b","results":[{"start_time":9,"god":{"id":1},"players":[{"id":2,"cup":3}]}]})",
            R"({"code":"you_are_blocked","block_info":{"un_block_time":4000000000},"servers":[]})"};
    }

    void Run(std::string_view input) override {
        // Text that is not JSON becomes a default node, so the response types are tried on it as
        // well.
        const JsonNode node = JsonNode::Parse(input).ValueOr({});
        // Stands outside the try: a refusal has to be made from any text without throwing.
        LobbyRefusal(Failure{std::string(input)});
        try {
            // The first Error ends the block, so a later type is reached only by input that the
            // earlier ones accept.
            const GetFriendlyMatchTypesResponseData type(node);
            const GetAllInvitationsResponse invitations(node);
            const CanCreateFriendlyLobbyResponseData mayCreate(node);
            const CanJoinFriendlyLobbyResponseData mayJoin(node);
            // The time is fixed, so the same input gives the same run.
            for (const auto list : {revuzUvApiType::Random_Top, revuzUvApiType::Group_Top})
                PathOfPage(RevuzUvGetMatchsResponse(node, list, DateTime::FromUnixSeconds(1000)).Next, "http://a");
        } catch (const Error&) {
            // The request turns it into a failure.
        }
    }

    Engine engine_;
};

const FuzzRegistration lobbyReplies("lobby_replies", MakeFuzzTarget<LobbyReplyFuzz>);

}  // namespace
}  // namespace dezaz::meta
