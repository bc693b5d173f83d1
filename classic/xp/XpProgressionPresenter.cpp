/*
 * Moves the level bar from the experience last shown to what the player has now. Setup decides
 * whether the bar is visible, settles the starting value, draws it and starts SyncWithPlayerData,
 * which climbs one level's stretch at a time. _currentXp is the state they share:
 * FetchCurrentLevel derives level and bar from it, and UpdateProgressBar reports it through the
 * callback.
 */
#include "classic/xp/XpProgressionPresenter.h"

#include "classic/xp/IXpSystemActivationService.h"
#include "classic/xp/XpPresentation.h"
#include "data/user/xp/PlayerXpService.h"
#include "engine/async/Waits.h"
#include "engine/tween/Tweens.h"
#include "foundation/locator/ServiceLocator.h"

namespace dezaz::classic {

XpProgressionPresenter::XpProgressionPresenter(Ref<XpPresentation> xpPresentation, int initialXp,
                                               Callback<int, int> onXpUpdated)
    : _xpPresentation(std::move(xpPresentation)),
      _xpLevelData(foundation::ServiceLocator::Find<IXpLevelService>().GetAllLevelData()),
      _onXpUpdated(std::move(onXpUpdated)),
      _currentXp(initialXp) {}

void XpProgressionPresenter::Setup() {
    using foundation::ServiceLocator;
    const auto& player = ServiceLocator::Find<data::IPlayerXpService>().GetPlayerXpData();
    const bool isShown =
        ServiceLocator::Find<IXpSystemActivationService>().IsActive() && player && !_xpLevelData.empty();
    _xpPresentation->SetActive(isShown);
    if (!isShown) return;

    // A negative start, or one above the player's real experience, is replaced by the real value.
    // SyncWithPlayerData then finds nothing to climb and returns at once.
    if (_currentXp < 0 || _currentXp > player->CurrentXp) _currentXp = player->CurrentXp;
    _xpPresentation->GetTransform().SetScale(0);
    Tweens::Scale(_xpPresentation->GetObject(), 1.f, 0.5f).SetEase(Ease::OutBack);
    UpdateProgressBar();
    SyncWithPlayerData(player->CurrentXp);
}

// Relies on rows in ascending StartXp. With starts of 0, 100 and 250, an experience of 120 gives
// the second level, start 100 and length 150. Exactly 100 already belongs to the second level, and
// from 250 on the length stays 0.
XpProgressionPresenter::Stretch XpProgressionPresenter::FetchCurrentLevel() const {
    Stretch reached;
    for (const XpLevelData& entry : _xpLevelData) {
        if (entry.StartXp > _currentXp) return {reached.level, reached.startXp, entry.StartXp - reached.startXp};
        reached = {entry.Index, entry.StartXp};
    }
    return reached;
}

void XpProgressionPresenter::UpdateProgressBar() {
    const auto [level, startXp, length] = FetchCurrentLevel();
    _xpPresentation->UpdateLevelText(level);
    _xpPresentation->SetProgressBar(_currentXp - startXp, length);
    Call(_onXpUpdated, _currentXp, level);
}

Task<> XpProgressionPresenter::SyncWithPlayerData(int playerXp) {
    if (_currentXp == playerXp) co_return;
    co_await RealSeconds(1);
    co_await _xpPresentation->ShowStartProgressAnimation().Completed();
    while (_currentXp < playerXp) {
        const Stretch stretch = FetchCurrentLevel();
        // Stops at the end of the level or at the player's experience, whichever comes first: with
        // starts of 0, 100 and 250, going from 80 to 300 takes the steps 100, 250 and 300. The
        // last level has no end, so it is climbed in one go.
        const int reachedXp = stretch.length > 0 ? std::min(playerXp, stretch.startXp + stretch.length) : playerXp;
        co_await _xpPresentation
            ->AnimateProgressBar(_currentXp - stretch.startXp, reachedXp - stretch.startXp, stretch.length)
            .Completed();
        // Must precede UpdateProgressBar, which reads it, and is what lets the loop end.
        _currentXp = reachedXp;
        UpdateProgressBar();
        // The stretch still describes the level before the climb, so a difference means that a
        // boundary was reached.
        if (FetchCurrentLevel().level != stretch.level) _xpPresentation->AnimateLevelUp();
        co_await RealSeconds(_currentXp < playerXp ? 0.25 : 0.5);
    }
    _xpPresentation->ShowFinishProgressAnimation();
}

}  // namespace dezaz::classic
