/*
 * Keeps one microphone state out of two flags, what the phase allows and what the player wants,
 * and carries it to the voice chat and to the attached buttons. A press goes through Set, which
 * stores the flags, updates the voice and then signals the buttons.
 */
#include "match/board/turns/OwnMicrophone.h"

#include "engine/reflect/Reflect.h"
#include "match/board/turns/PlayerSpeakView.h"
#include "match/bootstrap/MatchScene.h"
#include "realtime/voice/VoiceChat.h"

namespace dezaz::match {

REFLECT(MuteMicrophoneView, Base(ButtonView), whenOn, whenOff, Optional(myTurnIndicator))

void MuteMicrophoneView::Show() {
    ButtonView::Show();
    if (myTurnIndicator) myTurnIndicator->SetActive(true);
}

void MuteMicrophoneView::Hide() {
    ButtonView::Hide();
    if (myTurnIndicator) myTurnIndicator->SetActive(false);
}

void MuteMicrophoneView::SetMuteState(bool isOn) {
    whenOn->SetActive(isOn);
    whenOff->SetActive(!isOn);
}

void OwnMicrophone::ShowButton(GameplayState state) {
    auto& button = scene_.Get<MuteMicrophoneView>();
    Attach(button);
    scene_.Ui().RegisterViewToGetClean(state, &button);
    button.Show();
}

void OwnMicrophone::HideButton() {
    scene_.Get<MuteMicrophoneView>().Hide();
}

void OwnMicrophone::Attach(MuteMicrophoneView& button) {
    Attach(button, [&button](bool isOn) { button.SetMuteState(isOn); });
}

void OwnMicrophone::Attach(PlayerSpeakView& ownRing) {
    // Inverted, because the ring's flag means muted while the signal means on.
    Attach(ownRing, [&ownRing](bool isOn) { ownRing.SetMuteState(!isOn); });
}

void OwnMicrophone::Attach(ButtonView& button, const Callback<bool>& show) {
    // The same button is attached again turn after turn; without this its handlers would pile up.
    changed_.Disconnect(&button);
    changed_.Connect(&button, show);
    show(IsOn());
    button.SetClickAction(Bind(this, &OwnMicrophone::Press));
}

void OwnMicrophone::Press() {
    // Ignored while forbidden, or the wish would flip without any button showing it.
    if (isAllowed_) Set(true, !isWanted_);
}

void OwnMicrophone::Reapply() {
    realtime::VoiceChat* voice = scene_.Voice();
    if (voice) IsOn() ? voice->EnableMicrophone() : voice->DisableMicrophone();
}

void OwnMicrophone::Set(bool isAllowed, bool isWanted) {
    isAllowed_ = isAllowed;
    isWanted_ = isWanted;
    Reapply();
    changed_.Emit(IsOn());
}

}  // namespace dezaz::match
