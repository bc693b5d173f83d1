/*
 * Turns each announcement into one timed banner. The public calls choose a kind and a content and
 * go through PresentAsset, or straight to Present for a custom title; Present types the title,
 * waits and hides the view. Calls about players also pass a fill that lays player cards on the
 * banner, and for the dead it starts RaiseGrave, which goes on alone and marks the seat too. The
 * showings counted per kind keep an overtaken banner from hiding its successor.
 */
#include "match/phases/PhaseAnnouncerViewManager.h"

#include "engine/async/Waits.h"
#include "engine/base/Log.h"
#include "engine/base/Utf8.h"
#include "match/assets/AuthoredAssets.h"
#include "match/assets/SharedAssets.h"
#include "match/board/header/PhaseAnnouncerView.h"
#include "match/board/seats/Cosmetics.h"
#include "match/board/seats/PlayerEliminatedView.h"
#include "match/board/seats/PlayerVisualViewFactory.h"
#include "match/board/seats/SeatFigures.h"
#include "match/board/seats/Seats.h"
#include "match/bootstrap/GameStateAttributes.h"
#include "match/bootstrap/MatchScene.h"
#include "match/panels/result/RevealedRoleView.h"
#include "match/roles/RoleMarks.h"

namespace dezaz::match {
namespace {

// How long a banner stays after its title has been typed.
constexpr float outroThresholdDuration = 1;
constexpr float customTitleSecondsPerLetter = 0.05f;
constexpr float graveOnSeatDelay = 1;

}  // namespace

Task<> PhaseAnnouncerViewManager::PresentPhaseAnnouncerAsyncWithAnimationContent(Banner assetId) {
    return PresentAsset(BannerKind::Animation, assetId);
}

Task<> PhaseAnnouncerViewManager::PresentPhaseAnnouncerAsyncWithImageContent(Banner assetId) {
    return PresentAsset(BannerKind::Image, assetId);
}

Task<> PhaseAnnouncerViewManager::PresentPhaseAnnouncerAsyncWithCustomTitle(float duration, std::string title) {
    // The duration covers the whole stay, typing included; no outro is added as in PresentAsset.
    return Present(BannerKind::CustomTitle, std::move(title), customTitleSecondsPerLetter, duration);
}

Task<> PhaseAnnouncerViewManager::AnnounceEliminatedPlayers(std::vector<int> dead, std::vector<int> ghosts,
                                                            Banner assetId) {
    return PresentAsset(BannerKind::EliminatedPlayers, assetId, [&](PhaseAnnouncerView& view, float seconds) {
        SceneObject& placement = view.GetContentViewPlacement();
        for (int id : dead) {
            // Half the banner's time, so the player is first seen as he was and then with his
            // grave.
            AddCard(id, placement, [&](PlayerVisualContainerView& card) { RaiseGrave(id, &card, seconds / 2); });
        }
        for (int id : ghosts) {
            AddCard(id, placement,
                    [&](auto& card) { card.template Add<PlayerGhostView>().SetGhostWithDelay(seconds / 2); });
        }
    });
}

Task<> PhaseAnnouncerViewManager::AnnouncePlayersRoleReveal(int playerId, Banner assetId) {
    return RevealPlayer(playerId, assetId, [&](PlayerVisualContainerView& card) {
        const auto& roles = scene_.Model().Read<RevealedRolesAttribute>().RevealedRoles;
        // A role that has not been recorded leaves the card without a plate; the banner still
        // shows.
        if (roles.contains(playerId)) ShowRolePlate(scene_, card.Add<RevealedRoleView>(), roles.at(playerId));
    });
}

Task<> PhaseAnnouncerViewManager::AnnouncePlayersSideReveal(int playerId, Banner assetId) {
    return RevealPlayer(playerId, assetId, {});
}

Task<> PhaseAnnouncerViewManager::AnnouncePlayerRevived(int playerId) {
    return RevealPlayer(playerId, Banner::PriestRevivedSomeoneAnnouncement,
                        [](PlayerVisualContainerView& card) { card.Add<PlayerWingView>().SetIdleWithDelay(0); });
}

Task<> PhaseAnnouncerViewManager::RevealPlayer(int playerId, Banner assetId, CardFiller fill) {
    // Asked before anything is presented. The same check in AddCard would come too late and leave
    // an empty banner up.
    if (!scene_.Get<Seats>().IsSeated(playerId)) return {};
    return PresentAsset(BannerKind::RevealedPlayers, assetId, [&](PhaseAnnouncerView& view, float) {
        AddCard(playerId, view.GetContentViewPlacement(), fill);
    });
}

// Fills the view before it returns, so `fill` may refer to its caller's variables.
Task<> PhaseAnnouncerViewManager::PresentAsset(BannerKind kind, Banner assetId,
                                               Callback<PhaseAnnouncerView&, float> fill) {
    const PhaseAnnouncerAsset* asset = scene_.Assets<PhaseAnnouncerAssetContainer>().FindAsset(assetId);
    if (!asset) {
        Log::Error("[PhaseAnnouncer] There is no banner {}", assetId);
        return {};
    }
    // At least 1, so that an empty title does not lead to a division by zero.
    const auto letters = static_cast<float>(std::max<size_t>(1, Utf16Length(asset->phaseAnnouncementText)));
    // With a fixed typing duration the asset's time is shared out: 2 seconds over 10 letters gives
    // 0.2 each and a stay of 3 seconds with the outro. Otherwise it is the time per letter: 0.1
    // for 10 letters gives 1 second of typing and a stay of 2.
    const float secondsPerLetter = asset->GetPhaseAnnouncerDuration() / (asset->fixTypingDuration ? letters : 1);
    const float seconds = secondsPerLetter * letters + outroThresholdDuration;
    // A banner with a fill gets its cards instead of the asset's own content.
    if (!fill) ViewOf(kind).SetContent(*asset);
    Task<> shown = Present(kind, asset->phaseAnnouncementText, secondsPerLetter, seconds);
    Call(fill, ViewOf(kind), seconds);
    return shown;
}

Task<> PhaseAnnouncerViewManager::Present(BannerKind kind, std::string title, float secondsPerLetter, float seconds) {
    // Taken before the wait and compared after it. If a second banner of the kind comes while the
    // first is up, the count goes from 1 to 2, and the first ends without hiding the view that now
    // belongs to the second.
    const int showing = ++showings_[kind];
    // The pace comes before the text whose typing it governs.
    ViewOf(kind).SetTitleTextTypingDuration(secondsPerLetter);
    ViewOf(kind).SetTitleText(std::move(title));
    ViewOf(kind).ShowPhaseAnnouncerView();
    co_await Seconds(seconds);
    if (showing == showings_[kind]) co_await ViewOf(kind).HidePhaseAnnouncerView();
}

void PhaseAnnouncerViewManager::AddCard(int playerId, SceneObject& placement, const CardFiller& fill) {
    if (!scene_.Get<Seats>().IsSeated(playerId))
        return Log::Warning("[PhaseAnnouncer] Player {} has no seat", playerId);
    // A card that fails is logged, and the players after it still get theirs.
    RunLoggingFailure([&] { Call(fill, scene_.Get<PlayerVisualViewFactory>().CreatePlayerCard(playerId, placement)); });
}

Task<> PhaseAnnouncerViewManager::RaiseGrave(int playerId, Ref<PlayerVisualContainerView> card, float cardDelay) {
    const EliminatedItemAsset grave = co_await GraveOf(scene_, playerId);
    const AvatarIconAsset avatar = scene_.Get<Seats>().AvatarOf(playerId);
    // The card may have gone with its banner while the grave was loading; the seat gets its grave
    // all the same.
    if (card) {
        auto& onCard = card->Add<PlayerEliminatedView>();
        onCard.SetEliminated(grave, avatar);
        onCard.SetEliminatedWithDelay(cardDelay);
    }
    // Counted from the moment the grave is loaded, not from the banner's end.
    co_await Seconds(graveOnSeatDelay);
    if (auto* onSeat = scene_.Get<Seats>().GetOrCreate<PlayerEliminatedView>(playerId)) {
        onSeat->SetEliminated(grave, avatar);
        onSeat->ShowView();
    }
}

PhaseAnnouncerView& PhaseAnnouncerViewManager::ViewOf(BannerKind kind) const {
    return scene_.Get<PhaseAnnouncerViewFactory>().GetOrCreate(kind);
}

}  // namespace dezaz::match
