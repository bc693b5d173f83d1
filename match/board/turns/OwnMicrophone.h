#pragma once

#include "engine/base/Signal.h"
#include "match/board/views/ShownOrHiddenView.h"
#include "match/scene/GameplayState.h"

namespace dezaz::match {

class MatchScene;
class PlayerSpeakView;

// A button that shows the player's microphone. Only OwnMicrophone drives it.
class MuteMicrophoneView final : public ButtonView {
public:
    void Show() override;
    void Hide() override;
    void SetMuteState(bool isOn);

private:
    REFLECTED(MuteMicrophoneView)
    Ref<SceneObject> whenOn;
    Ref<SceneObject> whenOff;
    // Says that it is the player's turn to speak.
    Ref<SceneObject> myTurnIndicator;
};

// The player's microphone is on while the phase allows it and he has not closed it:  scene.Get<OwnMicrophone>()
// Every button shows this one state, so one that shows closed is closed.
class OwnMicrophone final : public Object {
public:
    explicit OwnMicrophone(MatchScene& scene) : scene_(scene) {}

    // Shows the footer's button until that state is cleaned. What the phase allows is the voice presenter's business.
    void ShowButton(GameplayState state);
    void HideButton();
    // Keeps a further button up to date, and lets it switch the microphone.
    void Attach(MuteMicrophoneView& button);
    // The badge on the player's own ring. A muted sign there must not stand over an open microphone.
    void Attach(PlayerSpeakView& ownRing);

    bool IsOn() const { return isAllowed_ && isWanted_; }
    void Press();

    // For a new turn or phase.
    void Open() { Set(true, true); }
    void AllowAsLeft() { Set(true, isWanted_); }
    void Forbid() { Set(false, isWanted_); }
    // For a voice service that may have forgotten.
    void Reapply();

private:
    void Attach(ButtonView& button, const Callback<bool>& show);
    void Set(bool isAllowed, bool isWanted);

    MatchScene& scene_;
    bool isAllowed_ = false;
    bool isWanted_ = true;
    Signal<bool> changed_;
};

}  // namespace dezaz::match
