#pragma once

#include "match/roles/abilities/AbilityPresenter.h"

namespace dezaz::match {

// Tells one player, or the dezaz, what came of an ability.
class NightNoticesPresenter final : public AbilityPresenter {
public:
    using AbilityPresenter::AbilityPresenter;

    void Listen(Handlers& handlers) override;

private:
    void ShowMartyrWillBeDead();
    void Show(Popup popup, GameplayState nightPart) { Show(popup, nightPart, WindowOf(nightPart)); }
    void Show(Popup popup, GameplayState cleanedWith, PopupWindow window);

    std::map<Popup, Ref<GameplayPopupView>> shown_;
};

}  // namespace dezaz::match
