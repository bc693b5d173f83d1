/*
 * Fetches the player's friends at start, makes one tickable row for each and later turns the ticks
 * into user ids. The rows carry the ids as text, so TickedIds needs nothing besides them; before
 * the friends arrive, or if the request fails, it returns an empty list.
 */
#include "social/groups/manage/GroupCreationFriends.h"

#include "data/items/ItemPresentationData.h"
#include "data/services/loading/LoadingOverlay.h"
#include "engine/base/Bind.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "foundation/ui/toast/ToastController.h"
#include "social/groups/manage/GroupSelectItem.h"
#include "social/hub/link/SocialServerManager.h"
#include "social/hub/link/SocialTexts.h"

namespace dezaz::social {

REFLECT(GroupCreationFriends, Base(Component), groupFriendSingleRow, rows, countText, noFriendsText)

void GroupCreationFriends::OnStart() {
    // Both outcomes go through AfterOverlay to match this start; a new path out of the request
    // needs the same.
    data::Overlay().StartShowingLoadingOverlay();
    SocialServer().GetFriendsFromServer(
        data::AfterOverlay<const SocialUsers&>(Bind(this, &GroupCreationFriends::ShowFriends)),
        data::AfterOverlay([] { foundation::Toast(connectionFailedText); }));
}

// Appends without clearing, so a second call would list the friends twice.
void GroupCreationFriends::ShowFriends(const SocialUsers& friends) {
    for (const SocialUsersDataStructure& each : friends) {
        invitedFriends_.push_back(Instantiate<GroupSelectItem>(groupFriendSingleRow, rows));
        invitedFriends_.back()->Setup(ToText(each.id),
                                      data::ItemPresentationData::OfAvatar(each.profile.AvatarId).sprite,
                                      each.profile.ProfileName);
    }
    noFriendsText->SetActive(friends.empty());
    countText->SetText(Format(" دوستان ({})  ", PersianNumber(std::ssize(friends))));
}

std::vector<int> GroupCreationFriends::TickedIds() const {
    std::vector<int> ids;
    for (const auto& row : invitedFriends_) {
        // Undoes the ToText in ShowFriends: id 42 was stored as "42" and comes back as 42.
        if (row->IsOn()) ids.push_back(std::stoi(row->Id()));
    }
    return ids;
}

}  // namespace dezaz::social
