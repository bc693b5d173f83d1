/*
 * Holds its own list of cards and the index of the one on show. Both slide operations go through
 * the function that also shows the first card.
 */
#pragma once

#include "classic/views/CardConfigs.h"
#include "foundation/ui/BasePopup.h"

namespace dezaz {
class Image;
class Label;
}  // namespace dezaz

namespace dezaz::classic {

// Pages through the role cards, round and round.
class Popup_RoleDescription final : public foundation::BasePopup {
public:
    void Setup(std::vector<RoleCard> cards, int myRoleIndex);

private:
    REFLECTED(Popup_RoleDescription)

    void SetupShowRole(int index);
    // The index may be one outside the list here; SetupShowRole wraps it before storing it.
    void LeftSlide() { SetupShowRole(roleIndex + 1); }
    void RightSlide() { SetupShowRole(roleIndex - 1); }

    Ref<Image> Avatar;
    Ref<Label> roleName;
    Ref<Label> Description;
    std::vector<RoleCard> roleCards;
    int roleIndex = 0;
};

}  // namespace dezaz::classic
