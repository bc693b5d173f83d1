#pragma once

#include "engine/reflect/Reflected.h"
#include "match/roles/cards/MatchCard.h"

namespace dezaz::match {

// Shows the roles that were taken out of the match, stamps them one after the other, and closes by itself.
class InGameRolesAnnouncementView final : public PopupView {
public:
    void Show();
    void AddRoleItem(const CardFace& role);

private:
    REFLECTED(InGameRolesAnnouncementView)

    Ref<SceneObject> roleItemsParent;
    float removedMarkInitialDelay = 0.25f;
    float removedMarkStagger = 0.08f;
    // 0 keeps it open.
    float autoCloseDelay = 5;
    int markedItemCount_ = 0;
};

}  // namespace dezaz::match
