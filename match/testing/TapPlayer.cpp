/*
 * Plays a running match from the screen's side, by finding what is shown and tapping it. PlayUntil
 * alternates a few frames, in which it checks the condition, with one Act, which taps a control or
 * else answers an open prompt. Both ways end in TapIfFree, which leaves alone what takes no input
 * or is out of reach, and only successful taps are noted in used.
 */
#include "match/testing/TapPlayer.h"

#include "engine/graphics/Label.h"
#include "engine/host/Targets.h"
#include "engine/loop/Engine.h"
#include "engine/loop/Time.h"
#include "engine/scene/Scene.h"
#include "engine/ui/widgets/Button.h"
#include "match/board/seats/AvatarIconView.h"
#include "match/board/seats/SeatFigures.h"
#include "match/panels/dialogs/PopupButtonView.h"
#include "match/roles/abilities/GameplayPopupView.h"

namespace dezaz::match {

bool TapPlayer::PlayUntil(const std::function<bool()>& condition, double seconds) {
    const double deadline = Time::RealNow() + seconds;
    while (Time::RealNow() < deadline) {
        // A few long frames keep a quarter of an hour short; the ordinary ones let the sockets catch up.
        for (int frame = 0; frame < 3; ++frame) {
            if (engine_.RunUntil(condition, Engine::frameSeconds)) return true;
            engine_.Step(0.2f);
        }
        Act();
    }
    return false;
}

bool TapPlayer::PlayToTheFinish() {
    return PlayUntil([] { return Scene::FindObject("openResultButton") != nullptr; });
}

void TapPlayer::Act() {
    // The order is a priority: the first target that can be tapped ends the turn, so prompts wait
    // until none of these is free.
    for (const char* target : {"matchPopups/closeButton", "pickableCard", "myVote", "skipTurn"}) {
        if (TapIfFree(target)) return (void)used.insert(target);
    }
    for (GameplayPopupView* prompt : Scene::FindAll<GameplayPopupView>()) {
        // A prompt on its way out is passed over, so that it does not hold up another that still
        // needs an answer.
        if (!prompt->IsClosing()) return Answer(*prompt);
    }
}

void TapPlayer::Answer(GameplayPopupView& prompt) {
    const std::string title = prompt.GetObject().Find("title")->GetComponent<Label>()->Text();
    std::vector<PopupButtonView*> buttons = prompt.GetButtons();
    std::vector<PlayerHighlightView*> candidates = Scene::FindAll<PlayerHighlightView>();
    std::erase_if(candidates, [](const PlayerHighlightView* highlight) { return !highlight->IsShown(); });
    if (buttons.empty()) return;

    // Raised before use, so the first answer takes index 1 of several buttons, or index 0 if there
    // is just one.
    ++choice_;
    SceneObject* button = &buttons[choice_ % buttons.size()]->GetObject();
    // Held by a Ref because the tap on the seat may take the prompt away; the null check below
    // then skips the button.
    const Ref<SceneObject> confirm = &buttons.front()->GetObject();
    // With seats highlighted, the answer is a seat and then the first button. A choice_ of 5 among
    // 4 candidates picks index 1.
    if (!candidates.empty()) {
        SceneObject& seat = *candidates[choice_ % candidates.size()]->GetObject().Parent();
        TapIfFree(seat.GetComponentInChildren<AvatarIconView>()->GetObject());
        button = confirm.Get();
    }
    if (button && TapIfFree(*button)) used.insert(title);
}

bool TapPlayer::TapIfFree(std::string_view target) {
    // Stops at the first success, so one call makes at most one tap.
    return std::ranges::any_of(FindTargets(target), [&](SceneObject* object) { return TapIfFree(*object); });
}

bool TapPlayer::TapIfFree(SceneObject& object) {
    const Button* button = object.GetComponentInChildren<Button>();
    if (!button || !button->AcceptsInput() || !Driver::IsWithinReach(object)) return false;
    Driver(engine_).Tap(Driver::PlaceOf(object));
    return true;
}

}  // namespace dezaz::match
