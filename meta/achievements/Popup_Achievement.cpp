/*
 * Fills an achievement popup with its title, description and picture; the texture comes in already
 * loaded, so Setup does all its work at once and waits for nothing.
 */
#include "meta/achievements/Popup_Achievement.h"

#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::meta {

REFLECT(Popup_Achievement, Base(foundation::BasePopup), titleText, descriptionText, achievementImage)

void Popup_Achievement::Setup(const std::string& title, const std::string& description,
                              const Texture& achievementTexture) {
    titleText->SetText(title);
    descriptionText->SetText(description);
    achievementImage->SetSprite(Sprite(achievementTexture));
}

}  // namespace dezaz::meta
