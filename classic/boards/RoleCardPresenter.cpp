/*
 * Plays the life of one dealt card as a chain of routines. Both deals begin with the same flight
 * to a seat; then another player's card waits, shrinks and destroys itself, while the local
 * player's grows, shows its role and flies to the badge place, where the object lives on as the
 * badge. DealToMe stores the card set and the index before its first wait, because ShowRole and
 * the click on the badge read them later.
 */
#include "classic/boards/RoleCardPresenter.h"

#include "classic/popups/Popup_RoleDescription.h"
#include "classic/ui/PresenterUtilities.h"
#include "classic/views/CardConfigs.h"
#include "engine/base/Random.h"
#include "engine/graphics/CanvasGroup.h"
#include "engine/graphics/GraphicTweens.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/graphics/animation/SkeletonGraphic.h"
#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "foundation/ui/UiSound.h"

namespace dezaz::classic {
namespace {

constexpr float dealtCardScale = 0.25f;

}  // namespace

REFLECT(RoleCardPresenter, Base(Component), spineParent, skeletonGraphic, cardName, badge, front, roleName,
        Operation(OnIconClick))

Routine RoleCardPresenter::DealToOther(Vec2 seatPlace) {
    co_await InitialMoveToFrontOfPlayer(seatPlace);
    co_await Seconds(3);
    // The card swells from 0.25 to 0.275 before it shrinks away.
    co_await Tweens::Scale(skeletonGraphic->GetObject(), dealtCardScale * 1.1f, 0.25f);
    co_await Tweens::Scale(skeletonGraphic->GetObject(), 0, 1);
    GetObject().Destroy();
}

Routine RoleCardPresenter::DealToMe(std::shared_ptr<const RoleCardsConfig> cardSet, int cardIndex, Vec2 seatPlace,
                                    Ref<SceneObject> badgePlace) {
    cards = std::move(cardSet);
    index = cardIndex;
    const RoleCard& card = cards->roles[index];
    skeletonGraphic->ReplaceSprite("front", Sprite(card.frontImage));
    front->SetSprite(Sprite(card.frontImage));
    roleName->SetText(PresenterUtility::TranslateRoleToPersian(card.role));
    cardName->SetText(roleName->Text());

    co_await InitialMoveToFrontOfPlayer(seatPlace);
    GetObject().SetAsLastSibling();
    // The move and the turn are not awaited: they run beside the growth, which also takes one
    // second and holds up the next step.
    Tweens::LocalMove(*spineParent, {}, 1);
    Tweens::Rotate(skeletonGraphic->GetObject(), 0, 1);
    co_await Tweens::Scale(skeletonGraphic->GetObject(), 2, 1);
    co_await ShowRole(badgePlace->GetTransform().WorldPosition());
    BecomeBadge(*badgePlace);
}

Routine RoleCardPresenter::InitialMoveToFrontOfPlayer(Vec2 seatPlace) {
    SceneObject& card = skeletonGraphic->GetObject();
    card.GetTransform().SetScale(dealtCardScale);
    spineParent->GetTransform().SetLocalPosition({0, 1500});
    Tweens::WorldMove(*spineParent, seatPlace, 1);
    Tweens::Rotate(card, static_cast<float>(Random::Range(-359, 359)), 1, Tweens::Turn::AsGiven);
    // The length of the clip, not the one-second flight, decides when this routine ends.
    co_await PlayAnimation(Random::Range(0, 2) == 0 ? "in_stop" : "in_share");
}

Routine RoleCardPresenter::PlayAnimation(std::string animationName) {
    skeletonGraphic->Play(animationName, Playback::Once);
    // Without a known duration the wait is zero, so the sequence goes on.
    co_await Seconds(skeletonGraphic->Duration(animationName).value_or(0));
}

Routine RoleCardPresenter::ShowRole(Vec2 finalPlace) {
    co_await PlayAnimation("Ro");
    cardName->SetActive(true);
    const bool isDezaz = PresenterUtility::IsDezaz(cards->roles[index].role);
    foundation::PlayUiSound(isDezaz ? data::SoundType::SeeDezazRoles : data::SoundType::SeeCityRoles);
    co_await Seconds(1.5);
    Tweens::WorldMove(*spineParent, finalPlace, 1);
    // The shrinking is awaited because it outlasts the move, 1.1 seconds against 1, so the card
    // has arrived when the badge takes over.
    co_await Tweens::Scale(skeletonGraphic->GetObject(), 0, 1.1f);
}

void RoleCardPresenter::BecomeBadge(SceneObject& badgePlace) {
    spineParent->SetActive(false);
    GetObject().SetParent(&badgePlace);
    badge->SetActive(true);
    // Neither tween is awaited, so DealToMe ends while the badge still grows and fades in.
    Tweens::Scale(badge->GetObject(), 1, 0.5f).SetEase(Ease::InOutQuad);
    Tweens::Fade(*badge, 1, 1);
}

void RoleCardPresenter::OnIconClick() {
    if (auto* popup = foundation::Popups().OpenPopup<Popup_RoleDescription>()) popup->Setup(cards->roles, index);
}

}  // namespace dezaz::classic
