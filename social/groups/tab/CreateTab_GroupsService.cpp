/*
 * Fills the groups tab with received invitations and the player's own groups. GetItems asks the
 * server for both at once, and whichever answer comes second triggers the drawing; if one fails,
 * onError is called and nothing is drawn. Draw hands the groups to GroupChats before it shows the
 * list.
 */
#include "data/store/DataFields.h"
#include "engine/base/Lists.h"
#include "engine/base/StableSort.h"
#include "social/groups/api/GroupServerManager.h"
#include "social/hub/chat/model/SocialManager.h"
#include "social/hub/tabs/CreateTabAbstract.h"
#include "social/hub/tabs/SocialTabList.h"

namespace dezaz::social {

namespace {

SocialTabItemInfo FillGroupData(const GroupData& group, socialTabItemType type) {
    return {.Type = type,
            .Name = group.Name,
            .Avatar = group.Image,
            .Id = group.Id,
            .Pinned = Contains(data::Field<data::PinnedGroup>().value, group.Id),
            .Level = group.Level,
            .ActiveMatches = group.Active_matches};
}

// Takes a copy because it sorts in place, newest first.
SocialTabSection InvitationSection(std::vector<ReceivedInvitaitionDto> invitations) {
    SocialTabSection section{"درخواست ها", "درخواستی وجود ندارد", 10};
    StableSort(invitations, std::greater(), &ReceivedInvitaitionDto::CreatedTime);
    for (const auto& each : invitations)
        section.items.push_back(FillGroupData(each.Group, socialTabItemType::GroupRequests));
    return section;
}

SocialTabSection GroupSection(const std::vector<GroupData>& groups) {
    SocialTabSection section{"گروه ها", "هنوز عضو گروهی نیستید", 20};
    // One pass for each status puts 2 first and 0 last and keeps the server's order within each;
    // other values would not be listed.
    for (const int status : {2, 1, 0}) {
        for (const GroupData& group : groups) {
            if (group.Status == status) section.items.push_back(FillGroupData(group, socialTabItemType::Group));
        }
    }
    return section;
}

class CreateTab_GroupsService final : public CreateTabAbstract {
    // Optional tells an answer that is empty from one that hasn't come.
    struct Answers {
        std::optional<std::vector<ReceivedInvitaitionDto>> requests;
        std::optional<std::vector<GroupData>> groups;
    };

    void GetItems(Callback<dezaz::Action> onSuccess, dezaz::Action onError) override {
        if (!GroupChats()) return onError();
        // Shared, since the answers may arrive after GetItems has returned. Each callback holds a
        // copy of the pointer, which keeps its slot reference valid.
        const auto answers = std::make_shared<Answers>();
        const auto into = [=, this](auto& slot) {
            return [=, this, &slot](const auto& list) {
                slot = list;
                // The action borrows from this callback, so it has to run before onSuccess
                // returns.
                if (answers->requests && answers->groups) onSuccess([&] { Draw(*answers); });
            };
        };
        GroupServer().ReceivedInvitations(into(answers->requests), onError);
        GroupServer().MyGroups(into(answers->groups), onError);
    }

    void Draw(const Answers& answers) {
        GroupChats()->KeepGroups(*answers.groups);
        baseFields.list->Show({InvitationSection(*answers.requests), GroupSection(*answers.groups)});
    }
};

const Variants groupsTabVariants(Container::Social, "CreateTab",
                                 {Cached<CreateTab_GroupsService>(Identifiers::CreateTab::Groups)});

}  // namespace

}  // namespace dezaz::social
