/*
 * Shows a room's members in folding sections and keeps them in step with the lobby view model.
 * Lobby events just mark the panel stale; LateUpdate then calls RefreshFromRoomLobbyState, which
 * hands the sections their members through ShowMembers. Header taps go to OpenSection, which calls
 * SetOpen on all three sections. Initialize stores the lobby that a refresh reads, so it has to
 * come first.
 */
#include "rooms/views/panels/RoomInspectorPanelView.h"

#include "engine/base/Strings.h"
#include "engine/graphics/GraphicsCodecs.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/widgets/Badge.h"
#include "engine/ui/widgets/Button.h"
#include "engine/ui/widgets/RecyclingListView.h"
#include "rooms/tutorial/RoomTutorialInputGate.h"
#include "rooms/tutorial/RoomTutorialTargetBinder.h"
#include "rooms/tutorial/RoomTutorialTargetKeys.h"
#include "rooms/viewmodels/lobby/RoomLobbyViewModel.h"
#include "rooms/views/panels/RoomInspectorRows.h"

namespace dezaz::rooms {
namespace {

// Initialize wires the headers and OpenSection folds the sections by walking this list, so a
// section left out would neither react to taps nor close.
constexpr RoomInspectorRowType inspectorSections[] = {
    RoomInspectorRowType::Spectator, RoomInspectorRowType::TablePlayerRequest, RoomInspectorRowType::TablePlayer};
constexpr float foldedHeight = 104;
constexpr float unfoldedHeight = 867;

}  // namespace

REFLECT(RoomInspectorCollapseView, toggleHeader, labelText, indicator, body, list, notFoundAnyDataObject, arrowObject,
        unfoldColor)
REFLECT(RoomInspectorPanelView, Base(View), titleText, spectators, requests, tablePlayers)

void RoomInspectorCollapseView::ShowMembers(PlayerMap members, std::shared_ptr<RoomLobbyViewModel> lobby) {
    members_ = std::move(members);
    notFoundAnyDataObject->SetActive(members_.Count() == 0);
    // The row callback reads members_ through this, so members_ is replaced before the count
    // changes. From the second call on only the count is passed, and the lobby captured by the
    // first call stays in use.
    if (std::exchange(isBound_, true)) return list->SetCount(members_.Count());
    list->Show<RoomInspectorRowView>(members_.Count(), [this, lobby](RoomInspectorRowView& row, int index) {
        const auto& [key, player] = members_.begin()[index];
        row.Setup(key, player, *lobby);
    });
}

void RoomInspectorCollapseView::SetOpen(bool isOpen, float seconds) {
    const Color color = isOpen ? unfoldColor : Color{1, 1, 1, 1};
    labelText->SetColor(color);
    arrowObject->SetColor(color);
    // The body must be active before it grows; when closing, it stays active until the sequence
    // has ended.
    if (isOpen) body->SetActive(true);
    const auto setHeight = [this](float height) { GetTransform().SetOwnLength(1, height); };
    // Stops a fold still under way, so its final callback cannot hide a body that was just
    // reopened. The new tween starts from the present height: a section reopened at 400 goes from
    // 400 to 867.
    folding_.Kill();
    folding_ = Sequence(this)
                   .Join(Tweens::FromTo(this, GetTransform().Size().y, isOpen ? unfoldedHeight : foldedHeight, seconds,
                                        setHeight))
                   .Join(Tweens::Rotate(arrowObject->GetObject(), isOpen ? 0 : 180, seconds))
                   .AppendCallback([this, isOpen] { body->SetActive(isOpen); });
}

void RoomInspectorPanelView::Initialize(std::shared_ptr<RoomLobbyViewModel> lobby) {
    lobby_ = std::move(lobby);
    lobby_->RoomStateChanged.Connect(this, [this] { isStale_ = true; });
    lobby_->RequestSendingChanged.Connect(this, [this](bool) { isStale_ = true; });
    for (const RoomInspectorRowType section : inspectorSections) {
        GetRow(section).toggleHeader->SetListener(this, [this, section] { OpenSection(section); });
    }
    OpenSection(RoomInspectorRowType::Spectator, 0);
    RefreshFromRoomLobbyState();
    RoomTutorialTargetBinder::Attach(spectators->GetObject(), RoomTutorialTargetKeys::SpectatorsRow,
                                     {.registerInactiveTarget = true});
    RoomTutorialTargetBinder::Attach(requests->GetObject(), RoomTutorialTargetKeys::RequestsRow,
                                     {.actionStep = RoomTutorialStepId::Requests, .registerInactiveTarget = true});
}

// However many events a frame brings, the rows are filled once.
void RoomInspectorPanelView::LateUpdate() {
    if (std::exchange(isStale_, false)) RefreshFromRoomLobbyState();
}

void RoomInspectorPanelView::OpenSection(RoomInspectorRowType section, float seconds) {
    // A tap on the header of the open section leaves it open, because this compares with the
    // wanted section and does not toggle.
    for (const RoomInspectorRowType each : inspectorSections) GetRow(each).SetOpen(each == section, seconds);
}

void RoomInspectorPanelView::RefreshFromRoomLobbyState() {
    titleText->SetText(Format("حاضرین {} نفر", PersianNumber(lobby_->RoomMemberCount())));
    spectators->ShowMembers(lobby_->RoomPlayers(), lobby_);

    const bool isOwner = lobby_->IsLocalOwner();
    // A guest is about to lose the other two sections, and if one of them were open, nothing
    // unfolded would remain. Once requests is inactive this test fails, so later refreshes leave
    // the guest's section as it is.
    if (!isOwner && requests->GetObject().IsActiveSelf()) OpenSection(RoomInspectorRowType::Spectator, 0);
    requests->SetActive(isOwner);
    tablePlayers->SetActive(isOwner);
    if (!isOwner) return;

    requests->indicator->SetCount(lobby_->TableJoinRequests().Count());
    requests->ShowMembers(lobby_->TableJoinRequests(), lobby_);
    PlayerMap seated = lobby_->TablePlayers();
    // The god player is listed together with the seated ones; a null pointer means there is none
    // to add.
    if (const PlayerDto* god = lobby_->Members().GodPlayer()) seated.Put(*god);
    tablePlayers->ShowMembers(std::move(seated), lobby_);
}

RoomInspectorCollapseView& RoomInspectorPanelView::GetRow(RoomInspectorRowType section) const {
    if (section == RoomInspectorRowType::Spectator) return *spectators;
    return section == RoomInspectorRowType::TablePlayer ? *tablePlayers : *requests;
}

}  // namespace dezaz::rooms
