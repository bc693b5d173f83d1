/*
 * Builds the views of a layer's seats and keeps them in a map by player and exact type.
 * CreatePlayerInfoViewParent has to come first for a player, since it enters the seat in the map
 * and makes the parent under which CreateObject puts the other views. Each new view is made from a
 * template, turned to the seat's side and sorted among its siblings by name. Lookups return null
 * for an unknown player or view.
 */
#include "match/board/seats/SeatViewFactory.h"

#include <algorithm>

#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/tween/Tweens.h"
#include "match/bootstrap/GameStateAttributes.h"
#include "match/link/contract/Response.h"

namespace dezaz::match {
namespace {

// From the back to the front; all other views lie above these.
constexpr std::string_view seatDrawingOrder[] = {
    "DecorativeChairView",
    "PlayerHighlightView",
    "TableItemView",
    "AvatarIconView",
    "PlayerGhostView",
    "PlayerWingView",
    "PlayerEliminatedView",
    "PlayerConnectionView",
    "PlayerChallengeView",
    "PlayerTimerView",
    "PlayerSpeakView",
    "PlayerSelectionView",
    "PlayerTagView",
    "PlayerNameView",
    "NextPlayerView",
    "PlayerSilenceView",
    "PlayerRoleCosmeticView",
    "RevealedRoleView",
    "PlayerNumberView",
    "PlayerEmoteButtonView",
    "PlayerLastMoveCardIconView",
    "PlayerStickerReactionView",
    "PlayerCrowView",
};

// Returns an iterator into the list, so an earlier entry compares as smaller. A name that is not
// listed gives the end, which is greater than all entries and puts the view in front.
auto DrawingPriority(const SceneObject* view) {
    return std::ranges::find(seatDrawingOrder, view->Name());
}

}  // namespace

REFLECT(PlayerInfoParentView)
REFLECT(PlayerInfoViewFactory, seatRemovalOrder)
REFLECT(PlayerChairViewFactory)
REFLECT(PlayerTableItemViewFactory)

void SortIntoDrawingOrder(SceneObject& view) {
    // The index is the number of siblings that belong behind the view, those of equal rank
    // included. A new PlayerNameView beside an AvatarIconView and a PlayerNumberView counts only
    // the avatar and lands at index 1, between them.
    view.SetSiblingIndex(std::ranges::count_if(view.Parent()->Children(), [&](const SceneObject* sibling) {
        return sibling != &view && DrawingPriority(sibling) <= DrawingPriority(&view);
    }));
}

Task<> PlayerInfoParentView::PlayScaleUpAnimation() {
    return Scale(0, 1, 0.3f);
}

Task<> PlayerInfoParentView::PlayScaleDownAnimation() {
    return Scale(1, 0, 1);
}

// Otherwise a seat that is called back while it shrinks would stay away.
Task<> PlayerInfoParentView::Scale(float from, float to, float seconds) {
    Tweens::KillAll(&GetObject());
    // Sets the start outright, since the tween stopped above may have left the scale anywhere.
    GetTransform().SetScale(from);
    co_await Tweens::Scale(GetObject(), to, seconds).SetEase(Ease::OutBack);
}

PlayerInfoParentView& SeatViewFactory::CreatePlayerInfoViewParent(int playerLogicalId, int playerSeatIndex) {
    // An index beyond the layer's seats throws here, before anything has been created.
    PlayerPositionConfig* place = GetPlayerPositionConfigs().at(playerSeatIndex);
    auto& parent =
        SceneObject::Create(Format("Seat{}", playerLogicalId), &GetObject()).AddComponent<PlayerInfoParentView>();
    const Vec2 position = place->GetTransform().AnchoredPosition();
    parent.GetTransform().SetAnchoredPosition(position);
    // What hangs below a seat lies over the hat of the seat beneath it.
    parent.GetObject().SetSiblingIndex(std::ranges::count_if(GetObject().Children(), [&](const SceneObject* other) {
        // Counts the children that lie lower, so higher seats are drawn later. With others at
        // heights -200 and 0, a seat at 100 gets index 2. The new seat does not count itself, as
        // its own height is not less than itself.
        return other->GetTransform().AnchoredPosition().y < position.y;
    }));
    // From here on HasSeat is true for the player, and CreateObject can find his parent view.
    Seat& seat = seats_[playerLogicalId];
    seat.place = place;
    seat.views[typeid(PlayerInfoParentView)] = &parent;
    return parent;
}

SceneObject& SeatViewFactory::CreateObject(std::string_view viewName, int playerLogicalId) {
    auto& parent = GetView<PlayerInfoParentView>(playerLogicalId);
    Template stored;
    if (playerLogicalId == gameMasterId) stored = Template::Find(Format("GameMaster{}", viewName));
    if (!stored) stored = Template::Find(viewName);
    Expect(stored, "There is no template {}", viewName);
    SceneObject& view = *Instantiate(stored, parent);
    // The name has to be set before sorting, which ranks views by it. It also gives a game
    // master's special template the same rank as the ordinary one.
    view.SetName(std::string(viewName));
    for (auto* part : view.GetComponentsInChildren<SeatSide>(Inactive::Include))
        part->Face(GetSeat(playerLogicalId)->side);
    SortIntoDrawingOrder(view);
    return view;
}

// Matches the exact type under which the view was stored, which is what makes the static_cast in
// TryGetView valid. Asking for a base class finds nothing.
Component* SeatViewFactory::FindView(std::type_index type, int playerLogicalId) const {
    const auto seat = seats_.find(playerLogicalId);
    if (seat == seats_.end()) return nullptr;
    const auto view = seat->second.views.find(type);
    return view == seat->second.views.end() ? nullptr : view->second.Get();
}

const PlayerPositionConfig* SeatViewFactory::GetSeat(int playerLogicalId) const {
    return HasSeat(playerLogicalId) ? seats_.at(playerLogicalId).place.Get() : nullptr;
}

Direction SeatViewFactory::GetPlayerDirection(int playerLogicalId) const {
    using Side = PlayerRelativePositionToBoard;
    const PlayerPositionConfig* seat = GetSeat(playerLogicalId);
    if (!seat) return Direction::None;
    if (seat->side == Side::North) return Direction::North;
    if (seat->side == Side::South) return Direction::South;
    // Relies on the enum running clockwise from North: NorthEast to SouthEast come before South
    // and give East, SouthWest to NorthWest give West.
    return seat->side < Side::South ? Direction::East : Direction::West;
}

std::vector<PlayerPositionConfig*> SeatViewFactory::GetPlayerPositionConfigs() const {
    // Inactive places are included, so hiding one does not shift the indices of those after it.
    return GetObject().GetComponentsInChildren<PlayerPositionConfig>(Inactive::Include);
}

PlayerSeatAssignment PlayerInfoViewFactory::BuildSeatAssignment(const std::vector<int>& orderedLogicalIds,
                                                                TableKind kind) const {
    return PlayerSeatAssignment::Build(GetPlayerPositionConfigs().size(), seatRemovalOrder, orderedLogicalIds, kind);
}

}  // namespace dezaz::match
