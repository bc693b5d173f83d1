#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {
class Image;
class Label;
}  // namespace dezaz

namespace dezaz::meta {

// A tab of the leaderboard page.
class BoardTab : public Component {
public:
    // Replaces the action before it.
    void SetOnTabAction(Action onClick) { onClick_ = std::move(onClick); }
    void SetCaption(std::string text);
    virtual void EnableTab() { SetSelected(true); }
    void DisableTab() { SetSelected(false); }
    void OnTabClick() { Call(Action(onClick_)); }

private:
    REFLECTED(BoardTab)

    void SetSelected(bool isSelected);

    Ref<Label> caption;
    Ref<Image> background;
    Action onClick_;
};

// The supporters' tab. It has a parent of its own, where its order says only what is drawn on top.
class SupporterTabUnityView final : public BoardTab {
public:
    void EnableTab() override;
    void SetAsLastSibling();
    void SetAsFirstSibling();
};

}  // namespace dezaz::meta
