#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/templates/Template.h"
#include "match/roles/cards/MatchCard.h"

namespace dezaz::match {

// The leaving player's draw. The server has drawn already, so whichever card he taps first shows that face.
class LastMoveCardPickerView final : public PopupView {
public:
    // Closes after the pick, or by itself after the duration.
    void Show(int cardCount, CardFace drawn, float duration);

private:
    REFLECTED(LastMoveCardPickerView)

    void Pick(MatchCard& card);

    Ref<SceneObject> cardsContainer;
    Template cardTemplate;
    CardFace drawn_;
    bool isAlreadySelected_ = false;
};

}  // namespace dezaz::match
