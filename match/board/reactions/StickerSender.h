#pragma once

#include <string>

#include "match/scene/MatchViews.h"

namespace dezaz::match {

class MatchScene;
class StickerPanelView;

// The footer's sticker button and the panel behind it, with the stickers that the player owned when the match began.
class StickerSender final : public Object, public View {
public:
    explicit StickerSender(MatchScene& scene);

    void SetButtonVisible(bool isVisible);
    void ResetView() override;

private:
    void AddOwnedStickers();
    void OnSendSticker(const std::string& stickerId);

    MatchScene& scene_;
    Ref<StickerPanelView> panel_;
};

}  // namespace dezaz::match
