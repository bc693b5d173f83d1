/*
 * Feeds arbitrary text to the readers of group replies and socket events. Run parses the input
 * once and hands the same node to every reader in turn through Try. An Error is an accepted
 * outcome, while any other exception leaves Run. The seeds give the fuzzer well-formed starting
 * points for the different shapes.
 */
#include "engine/base/Error.h"
#include "engine/fuzz/FuzzTarget.h"
#include "engine/loop/Engine.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "foundation/locator/ServiceLocator.h"
#include "social/groups/api/GroupEconomy.h"
#include "social/groups/api/GroupLevels.h"
#include "social/groups/api/GroupMessages.h"

namespace dezaz::social {

namespace {

// What the server sends of groups, by request and over the socket.
class GroupReplyFuzz final : public FuzzTarget {
public:
    // The locator must exist before the installer registers its service in it.
    GroupReplyFuzz() {
        foundation::ServiceLocator::Init();
        foundation::InstallerRegistration::Create("DataManager_ServiceInstaller")->Install();
    }

private:
    // The first seed puts xp 150 between thresholds 100 and 300, which LevelFill turns into 0.25.
    // The price of 12.9 in the last one reaches the cut to a whole number.
    std::vector<std::string> Seeds() override {
        return {R"({"id":7,"xp":150,"level":{"threshold":100},"next_level":{"threshold":300},"wallet":[{"amount":5}],
                    "members":[{"user":{"id":1},"role":"owner"}],"has_discount":true,"discount":{"discount":0.1}})",
                R"({"chat_messages":[{"id":"3","type":"donation","sender":{"id":7},"config":{"package":{}}}]})",
                R"({"id":"3","room":"7","message":"$t1ck6r=3#","date":"2026-01-01T10:00:00Z"})",
                R"({"group":{"id":7},"user":{"id":1},"message":{"id":"4","type":"system"},"lobby":{"id":2}})",
                R"({"price":12.9,"threshold":5,"package_items":[{"asset":{"id":1}}],"reward_package":{"items":[{}]}})"};
    }

    // Text that does not parse becomes a default node, so the readers run on that as well.
    void Run(std::string_view input) override {
        const JsonNode node = JsonNode::Parse(input).ValueOr({});
        Try(node, [](const JsonNode& group) { GroupProgress::Of(GroupResponse::Read(group)); });
        Try(node, [](const JsonNode& live) { StickerIdIn(SocketGroupMessageModel::ReadOthers(live).message); });
        Try(node, ReceivedInvitaitionDto::Read, ChatHistoryModelGroup::Read, SocketGroupMessageModel::ReadDeparture,
            GroupLobbyEvent::Read, GroupShopPackageModel::Read, DonationHistoryModel::Read, ReadGroupLevel);
    }

    // Each reader has its own try block, so one that throws does not keep the following ones from
    // running.
    static void Try(const JsonNode& node, auto read, auto... others) {
        try {
            read(node);
        } catch (const Error&) {
            // A request turns it into a failure, and the socket drops the event.
        }
        (Try(node, others), ...);
    }

    // As a member it is constructed before the constructor's body runs, so the engine exists when
    // the services are installed.
    Engine engine_;
};

const FuzzRegistration groupReplies("group_replies", MakeFuzzTarget<GroupReplyFuzz>);

}  // namespace

}  // namespace dezaz::social
