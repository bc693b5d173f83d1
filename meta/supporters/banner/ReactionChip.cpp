/*
 * Draws one reaction's icon, marks it when it is the player's own, and plays a short animation
 * when it is chosen. Show comes first, since Celebrate takes the particle's sprite from the icon.
 */
#include "meta/supporters/banner/ReactionChip.h"

#include "engine/base/Strings.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/graphics/ParticleSystem.h"
#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/widgets/Button.h"
#include "meta/supporters/banner/SupporterPicture.h"
#include "meta/supporters/model/BannerTexts.h"
#include "meta/supporters/model/SupportBaseData.h"

namespace dezaz::meta {

// The amount and the particle may be absent from a template. SetAmount and Celebrate use them
// unchecked, so they are for chips that have them.
REFLECT(ReactionChip, button, iconImage, selectedMark, Optional(amount), Optional(particle), selectedScale)

void ReactionChip::Show(const std::string& slug, bool isMine, Action onClick) {
    slug_ = slug;
    GetObject().SetName("reaction_" + slug);
    ShowSupporterPicture(*iconImage, SupportBaseData().ReactionIconUrl(slug));
    // Set in both cases, because a chip that is used again may still have the scale of a selected
    // one.
    iconImage->GetTransform().SetScale(isMine ? selectedScale : 1);
    selectedMark->SetActive(isMine);
    button->SetListener(this, std::move(onClick));
}

void ReactionChip::SetAmount(int count) {
    amount->SetText(ToPersianDigits(FormatReactionAmount(count)));
}

void ReactionChip::Celebrate() {
    // A punch that is cut short leaves the chip at some scale in between, so the scale is put back
    // to 1 before the next one starts.
    Tweens::KillAll(&GetObject());
    GetTransform().SetScale(1);
    Tweens::PunchScale(GetObject(), {0.15f, 0.15f}, 0.3f, 1, 0.5f);
    particle->SetSprite(iconImage->GetSprite());
    particle->Play();
}

}  // namespace dezaz::meta
