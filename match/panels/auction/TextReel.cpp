/*
 * Rolls from one text to the next with temporary copies of the slot, which a tween moves through
 * Turn. When the tween completes, SetText runs again in fast-forward, removes the copies and
 * writes the final text into the slot. Each SetText first stops a running reel, so the latest text
 * wins.
 */
#include "match/panels/auction/TextReel.h"

#include "engine/base/Random.h"
#include "engine/base/Utf8.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/tween/Tweens.h"

namespace dezaz::match {
namespace {

constexpr float reelEdgeScale = 0.4f;

}  // namespace

REFLECT(TextReel, Base(Component), slot, cellCount, duration)

void TextReel::SetText(const std::string& text, Pace pace) {
    StopReel();
    // During a spin the slot still holds the old text, so asking for that text again just cancels
    // the spin.
    if (pace == Pace::FastForward || text == slot->Text()) return slot->SetText(text);

    const int lastCell = std::max(cellCount, 1);
    // With a cellCount of 3 there are four cells: the old text as copied, two decoys and the new
    // text.
    for (int index = 0; index <= lastCell; ++index) {
        Label* cell = Instantiate(slot, this);
        if (index > 0) cell->SetText(index == lastCell ? text : Decoy(text));
        cells_.push_back(cell);
    }
    slot->SetActive(false);
    Turn(0);
    spin_ = Tweens::FromTo<float>(this, 0, lastCell, duration, [this](float passed) { Turn(passed); })
                .SetEase(Ease::OutCubic)
                .OnComplete([this, text] { SetText(text, Pace::FastForward); });
}

void TextReel::StopReel() {
    spin_.Kill();
    for (const Ref<Label>& cell : std::exchange(cells_, {})) cell->GetObject().Destroy();
    slot->SetActive(true);
}

std::string TextReel::Decoy(const std::string& incoming) const {
    const std::u32string letters = DecodeUtf8(slot->Text() + incoming);
    // SetText comes here only when the two texts differ, so there is at least one letter to pick
    // from.
    std::u32string decoy(std::max<size_t>(1, DecodeUtf8(incoming).size()), U' ');
    for (char32_t& letter : decoy) letter = Random::Pick(letters);
    return EncodeUtf8(decoy);
}

// A cell is squashed and faded away half a step from the middle, so the reel needs no mask.
void TextReel::Turn(float cellsPassed) {
    const float step = GetTransform().Size().y;
    float steps = cellsPassed;
    for (const Ref<Label>& cell : cells_) {
        // A quarter step from the middle gives distance 0.5 and curve 0.25, hence a height of 0.85
        // and an alpha of 0.75.
        const float distance = Clamp01(std::abs(steps) * 2);
        const float curve = distance * distance;
        cell->GetTransform().SetAnchoredPosition(slot->GetTransform().AnchoredPosition() + Vec2{0, steps * step});
        cell->GetTransform().SetScale({1, 1 + (reelEdgeScale - 1) * curve});
        cell->SetAlpha(1 - curve);
        --steps;
    }
}

}  // namespace dezaz::match
