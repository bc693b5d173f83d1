#pragma once

#include "engine/gfx/Sprite.h"
#include "match/assets/AssetIdentifiers.h"
#include "match/link/contract/EndResponses.h"
#include "match/phases/PhasePresenter.h"

namespace dezaz {
class Button;
}

namespace dezaz::match {

class GameResultView;

// A match that was played to its end: the winners' banner, everybody's role, and a button for the player's result.
class FinishGamePresenter final : public PhasePresenter {
public:
    using PhasePresenter::PhasePresenter;

    void Listen(Handlers& handlers) override;

private:
    Task<> Finish(FinishGameResponse finish);
    bool KeptCleanSheet(WinnerSide side) const;
    void OfferTheResult();
    void OpenTheResult();
    GameResultAssetUniqueId MyResult() const;
    Task<> OpenXpReportOnce(Ref<GameResultView> result);
    void ShowXpReport();

    FinishGameResponse finish_;
    Task<Sprite> seasonPassIcon_;
    bool hasCountedSeasonPoints_ = false;
    Ref<Button> openGameResultButton_;
};

}  // namespace dezaz::match
