/*
 * Repairs the stored group chats from the server. It reads the player's groups, then a summary
 * with a count for each group, then a page of messages for each chat that needs one. The run goes
 * along through these requests: its CacheShouldFix names the one group to repair, or is 0 for all
 * of them. If either of the first two requests fails, so does the run, while a failed page ends
 * the fixing of its own group only.
 */
#include "engine/base/Lists.h"
#include "engine/base/Strings.h"
#include "social/groups/api/GroupServerManager.h"
#include "social/hub/chat/InitializeChatListAbstract.h"
#include "social/hub/chat/model/SocialManager.h"

namespace dezaz::social {

namespace {

// A chat whose group is no longer the player's ends its repair without a record.
class InitializeChatList_GroupService final : public InitializeChatListAbstract {
    void StartGivingData(const SharedRun& run) override {
        const auto fail = [run] { run->Fail(); };
        GroupServer().MyGroups(
            [=, this](const std::vector<GroupData>& groups) {
                GroupServer().GetGroupChatSummary(
                    [=, this](const auto& summary) { OnSuccessChatSummary(run, groups, summary); }, fail);
            },
            fail);
    }

    void OnSuccessChatSummary(const SharedRun& run, const std::vector<GroupData>& groups,
                              const std::vector<GroupChatSummaryDto>& summary) {
        // The run may have gone stale during the two requests, and then the store is left alone.
        if (run->IsStale()) return run->Fail();
        const int wanted = run->CacheShouldFix;
        for (const GroupData& group : groups) {
            if (wanted != 0 && group.Id != wanted) continue;
            const auto* counted = FindIf(summary, [&](const auto& entry) { return entry.GroupId == group.Id; });
            GroupChats()->SetNameAndAvatar(ToText(group.Id), group.Name, group.Image);
            // In a full run, a group that the summary leaves out is fetched only if its chat is
            // empty. A wanted group is fetched in any case, with 0 for a missing count.
            if (wanted != 0 || counted || GroupChats()->GetChat(ToText(group.Id)).messages.empty())
                AppendOrFixCache(run, group.Id, counted ? counted->Count : 0);
            if (wanted != 0) return;
        }
        if (wanted == 0) return;
        GroupChats()->Forget(wanted);
        Call(run->CacheInitilizingEnded);
    }

    void AppendOrFixCache(const SharedRun& run, int groupId, int count) {
        const std::string id = ToText(groupId);
        BeginFixing(groupId);
        // The known ids are taken now and not when the page arrives, so messages that the socket
        // files in between are not among them.
        const auto onPage = [=, this, known = GroupChats()->GetChat(id).MessageIds()](const auto& page) {
            EndFixing(*run, groupId, [&] { GroupChats()->AddNewestPage(id, count, page, known); });
        };
        GroupServer().ListChats({id, ChatCache::chunkSize}, onPage, [=, this] { EndFixing(*run, groupId); });
    }
};

const Variants groupChatListVariants(Container::Social, "InitializeChatList",
                                     {Cached<InitializeChatList_GroupService>(Identifiers::InitializeChatlist::Group)});

}  // namespace

}  // namespace dezaz::social
