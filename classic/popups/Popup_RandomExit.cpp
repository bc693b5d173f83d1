/*
 * Stages a draw among tied players whose outcome is already decided by selectedPlayer. Setup lays
 * copies of their boards in a strip, and Spin moves place_ along it through a timed sequence that
 * ends in the dismissal. ScrollTo turns each place into board positions, wrapping the strip so
 * that it seems endless.
 */
#include "classic/popups/Popup_RandomExit.h"

#include <cmath>

#include "classic/boards/PlayerInfoPresenter.h"
#include "classic/boards/PlayerInfoPresenterController.h"
#include "classic/popups/PopupsStaticTexts.h"
#include "classic/ui/PresenterUtilities.h"
#include "engine/base/Lists.h"
#include "engine/base/Random.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"

namespace dezaz::classic {

namespace {
constexpr float lotteryStep = 220;
constexpr int boardsThatFillTheWindow = 5;
constexpr int boardsInASpin = 100;
}  // namespace

REFLECT(Popup_RandomExit, Base(foundation::BasePopup), window, text)

void Popup_RandomExit::Setup(const PlayerInfoPresenterController& boards, const Seats& tiedPlayers, int selectedPlayer,
                             Action doneAction) {
    // Set before the check below, so the action is already registered when an empty list dismisses
    // the popup.
    SetDoneAction(std::move(doneAction));
    const auto contentCount = static_cast<int>(tiedPlayers.size());
    if (contentCount == 0) return Dismiss();

    text->SetText(
        Format(PopupsStaticTexts::RandomExitWillHappen, PresenterUtility::ConvertToPersianNumber(contentCount)));
    window->GetTransform().SetSize({contentCount < 4 ? 420.f : 760.f, window->GetTransform().Size().y});
    // Whole rounds of candidates are added, so the strip's length stays a multiple of their
    // number: three players give six boards. Without that, the wrap would break their order.
    while (std::ssize(strip_) < boardsThatFillTheWindow) {
        for (const int seat : tiedPlayers) strip_.push_back(&boards.MakeCopy(seat, window.Get()).GetObject());
    }
    for (const Ref<SceneObject>& board : strip_) board->GetTransform().SetScale(PlayerInfoPresenter::mainScale);
    SetMaxScale();
    Spin(contentCount, IndexOf(tiedPlayers, selectedPlayer));
}

// It shows the candidates once, winds back, and overshoots or falls short by half a board before it settles.
void Popup_RandomExit::Spin(int contentCount, int selectedPlayerIndex) {
    // Whole rounds are added to the index so that the spin ends on the selected player. With three
    // candidates and index 1, this is 1 + 3 * (33 - 2) = 94, and 94 leaves 1 when divided by 3.
    const auto destination =
        static_cast<float>(selectedPlayerIndex + contentCount * (boardsInASpin / contentCount - 2));
    const auto move = [this](float to, float seconds, Ease ease) {
        return Tweens::To(
                   this, [this] { return place_; }, [this](float place) { ScrollTo(place); }, to, seconds)
            .SetEase(ease);
    };
    // Starts two boards before the first candidate. The sequence then takes 23.5 seconds,
    // including the last 5 at rest.
    ScrollTo(-2);
    Sequence(this)
        .AppendInterval(0.5f)
        .Append(move(static_cast<float>(contentCount - 1), 2, Ease::OutCirc))
        .AppendInterval(1)
        .Append(move(0, 2, Ease::OutSine))
        .AppendInterval(1)
        .Append(move(destination + (Random::Value() < 0.5f ? -0.5f : 0.5f), 7, Ease::OutQuart))
        .Append(move(destination, 5, Ease::OutSine))
        .AppendInterval(5)
        .OnComplete([this] { Dismiss(); });
}

void Popup_RandomExit::ScrollTo(float place) {
    // Stored because each tween reads its starting point from place_.
    place_ = place;
    const auto length = static_cast<float>(strip_.size());
    float index = 0;
    for (const Ref<SceneObject>& board : strip_) {
        // The remainder lies within half a strip either side of zero, which puts each board at its
        // nearest wrapped position. With six boards and place 94, board 4 is centred at 0 and
        // board 5 sits at 220.
        board->GetTransform().SetAnchoredPosition({std::remainder(index++ - place, length) * lotteryStep, 10});
    }
}

}  // namespace dezaz::classic
