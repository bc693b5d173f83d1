#pragma once

#include "foundation/ui/BasePopup.h"
#include "meta/engagement/wheel/LuckyWheelManager.h"

namespace dezaz::meta {

class LuckyWheelButtonController;
class RewardPackagePresenter;

// The wheel. A video pays for the spin, the server chooses the prize, and the wheel turns to it.
class Popup_LuckyWheelPresenter final : public foundation::BasePopup {
public:
    // Loads the wheel and opens it in the place of all popups, unless the asker is gone by then.
    static void Open(Object* asker);

    void Setup();
    void OnSpinMarkerClick();
    void ClosePopup();

private:
    REFLECTED(Popup_LuckyWheelPresenter)

    enum class State { Idle, Asking, Spinning, Finished };

    Task<> OnAdVideoSuccessfullyWatched();
    void Refuse(const char* title, const char* message);
    Task<> SpinTheWheel(int index);

    std::vector<Ref<RewardPackagePresenter>> rewardsPackageList;
    Ref<LuckyWheelButtonController> spinButton;
    Ref<SceneObject> wheel;
    std::vector<LuckyWheelSlot> slots_;
    State state_ = State::Idle;
};

}  // namespace dezaz::meta
