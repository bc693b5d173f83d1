#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/async/Task.h"
#include "engine/base/Action.h"
#include "match/assets/PhaseAnnouncerAssetUniqueIdentifiers.h"

namespace dezaz::match {

class MatchScene;
class PhaseAnnouncerView;
class PlayerVisualContainerView;
enum class BannerKind;

// The banners that mark the moments of a match. A task ends when its banner has gone, and never fails: what is
// missing is logged and left out. Nothing is queued; a banner takes the place of an earlier one of its kind.
// Players are named by their logical ids, and one without a seat gets no card.
class PhaseAnnouncerViewManager final : public Object {
public:
    using Banner = PhaseAnnouncerAssetUniqueIdentifiers;

    explicit PhaseAnnouncerViewManager(MatchScene& scene) : scene_(scene) {}

    Task<> PresentPhaseAnnouncerAsyncWithAnimationContent(Banner assetId);
    Task<> PresentPhaseAnnouncerAsyncWithImageContent(Banner assetId);
    Task<> PresentPhaseAnnouncerAsyncWithCustomTitle(float duration, std::string title);

    // Also raises the graves on the seats of the dead.
    Task<> AnnounceEliminatedPlayers(std::vector<int> dead, std::vector<int> ghosts, Banner assetId);
    // With the role that RevealedRolesAttribute holds. These three show nothing for a player without a seat.
    Task<> AnnouncePlayersRoleReveal(int playerId, Banner assetId);
    Task<> AnnouncePlayersSideReveal(int playerId, Banner assetId);
    Task<> AnnouncePlayerRevived(int playerId);

private:
    using CardFiller = Callback<PlayerVisualContainerView&>;

    Task<> PresentAsset(BannerKind kind, Banner assetId, Callback<PhaseAnnouncerView&, float> fill = {});
    Task<> Present(BannerKind kind, std::string title, float secondsPerLetter, float seconds);
    Task<> RevealPlayer(int playerId, Banner assetId, CardFiller fill);
    void AddCard(int playerId, SceneObject& placement, const CardFiller& fill);
    Task<> RaiseGrave(int playerId, Ref<PlayerVisualContainerView> card, float cardDelay);
    PhaseAnnouncerView& ViewOf(BannerKind kind) const;

    MatchScene& scene_;
    std::map<BannerKind, int> showings_;
};

}  // namespace dezaz::match
