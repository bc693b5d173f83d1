/*
 * Turns user attributes into what the widgets show, in two steps: Setup reads an attribute and
 * stores the values, and Present passes the stored values to the presentation. Present does not
 * look at the attribute again, so it has to follow a Setup to show anything but defaults. Where a
 * Setup stores values it replaces all of the earlier ones, which lets one presenter serve several
 * players in turn.
 */
#include "data/user/presenters/UserPresenters.h"

#include "data/assets/PlayerGoldenNameTheme.h"
#include "data/assets/resolution/AssetManagerService.h"
#include "data/user/tags/TopAssetSpriteRepository.h"
#include "engine/base/Strings.h"
#include "engine/reflect/Reflect.h"

// #Class appends the bare class name to the fixed prefix, which gives the full name that
// repository rows may use beside the short one. The fields to bind follow as the remaining
// arguments.
#define USER_PRESENTER(Class, ...)                       \
    REFLECT(Class, Base(Component), Base(UserPresenter), \
            FullName("Velkor.Features.User.Adapters.Presenters.Scripts.Main.Presenters." #Class), __VA_ARGS__)

namespace dezaz::data {
namespace {

template <class Kind>
const Kind& AttributeAs(const UserAttribute& attribute) {
    // The cast accepts any class derived from Kind, while the builder picks attributes by exact
    // class. A failure here means that a row pairs a presenter with the wrong attribute.
    const auto* wanted = dynamic_cast<const Kind*>(&attribute);
    Expect(wanted, "A presenter of {} was given a {}", TypeOf<Kind>().Name(), TypeOf(attribute).Name());
    return *wanted;
}

}  // namespace

REFLECT(UserPresenter)
USER_PRESENTER(UserAvatarPresenter, userAvatarPresentation)
USER_PRESENTER(UserCupPresenter, userCupPresentation)
USER_PRESENTER(UserNamePresenter, userNamePresentation)
USER_PRESENTER(UserPlatePresenter, userPlatePresentation)
USER_PRESENTER(UserTagPresenter, userTagPresentation, Required(topAssetSpriteRepository))

void UserAvatarPresenter::Setup(const UserAttribute& userAttribute) {
    const auto worn = FirstOfKind<UserAvatarAsset>(AttributeAs<UserCosmetic>(userAttribute).GetAllUserAssets());
    const auto avatar = worn ? LocalAssets().GetAssetOfType<AvatarAsset>(worn->GetImageID()) : nullptr;
    // Both misses, no avatar worn and no local asset for its id, end in an empty sprite, which
    // still replaces the one of the player shown before.
    dto_ = UserSpritePresentationDTO(avatar ? avatar->sprite : Sprite());
}

void UserAvatarPresenter::Present() {
    userAvatarPresentation->Setup(dto_);
}

void UserCupPresenter::Setup(const UserAttribute& userAttribute) {
    // The count is shown in Persian digits, so 120 becomes ۱۲۰.
    dto_ = UserTextPresentationDTO(ToPersianDigits(AttributeAs<UserProgression>(userAttribute).GetCupCount()));
}

void UserCupPresenter::Present() {
    userCupPresentation->Setup(dto_);
}

void UserNamePresenter::Setup(const UserAttribute& userAttribute) {
    const auto& profile = AttributeAs<UserProfile>(userAttribute);
    dto_ = UserTextPresentationDTO(profile.GetName());
    // A theme that the player hides is stored as the empty name, so Present needs no test of its
    // own.
    profileTheme_ = profile.IsNameThemeVisible() ? profile.GetTheme() : "";
}

void UserNamePresenter::Present() {
    userNamePresentation->Setup(dto_);
    PlayerGoldenNameTheme::Apply(&GetObject(), profileTheme_);
}

void UserTagPresenter::Setup(const UserAttribute& userAttribute) {
    const auto& tag = AttributeAs<UserTag>(userAttribute);
    dto_ = UserTagPresentationDTO({tag.GetTagName()});
    tagCosmetic_ = tag.GetTagCosmetic();
}

void UserTagPresenter::Present() {
    userTagPresentation->Setup(dto_);
    // Lists reuse a presenter for one player after another, so a tag without a top must take the last one's away.
    const auto top = tagCosmetic_ ? FirstOfKind<TagTopAsset>(tagCosmetic_->GetTagAssets()) : nullptr;
    // The sprite is chosen by the class of the top and not by an image id.
    userTagPresentation->SetTopAsset(top ? topAssetSpriteRepository->RetriveSprite(TypeOf(*top)) : Sprite());
}

}  // namespace dezaz::data
