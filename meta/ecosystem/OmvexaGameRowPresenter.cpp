/*
 * Runs one game's row by turning taps into view states, store visits and link requests. Initialize
 * comes first, since it stores the game and session that later steps use. OnConfirm asks the
 * repository to link; a failure ends as an error in the view, while success goes to OnLinked,
 * which updates the session's game, refreshes the row and sends an event.
 */
#include "meta/ecosystem/OmvexaGameRowPresenter.h"

#include <algorithm>

#include "engine/base/Strings.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/ScrollView.h"
#include "engine/ui/widgets/WidgetTweens.h"
#include "foundation/app/EventManager.h"
#include "foundation/app/MicroEvents.h"
#include "meta/ecosystem/OmvexaGameRowView.h"
#include "meta/ecosystem/OmvexaSession.h"
#include "meta/ecosystem/StoreLauncher.h"

namespace dezaz::meta::ecosystem {

REFLECT(OmvexaGameRowPresenter, view, Operation(OnLink), Operation(OnInstall), Operation(OnConfirm),
        Operation(OnCancel))

void OmvexaGameRowPresenter::Initialize(std::shared_ptr<OmvexaSession> session, Game& game) {
    session_ = std::move(session);
    // Points into the session's list of games, so that list must not grow or be reordered while
    // the row is in use.
    game_ = &game;
    GetObject().SetName(game.Prefix);
    view->Show(game, session_->config);
    ShowLinkState();
}

void OmvexaGameRowPresenter::OnLink() {
    view->SetEnteredId("");
    view->SetState(RowState::Confirming);
    // The last rows grow out of the list.
    if (auto* list = GetObject().GetComponentInParent<ScrollView>())
        Tweens::ScrollY(*list, list->PositionOf(GetObject()).y, 0.2f).InRealTime();
}

void OmvexaGameRowPresenter::OnInstall() {
    foundation::Events().Propagate(foundation::micro_events::OmvexInstallButtonEvent(game_->Prefix), this);
    OpenStorePage(game_->PackageName, game_->MarketType);
}

Task<> OmvexaGameRowPresenter::OnConfirm() {
    // Further taps are dropped while a request is unanswered. The flag is cleared before the
    // outcome is looked at, so a failed attempt can be repeated.
    if (isLinking_) co_return;
    const std::string id = view->GetEnteredId();
    if (IsBlank(id)) co_return ShowError(session_->config.emptyIdError);
    isLinking_ = true;
    const auto link = co_await session_->repository->LinkAccount(game_->Id, id);
    isLinking_ = false;
    if (!link) co_return ShowError(link.Message().empty() ? session_->config.serverError : link.Message());
    OnLinked(link->TargetAppId);
}

// Returns to what the game's record says, so giving up a change of link shows the old link again.
void OmvexaGameRowPresenter::OnCancel() {
    ShowLinkState();
}

void OmvexaGameRowPresenter::ShowLinkState() {
    view->SetLinkedId(game_->LinkedAppId);
    view->SetState(game_->IsLinked ? RowState::Linked : RowState::Unlinked);
}

void OmvexaGameRowPresenter::ShowError(const std::string& message) {
    view->SetErrorMessage(message);
    view->SetState(RowState::Error);
}

void OmvexaGameRowPresenter::OnLinked(const std::string& appId) {
    using namespace foundation::micro_events;
    // The game is marked before the linked ones are counted below, so the order includes it: with
    // two others linked it is 3. The old value tells a changed link from a first one.
    const bool wasLinked = std::exchange(game_->IsLinked, true);
    game_->LinkedAppId = appId;
    ShowLinkState();
    if (wasLinked) {
        foundation::Events().Propagate(OmvexChangeLinkEvent(game_->Prefix), this);
    } else {
        const auto order = static_cast<int>(std::ranges::count(session_->ecosystem.Games, true, &Game::IsLinked));
        foundation::Events().Propagate(OmvexAccountLinkingSuccessEvent(game_->Prefix, order), this);
    }
}

}  // namespace dezaz::meta::ecosystem
