/*
 * Records the player's role and side in the model, then shows them. Live messages deal cards that
 * fly to the seats, and the player's own card is then revealed and shrinks into the role button;
 * catch-up messages skip to the finished button. An override also replaces the old role's seat
 * marks and deals one card. The role is recorded before any animation, and newestRole_ keeps a
 * late card from naming an outdated role.
 */
#include "match/roles/cards/RoleDistributionPresenter.h"

#include "engine/async/Waits.h"
#include "engine/base/Log.h"
#include "engine/templates/Instantiate.h"
#include "match/board/seats/PoppingMarks.h"
#include "match/board/seats/SeatLabels.h"
#include "match/board/seats/Seats.h"
#include "match/bootstrap/GameStateAttributes.h"
#include "match/panels/MatchPanels.h"
#include "match/phases/PhaseAnnouncerViewManager.h"
#include "match/phases/RoleMappings.h"
#include "match/phases/day/RotationalCosmeticItemsPresenter.h"
#include "match/roles/RoleMarks.h"
#include "match/roles/cards/DescriptionButtonView.h"
#include "match/roles/cards/RevealedRoleCardView.h"
#include "match/roles/cards/RoleDescriptionPresenter.h"
#include "match/roles/cards/TableDistributionRoleCardView.h"
#include "match/scene/LoadingOverlayViewManager.h"

namespace dezaz::match {
namespace {

constexpr float secondsBetweenCards = 0.2f;
// Counted from the end of Deal, when the last card has about 0.4 seconds left to fly. The reveal
// then takes 0.7 + 1.2 + 2 + 0.5 = 4.4 seconds by default, so the items come after it.
constexpr float secondsBeforeTableItems = 8;

}  // namespace

void RoleDistributionPresenter::Listen(Handlers& handlers) {
    handlers.Live<RoleDistributionResponse>(&RoleDistributionPresenter::Distribute)
        .CatchUp<RoleDistributionResponse>(&RoleDistributionPresenter::CatchUpWithDistribution)
        .Live<NewRoleOverrideResponse>([this](const NewRoleOverrideResponse& message) {
            OverrideRole(message.NewRoleType);
            // A single card for the player; the other seats get none.
            Deal({Me()}, message.NewRoleType);
        })
        .CatchUp<NewRoleOverrideResponse>([this](const NewRoleOverrideResponse& message) {
            OverrideRole(message.NewRoleType);
            scene.Get<RoleDescriptionPresenter>().SetDescriptionButton(message.NewRoleType);
        });
}

// Takes the message by value, because the coroutine still needs the role after its first wait.
Task<> RoleDistributionPresenter::Distribute(RoleDistributionResponse message) {
    RecordRole(message.Role);
    Play(Sound::DistributingCards1SoundAsset);
    co_await Announcer().PresentPhaseAnnouncerAsyncWithAnimationContent(Banner::RoleDistribution);
    co_await Deal(PlayersAtTheTable(), message.Role);
    Play(Sound::StartBlindDaySoundAsset);
    co_await Seconds(secondsBeforeTableItems);
    scene.Get<RotationalCosmeticItemsPresenter>().ShowFirstItems(Pace::Live);
}

void RoleDistributionPresenter::CatchUpWithDistribution(const RoleDistributionResponse& message) {
    RecordRole(message.Role);
    scene.Get<RoleDescriptionPresenter>().SetDescriptionButton(message.Role);
    scene.Get<RotationalCosmeticItemsPresenter>().ShowFirstItems(Pace::FastForward);
}

void RoleDistributionPresenter::RecordRole(RoleType role) {
    Model().AddGameStateAttribute(MyCurrentRoleAttribute{role});
    Model().AddGameStateAttribute(MySideAttribute{RoleMappings::GetSide(role)});
    Describe(role);
}

void RoleDistributionPresenter::OverrideRole(RoleType role) {
    std::optional<WinnerSide> previousSide;
    // Must be read before the new side is set below, or the old teammates could not be recognised.
    if (const auto* side = Model().GetGameStateAttribute<MySideAttribute>()) previousSide = side->Side;
    if (auto* current = Model().GetGameStateAttribute<MyCurrentRoleAttribute>()) current->Role = role;
    Model().Set(MySideAttribute{RoleMappings::GetSide(role)});
    Describe(role);
    RefreshSeatMarkers(role, previousSide);
}

// Clears the old marks before adding the new ones. Teammates are unmarked only when the player
// leaves or renews the Dezaz side, and their list is then dropped from the model. Otherwise only
// the player's own seat changes.
void RoleDistributionPresenter::RefreshSeatMarkers(RoleType role, std::optional<WinnerSide> previousSide) {
    const auto unmark = [this](int id) {
        if (auto* number = Table().Find<PlayerNumberView>(id)) number->SetPlayerNumberIconCitizen();
        TakeOffRoleCosmetic(scene, id);
    };
    unmark(Me());
    if (previousSide == WinnerSide::Dezaz) {
        for (const PlayerRoleDto& teammate : Model().Read<MyTeammatesAttribute>().GetTeammates())
            unmark(teammate.PlayerId);
        Model().RemoveGameStateAttribute<MyTeammatesAttribute>();
    }
    ColourSeatByRole(scene, {Me(), role});
    PutOnRoleCosmetic(scene, {Me(), role});
}

// Runs for the first role and for each override, so newestRole_ is current before any card is
// revealed.
void RoleDistributionPresenter::Describe(RoleType role) {
    newestRole_ = role;
    scene.Get<LoadingOverlayViewManager>().HideLoading();
    scene.Get<RoleDescriptionPresenter>().Present(role);
}

// The game master holds a seat but is dealt no card.
std::vector<int> RoleDistributionPresenter::PlayersAtTheTable() const {
    std::vector<int> players = Table().All();
    std::erase(players, Table().GameMaster());
    return players;
}

// Ends when the last card is on its way. The reveal follows when that has landed, and also when no card could fly.
Task<> RoleDistributionPresenter::Deal(std::vector<int> players, RoleType role) {
    DealtCards cards;
    Tween lastFlight;
    for (int id : players) {
        // Each card is guarded on its own, so a failure at one seat does not stop the deal to the
        // rest. A seat without a place is skipped by the return, which leaves only this lambda.
        RunLoggingFailure([&] {
            auto* place = Table().GetOrCreate<LastMoveCardFrontPlacementView>(id);
            if (!place) return;
            cards[id] = Instantiate<TableDistributionRoleCardView>(scene.Get<MatchPanels>().cards);
            lastFlight = cards[id]->Setup(place->GetCardsViewPlacement().GetTransform().WorldPosition());
        });
        co_await Seconds(secondsBetweenCards);
    }
    // Not active means that no card flew, or that the last one landed during the waits for seats
    // that failed after it. OnComplete would come too late then.
    if (!lastFlight.IsActive()) co_return Reveal(cards, role);
    lastFlight.OnComplete(Bind(this, [this, cards, role] { Reveal(cards, role); }));
}

void RoleDistributionPresenter::Reveal(const DealtCards& cards, RoleType role) {
    auto& description = scene.Get<RoleDescriptionPresenter>();
    const auto showButton = Bind(this, [this, role, &description] {
        // An override may arrive while an earlier card is still in the air. That card finishes its
        // show but leaves the button alone.
        if (role == newestRole_) description.SetDescriptionButton(role);
    });
    // The card grows from the middle if the player's own seat got no card. ButtonView creates the
    // button if needed, so there is a position to fly to.
    const bool isShown = RunLoggingFailure([&] {
        Instantiate<RevealedRoleCardView>(scene.Get<MatchPanels>().cards)
            ->Setup({.InitialTransform = cards.contains(Me()) ? &cards.at(Me())->GetTransform() : nullptr,
                     .face = CardFaceOf(scene, role),
                     .closePosition = description.ButtonView().GetTransform().WorldPosition(),
                     .OnCloseAction = showButton});
    });
    // Without the card nothing would call OnCloseAction, and the button would never get its role.
    if (!isShown) Call(Action(showButton));
    // Only after Setup has copied the transform of the player's dealt card.
    for (const auto& [id, card] : cards) {
        if (card) card->DestroyRoleCard();
    }
}

}  // namespace dezaz::match
