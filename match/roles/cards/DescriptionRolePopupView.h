#pragma once

#include "engine/base/Signal.h"
#include "engine/reflect/Reflected.h"
#include "match/roles/cards/MatchCard.h"

namespace dezaz::match {

// One role of the match at a time.
class DescriptionRolePopupView final : public PopupView {
public:
    void ShowRole(const CardFace& face, const std::string& roleDescription);

    // With 1 for the next role and -1 for the one before.
    Signal<int> paged;

private:
    REFLECTED(DescriptionRolePopupView)

    void Page(int direction) { paged.Emit(direction); }

    Ref<Label> title;
    Ref<Image> roleCard;
    Ref<Label> description;
};

}  // namespace dezaz::match
