/*
 * Asks for friend requests, friends and recent playmates side by side, and offers the drawing of
 * the friends tab once all three are there. Each GetItems call fills an Answers record of its own,
 * which its callbacks keep alive. The friends are also stored as soon as they come, for use
 * outside the tab.
 */
#include <algorithm>

#include "data/store/DataFields.h"
#include "data/store/OwnPlayerId.h"
#include "engine/base/Lists.h"
#include "social/hub/chat/model/SocialManager.h"
#include "social/hub/friends/FriendSections.h"
#include "social/hub/link/SocialServerManager.h"
#include "social/hub/menus/SetupMenuComponent.h"
#include "social/hub/page/SocialPageController.h"
#include "social/hub/tabs/CreateTabAbstract.h"
#include "social/hub/tabs/SocialTabList.h"

namespace dezaz::social {

namespace {

class CreateTab_FriendsService final : public CreateTabAbstract {
    // An empty optional means no answer yet; an empty list is an answer.
    struct Answers {
        std::optional<SocialUsers> requests, friends, playmates;
    };

    void GetItems(Callback<dezaz::Action> onSuccess, dezaz::Action onError) override {
        const auto answers = newestAnswers_ = std::make_shared<Answers>();
        const auto into = [=, this](std::optional<SocialUsers>& slot) {
            // `slot` points into the record that `answers` shares, so the copy of `answers`
            // captured here keeps it valid until the callback is gone.
            return [=, this, &slot](const SocialUsers& users) {
                slot = users;
                // The address tells whether this is the friends answer of the newest GetItems. A
                // late answer to an earlier call has its slot in another record, and so cannot
                // replace newer friends.
                if (&slot == &newestAnswers_->friends && baseFields.list) KeepFriends(users);
                // The answers may come in any order: after requests and friends nothing happens,
                // and the playmates then complete the set. If one call fails, its slot stays empty
                // and this round is not drawn.
                if (answers->requests && answers->friends && answers->playmates) onSuccess([&] { Draw(*answers); });
            };
        };
        SocialServer().GetFriendRequests(into(answers->requests), onError);
        SocialServer().GetFriendsFromServer(into(answers->friends), onError);
        SocialServer().GetRecentlyPlaymate(into(answers->playmates), onError);
    }

    // Cards, chats and the ranking need the friends even when another section's request fails.
    static void KeepFriends(const SocialUsers& friends) {
        std::vector<int> friendIds;
        for (const auto& user : friends) friendIds.push_back(user.profile.ID);
        data::Field<data::Friends>().WipeList();
        data::Field<data::Friends>().SetValue(friendIds);
        if (auto* page = SocialPageController::Current()) page->Friends = friends;
        if (ChatManager* chats = PrivateChats()) chats->UpdateCacheNameAndAvatar(friends);
    }

    void Draw(const Answers& answers) {
        baseFields.list->Show(FriendSections(*answers.requests, *answers.friends, *answers.playmates,
                                             data::OwnPlayerId(), data::Field<data::PinnedPlayer>().value));
        if (baseFields.list->IsActive()) SetupMenuComponent::For(*baseFields.list).DisableMenu();
    }

    std::shared_ptr<Answers> newestAnswers_;
};

const Variants friendsTabVariants(Container::Social, "CreateTab",
                                  {Cached<CreateTab_FriendsService>(Identifiers::CreateTab::Friends)});

}  // namespace

}  // namespace dezaz::social
