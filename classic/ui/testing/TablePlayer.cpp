/*
 * Plays a match by looking at the screen after each second of frames and tapping what offers
 * itself. PlayUntil runs the frames and calls Act, which deals with an open popup before anything
 * on the table. Board picks and reactions remember the step number, so neither is tried twice in
 * one step. Taps go through TapIfUsable, which also notes the names for seen.
 */
#include "classic/ui/testing/TablePlayer.h"

#include "classic/boards/PlayerInfoPresenterController.h"
#include "classic/boards/options/PlayerOptions.h"
#include "classic/ui/MainGamePresenterManager.h"
#include "classic/ui/Timer.h"
#include "engine/base/Random.h"
#include "engine/loop/Engine.h"
#include "engine/loop/Time.h"
#include "engine/scene/Scene.h"
#include "engine/ui/widgets/Button.h"
#include "engine/ui/widgets/Toggle.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"

namespace dezaz::classic {

bool TablePlayer::PlayUntil(const std::function<bool()>& condition, double seconds) {
    // Long frames keep an hour's match short.
    constexpr float frameSeconds = 0.2f;
    // The deadline is compared between rounds of five frames, so a wait can run up to a second
    // over it.
    const double deadline = Time::RealNow() + seconds;
    while (Time::RealNow() < deadline) {
        for (int frame = 0; frame < 5; ++frame) {
            if (condition()) return true;
            engine_.Step(frameSeconds);
        }
        // Asking the condition again after the last frame keeps a tap from following once it has
        // come true.
        if (auto* screen = Scene::Find<MainGamePresenterManager>(); screen && !condition()) Act(*screen);
    }
    return false;
}

bool TablePlayer::PlayToResult() {
    return PlayUntil([] { return Scene::FindObject("Popup_MatchResult") != nullptr; });
}

void TablePlayer::Act(MainGamePresenterManager& screen) {
    if (foundation::Page* popup = foundation::Popups().CurrentPopup()) {
        // Boards come first, because a popup may want a player chosen. When none can be picked in
        // this step, the popup's own buttons are tried.
        if (!PickBoard(screen)) Answer(popup->GetObject());
        return;
    }
    for (const auto& board : screen.Boards().GetAllPlayers()) {
        if (TapIfUsable(&board->GetOption<PlayerChallengeOption>()->presenter->GetObject(), "acceptChallenge")) return;
    }
    const SceneObject& root = screen.GetObject();
    if (TapIfUsable(root.Find("ContinueToResultPopupForGod"))) return;
    // Gun, skip, vote and reactions are left alone while no timer runs.
    if (TapIfUsable(root.Find("ContinueToResultPopup")) || !screen.timer->IsTimerActive()) return;
    for (const char* control : {"gunPresenter", "skipButton", "votePresenter"}) {
        if (TapIfUsable(root.Find(control))) return;
    }
    // The step counts as used even if the button then refuses the tap. Step 7 gives 7 % 3 = 1, a
    // dislike.
    if (std::exchange(reactedInStep_, screen.StepNumber()) == screen.StepNumber()) return;
    const SceneObject& bar = *root.Find("emotionPresenter");
    constexpr const char* reactions[] = {"like", "dislike", "challenge"};
    for (SceneObject* button : bar.Children()) {
        if (button->Name() == reactions[screen.StepNumber() % 3]) TapIfUsable(button);
    }
}

bool TablePlayer::PickBoard(MainGamePresenterManager& screen) {
    std::vector<PlayerInfoPresenter*> offered;
    for (const auto& board : screen.Boards().GetAllPlayers()) {
        if (board->IsSelectable()) offered.push_back(board.Get());
    }
    // The test for an empty offer stands first so that it leaves pickedInStep_ alone: a board
    // offered later in the same step can still be picked.
    if (offered.empty() || std::exchange(pickedInStep_, screen.StepNumber()) == screen.StepNumber()) return false;
    return TapIfUsable(Random::Pick(offered)->GetObject().Find("selectButton"));
}

void TablePlayer::Answer(SceneObject& popup) {
    Note(popup.Name());
    const std::vector<Toggle*> toggles = popup.GetComponentsInChildren<Toggle>();
    // A toggle that is off gets this look's tap; the next look finds it on and goes on to the
    // buttons.
    if (!toggles.empty() && !toggles.front()->IsOn() && TapIfUsable(&toggles.front()->GetObject())) return;
    for (Button* button : popup.GetComponentsInChildren<Button>()) {
        const std::string& name = button->GetObject().Name();
        if (name == "backdrop" || name == "selectButton" || name == "reportButton") continue;
        if (TapIfUsable(&button->GetObject())) return;
    }
}

bool TablePlayer::TapIfUsable(SceneObject* control, const std::string& name) {
    const Control* widget = control ? control->GetComponent<Control>() : nullptr;
    if (!widget || !widget->AcceptsInput()) return false;
    const Vec2 place = Driver::PlaceOf(*control);
    // Noted before the tap, so onFirstSight still sees the screen as it was.
    Note(name.empty() ? control->Name() : name);
    Driver(engine_).Tap(place);
    return true;
}

void TablePlayer::Note(const std::string& name) {
    if (seen.insert(name).second) Call(onFirstSight, name);
}

}  // namespace dezaz::classic
