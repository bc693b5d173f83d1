#pragma once

#include <optional>

#include "match/phases/PhasePresenter.h"
#include "match/roles/abilities/TargetPrompt.h"

namespace dezaz::match {

// Base of the presenters that ask the player to use an ability. No prompt is opened for a catch-up: its answer may
// have been given already, and the server asks again if it has not.
class AbilityPresenter : public PhasePresenter {
public:
    using PhasePresenter::PhasePresenter;

protected:
    using Popup = GameplayPopupIdentifier;
    using Mark = PlayerSelectorAssetIdentifier;

    template <class Prompt>
    static void OnPrompt(Handlers& handlers, auto show) {
        handlers.Live<Prompt>(std::move(show)).template IgnoreCatchUp<Prompt>();
    }

    // Of the night part that the state stands for.
    PopupWindow WindowOf(GameplayState nightPart) const;
    // Opens it, to be closed with that state at the latest.
    GameplayPopupView& Open(GameplayPopupView& popup, GameplayState cleanedWith) const;
    // Once the request is out, the header tells of it by that request type's text, and the sound plays.
    void Acknowledge(const Task<>& sending, const std::type_info& told, int target, std::optional<Sound> sound) const;
};

}  // namespace dezaz::match
