#pragma once

#include <string>

#include "engine/base/DateTime.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "engine/tween/Tween.h"

namespace dezaz {
class Button;
class Image;
class Label;
}  // namespace dezaz

namespace dezaz::rooms {

struct RoomSummary;

// One room of the list. It is used again for others, so Initialize sets all that can differ.
class RoomRowView final : public Component {
public:
    void Initialize(const RoomSummary& room);
    const std::string& RoomId() const { return roomId_; }
    void RefreshTimer(DateTime now);
    void SetJoinSelectable(bool isSelectable);
    void PlayPopInAnimation();
    // The tour points at the first row only.
    void SetTutorialTarget(bool isTarget);

    Ref<Button> joinButton;
    Ref<Button> reportButton;

private:
    REFLECTED(RoomRowView)
    void OnDisabled() override;
    void SetPulsing(bool isPulsing);

    Ref<Image> body_;
    Ref<Image> roomImage_;
    Ref<SceneObject> imageHolder_;
    Ref<Label> roomNameLabel_;
    Ref<Label> hostNameLabel_;
    Ref<Label> timerLabel_;
    Ref<Label> playerCountLabel_;
    Ref<Label> spectatorCountText_;
    Ref<Image> statusRibbon_;
    Ref<Label> statusLabel_;
    Ref<SceneObject> privateIcon_;
    Ref<SceneObject> vipBadge_;
    Ref<SceneObject> observerBadge_;

    std::string roomId_;
    DateTime endTime_;
    Tween pulse_;
    Tween popIn_;
};

}  // namespace dezaz::rooms
