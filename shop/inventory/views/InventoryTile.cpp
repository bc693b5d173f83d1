/*
 * Fills a tile with an inventory item and changes how it looks as it is selected, dimmed or
 * dragged over. Render comes first, since it notes whether the item is lent and SetSelected needs
 * that to decide on the countdown. SetSelected and SetHighlight share the light frame, so the
 * later call wins.
 */
#include "shop/inventory/views/InventoryTile.h"

#include "data/services/widgets/CountdownLabel.h"
#include "engine/base/Strings.h"
#include "engine/graphics/CanvasGroup.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/widgets/Button.h"

namespace dezaz::shop {

// A tile may lack the optional buttons, but SetSelected needs actionButton.
REFLECT(InventoryTile, Optional(button), Optional(actionButton), visual, content, countdown, lightFrame, glowFrame,
        timeLeft, quantityLabel, caption)
REFLECT(InventoryTileRow, card)

void InventoryTile::Render(const InventoryEntry& item, ItemVisualView::Motion motion, Action onRunOut) {
    const std::optional<DateTime> end = EndOfLoan(item.expiry);
    visual->Show(item.kind, item.slug, motion);
    quantityLabel->SetText(item.kind == InventoryKind::Coupon ? Isolate("X" + PersianNumber(item.quantity)) : "");
    isLent_ = end.has_value();
    countdown->SetActive(isLent_);
    // Without Stop, a tile used again would go on counting for its former item.
    end ? timeLeft->CountTo(*end, std::move(onRunOut)) : timeLeft->Stop();
}

void InventoryTile::SetCaption(std::string text) {
    caption->SetText(std::move(text));
}

void InventoryTile::SetSelected(bool isSelected) {
    SetHighlight(isSelected ? Highlight::Near : Highlight::Off);
    actionButton->SetActive(isSelected);
    // The countdown gives way to the use button and returns only for a lent item.
    countdown->SetActive(isLent_ && !isSelected);
}

void InventoryTile::SetDimmed(bool isDimmed) {
    content->SetAlpha(isDimmed ? 0.5f : 1);
}

void InventoryTile::SetHighlight(Highlight highlight) {
    lightFrame->SetActive(highlight != Highlight::Off);
    glowFrame->SetActive(highlight == Highlight::Full);
}

void InventoryTile::EditMode(bool isOn, float delay) {
    constexpr float degrees = 3, secondsPerSwing = 0.18f;
    SceneObject& face = content->GetObject();
    // The wiggle loops without end, so it has to be stopped here.
    wiggle_.Kill();
    // Starts at -3 degrees and swings to 3 and back. Switching off sets the tile straight.
    face.GetTransform().SetRotation(isOn ? -degrees : 0);
    if (isOn) wiggle_ = Tweens::Rotate(face, degrees, secondsPerSwing).SetDelay(delay).SetLoops(-1, LoopType::Yoyo);
}

void InventoryTile::PopIn(int order) {
    constexpr float spawnDelayStep = 0.05f, seconds = 0.2f;
    constexpr int delayResetCount = 20;
    content->GetObject().GetTransform().SetScale(0.6f);
    // Tile 3 waits 0.15 s and tile 19 waits 0.95 s, then tile 20 starts again at 0, so a long grid
    // doesn't keep its end waiting.
    Tweens::Scale(content->GetObject(), 1.f, seconds)
        .SetEase(Ease::OutBack)
        .SetDelay(spawnDelayStep * (order % delayResetCount));
}

}  // namespace dezaz::shop
