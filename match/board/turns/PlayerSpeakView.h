#pragma once

#include "engine/base/DateTime.h"
#include "match/board/views/ShownOrHiddenView.h"

namespace dezaz {
class Image;
class Sprite;
}  // namespace dezaz

namespace dezaz::match {

class CountdownRing;

// The ring around a speaker, with a badge by which a listener can mute him.
class PlayerSpeakView final : public ButtonView {
public:
    // Full, and without the muted sign.
    void ShowView();
    void HideView() { Hide(); }
    void Hide() override;
    // Empties the ring between those moments of the server's clock.
    void StartCountdown(DateTime start, DateTime end);
    void SetRemainingPercent(float share);
    float RemainingPercent() const;
    void SetMuteState(bool hasMuted) { muteIcon->SetActive(hasMuted); }
    void SetMuteAction(Action action) { SetClickAction(std::move(action)); }
    void SetSpeaker(const Sprite& speaker);

private:
    REFLECTED(PlayerSpeakView)
    Routine CountDown(DateTime start, DateTime end);

    Ref<CountdownRing> ring;
    Ref<Image> playerSpeaker;
    Ref<SceneObject> muteIcon;
    int timerUpdateIntervalInMs = 200;
};

}  // namespace dezaz::match
