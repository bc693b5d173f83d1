/*
 * Answers questions about the players at the table from the match model, and changes their seats.
 * Views come from the seat factory, which gives null for a player without a seat, so the methods
 * here check before they use one. ShowAsDead and ShowTableItem also bring in cosmetics that have
 * to be loaded, and show the view without waiting for them.
 */
#include "match/board/seats/Seats.h"

#include "match/board/seats/AvatarIconView.h"
#include "match/board/seats/Cosmetics.h"
#include "match/board/seats/PlayerEliminatedView.h"
#include "match/board/seats/SeatFigures.h"
#include "match/board/seats/SeatFurniture.h"
#include "match/board/seats/SeatLabels.h"
#include "match/board/seats/SeatMarks.h"
#include "match/bootstrap/MatchScene.h"

namespace dezaz::match {

Seats::Seats(MatchScene& scene) : scene_(scene), factory_(&scene.Get<PlayerInfoViewFactory>()) {}

int Seats::Me() const {
    return scene_.Me();
}

int Seats::GameMaster() const {
    return scene_.Model().Read<GameMasterIdAttribute>().LogicalId;
}

bool Seats::IsEliminated(int id) const {
    return scene_.Model().Read<EliminatedPlayersAttribute>().eliminatedPlayerLogicalIds.contains(id);
}

bool Seats::IsOut(int id) const {
    return IsEliminated(id) || scene_.Model().Read<GhostPlayersAttribute>().ghostPlayerLogicalIds.contains(id);
}

const PlayerVisualAttributes& Seats::AttributesOf(int id) const {
    // Static, because a reference is returned: it must outlive the call for players without
    // attributes.
    static const PlayerVisualAttributes nobody;
    const PlayerVisualAttributes* found = scene_.Model().Read<PlayerVisualAttributesContainer>().Find(id);
    return found ? *found : nobody;
}

AvatarIconAsset Seats::AvatarOf(int id) const {
    return scene_.Assets<AvatarIconAssetContainer>().GetAsset(AttributesOf(id).AvatarId);
}

void Seats::Grey(int id, Pace pace) {
    // Find does not create anything, so parts that the seat lacks are null and are skipped.
    for (GreyableView* view : std::initializer_list<GreyableView*>{Find<AvatarIconView>(id), Find<PlayerNameView>(id),
                                                                   Find<PlayerNumberView>(id)}) {
        if (view) pace == Pace::Live ? view->SetGrayScale() : view->SetGrayScaleWithFastForward();
    }
}

Task<> Seats::ShowAsDead(int id, Pace pace) {
    const Ref<PlayerEliminatedView> grave = GetOrCreate<PlayerEliminatedView>(id);
    // Null means that he has no seat, and nothing else is touched.
    if (!grave) co_return;
    if (auto* ghost = Find<PlayerGhostView>(id)) ghost->ResetView();
    // He may have been revived before.
    if (auto* wing = Find<PlayerWingView>(id)) wing->ResetView();
    // Hides the disconnected mark; the connection itself is not affected.
    if (auto* connection = Find<PlayerConnectionView>(id)) connection->SetConnected();
    Grey(id, pace);
    // The mark does not wait for a slow download.
    grave->SetEliminated({}, AvatarOf(id));
    pace == Pace::Live ? grave->ShowView() : grave->ShowViewWithFastForward();
    const EliminatedItemAsset item = co_await GraveOf(scene_, id);
    // Replaces the empty item set before the wait. The grave is already showing by then, so only
    // its content changes.
    grave->SetEliminated(item, AvatarOf(id));
}

Task<> Seats::ShowTableItem(int id) {
    // The game master gets no table item, and no view is created for him.
    auto* item =
        id == GameMaster() ? nullptr : scene_.Get<PlayerTableItemViewFactory>().GetOrCreateView<TableItemView>(id);
    const std::string url = CosmeticUrl(scene_.Model(), id, CosmeticItemsType::TableItem);
    if (!item || url.empty()) return {};
    // Loading is only started here; the slide begins at once, and the returned task follows the
    // slide, not the download.
    LoadCosmetic(scene_.Assets<TableItemAssetContainer>(), url, Ref(item), &TableItemView::SetItem);
    return item->ShowWithAnimationForFirstTime();
}

}  // namespace dezaz::match
