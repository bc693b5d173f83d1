#pragma once

#include "data/services/wallet/Wallet.h"
#include "engine/graphics/Label.h"
#include "social/groups/GroupBtnComponent.h"
#include "social/groups/api/GroupLevels.h"
#include "social/groups/api/GroupStaticTexts.h"
#include "social/groups/api/OpenGroup.h"
#include "social/groups/profile/Popup_GroupProfile.h"
#include "social/groups/standin/GroupBook.h"
#include "social/hub/testing/SocialTest.h"

namespace dezaz::social {

// A guest and a group of two sample players, in which he has no part yet.
struct GroupPopupsTest : SocialTest {
    using Role = standin::GroupRole;
    static constexpr int founder = standin::SamplePlayerId(0), mate = standin::SamplePlayerId(1);

    GroupPopupsTest() {
        group = standin::GroupBook(*backend.Lock()).Found(founder, "شب‌گردها");
        standin::GroupBook(*backend.Lock()).Admit(group, mate);
        LoadGroupLadder();
        AwaitReplies();
    }

    void Become(Role role) {
        // The founder steps down first, so that the group does not end up with two owners.
        if (role == Role::Owner) standin::GroupBook(*backend.Lock()).SetRole(group, founder, Role::Member);
        standin::GroupBook(*backend.Lock()).SetRole(group, me, role);
    }
    Role RoleOf(int playerId) { return standin::GroupBook(*backend.Lock()).RoleOf(group, playerId); }
    JsonNode Stored(const char* key) { return standin::GroupBook(*backend.Lock()).Get(group)[key]; }
    void Store(const char* key, JsonNode value) { standin::GroupBook(*backend.Lock()).Get(group).Set(key, value); }

    std::string Path(std::string_view action = {}) const { return Format("/api/social/group/{}/{}", group, action); }
    size_t Sent(const std::string& path) { return backend.Requests(path).size(); }
    void FailOnce(const std::string& path) { backend.AnswerOnce(path, standin::Reply(500, "")); }
    std::string TextOf(std::string_view label) { return Get<Label>(label).Text(); }
    void AwaitShown(std::string_view shown) {
        Player().WaitFor(shown);
        // A popup can appear before its replies are in, so both are awaited before the check for a
        // block.
        AwaitReplies();
        EXPECT_FALSE(IsBlocked()) << shown;
    }

    void Press(Identifiers::GroupBtn variant) {
        SetOpenGroup(group);
        auto& button = SceneObject::Create("button").AddComponent<GroupBtnComponent>();
        button.identifier = variant;
        button.Press();
    }
    void OpenProfile() {
        foundation::Popups().CloseAllPopups();
        // The old profile has to be gone, or its membersCount would satisfy the wait below before
        // the new one has opened.
        Player().WaitUntilGone("Popup_GroupProfile");
        SetOpenGroup(group);
        foundation::Popups().OpenPopup<Popup_GroupProfile>();
        AwaitShown("membersCount");
    }

    int group = 0;
};

}  // namespace dezaz::social
