/*
 * Switches a leaderboard tab between its selected and idle look: EnableTab and DisableTab both end
 * in SetSelected, and the supporters' tab also moves to the end of its siblings when enabled.
 */
#include "meta/leaderboards/BoardTab.h"

#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::meta {

REFLECT(BoardTab, caption, background, Operation(OnTabClick))
REFLECT(SupporterTabUnityView, Base(BoardTab))

void BoardTab::SetCaption(std::string text) {
    caption->SetText(std::move(text));
}

void BoardTab::SetSelected(bool isSelected) {
    constexpr Color gold{0.957f, 0.722f, 0.098f, 1}, beige{0.733f, 0.655f, 0.443f, 1};
    // Without a background the caption keeps its colour too, as the return comes before both
    // changes.
    if (!background) return;
    background->SetActive(isSelected);
    caption->SetColor(isSelected ? gold : beige);
}

void SupporterTabUnityView::EnableTab() {
    BoardTab::EnableTab();
    SetAsLastSibling();
}

void SupporterTabUnityView::SetAsLastSibling() {
    GetObject().SetAsLastSibling();
}

void SupporterTabUnityView::SetAsFirstSibling() {
    GetObject().SetAsFirstSibling();
}

}  // namespace dezaz::meta
