#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/tween/Tween.h"
#include "rooms/viewmodels/lobby/PlayerMap.h"
#include "rooms/views/View.h"

namespace dezaz {
class Badge;
class Button;
class Image;
class Label;
class RecyclingListView;
}  // namespace dezaz

namespace dezaz::rooms {

class RoomLobbyViewModel;

enum class RoomInspectorRowType { Spectator, TablePlayerRequest, TablePlayer };

// One section of the inspector: a header, and a list that folds away below it.
class RoomInspectorCollapseView final : public Component {
public:
    void ShowMembers(PlayerMap members, std::shared_ptr<RoomLobbyViewModel> lobby);
    void SetOpen(bool isOpen, float seconds);

    Ref<Button> toggleHeader;
    Ref<Label> labelText;
    Ref<Badge> indicator;

private:
    REFLECTED(RoomInspectorCollapseView)
    Ref<SceneObject> body;
    Ref<RecyclingListView> list;
    Ref<SceneObject> notFoundAnyDataObject;
    Ref<Image> arrowObject;
    Color unfoldColor;
    PlayerMap members_;
    Sequence folding_;
    bool isBound_ = false;
};

// Everybody in the room; for the owner also the requests for a seat and the table. One section is open at a time.
class RoomInspectorPanelView final : public View {
public:
    static constexpr auto category = ViewCategory::RoomLobby;

    void Initialize(std::shared_ptr<RoomLobbyViewModel> lobby);
    void OpenSection(RoomInspectorRowType section) { OpenSection(section, 0.3f); }

private:
    REFLECTED(RoomInspectorPanelView)
    void LateUpdate() override;
    void OpenSection(RoomInspectorRowType section, float seconds);
    void RefreshFromRoomLobbyState();
    RoomInspectorCollapseView& GetRow(RoomInspectorRowType section) const;

    Ref<Label> titleText;
    Ref<RoomInspectorCollapseView> spectators;
    Ref<RoomInspectorCollapseView> requests;
    Ref<RoomInspectorCollapseView> tablePlayers;
    std::shared_ptr<RoomLobbyViewModel> lobby_;
    bool isStale_ = false;
};

}  // namespace dezaz::rooms
