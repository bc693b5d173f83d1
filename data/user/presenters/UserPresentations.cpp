/*
 * Puts the values that presenters hand over into the widgets of a template. The setters write
 * straight through and keep no copy, so a later call draws over an earlier one.
 */
#include "data/user/presenters/UserPresentations.h"

#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::data {

REFLECT(UserAvatarPresentation, Base(Component), avatarImage)
REFLECT(UserCupPresentation, Base(Component), text)
REFLECT(UserNamePresentation, Base(Component), nameText)
REFLECT(UserPlatePresentation, Base(Component), plateImage)
REFLECT(UserTagPresentation, Base(Component), plateImage, tagNameText, topAssetImage)

void UserAvatarPresentation::Setup(const UserSpritePresentationDTO& dto) {
    avatarImage->SetSprite(dto.GetData());
}

void UserCupPresentation::Setup(const UserTextPresentationDTO& dto) {
    text->SetText(dto.GetData());
}

void UserNamePresentation::Setup(const UserTextPresentationDTO& dto) {
    nameText->SetText(dto.GetData());
}

void UserTagPresentation::Setup(const UserTagPresentationDTO& dto) {
    tagNameText->SetText(dto.GetData().GetTagText());
    // UserTagPresenter fills in just the text, so with its data this step is skipped.
    if (const Sprite& plate = dto.GetData().GetSprite()) plateImage->SetSprite(plate);
}

void UserTagPresentation::SetTopAsset(const Sprite& sprite) {
    // The image object is switched off for an empty sprite and on again for a real one, so a tag
    // with a top can follow one without.
    topAssetImage->SetActive(static_cast<bool>(sprite));
    topAssetImage->SetSprite(sprite);
}

}  // namespace dezaz::data
