#pragma once

#include "match/roles/abilities/AbilityPresenter.h"

namespace dezaz::match {

// Every night ability and last-move card that is used by choosing one player. A choice that is not confirmed in time
// counts all the same.
class TargetedAbilitiesPresenter final : public AbilityPresenter {
public:
    using AbilityPresenter::AbilityPresenter;

    void Listen(Handlers& handlers) override;

private:
    struct Ability {
        Popup popup;
        Mark mark;
        // A night part also gives the countdown, unless the prompt has times of its own.
        std::vector<GameplayState> cleanedWith;
        std::optional<Sound> opening = {};
        std::optional<Sound> confirmed = Sound::ConfirmOfSelectionSoundAsset;
        // The request type whose text the header shows, where that is not the one sent.
        const std::type_info* told = nullptr;
    };

    template <class Prompt, class Answer>
    void Offer(Handlers& handlers, Ability ability);
    void Show(const Ability& ability, std::vector<int> players, std::optional<PopupWindow> window, Callback<int> use);
};

}  // namespace dezaz::match
