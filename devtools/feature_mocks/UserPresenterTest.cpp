/*
 * Shows the stored account through the presenter builder meant for other players. OnStart packs
 * the stored fields into attributes and gives them to the builder with the container and the
 * repository. Only after this setup does it ask for the avatar, the plate and the name.
 */
#include "data/store/DataFields.h"
#include "data/store/OwnPlayerId.h"
#include "data/user/model/UserAttributeImplementations.h"
#include "data/user/presenters/UserPresenterBuilder.h"
#include "data/user/presenters/UserPresenters.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::devtools {

// The stored account's avatar and name, drawn as another player's would be.
class UserPresenterTest final : public Component {
public:
    // It is set through reflection, where it is marked as required, and OnStart passes it on
    // without a check.
    std::shared_ptr<const data::UserPresenterRepository> userPresenterRepository;
    Ref<data::UserPresentersTransformContainerImplementation> userPresentersTransformContainer;
    Ref<SceneObject> noAccountHint;

private:
    void OnStart() override {
        using namespace data;
        const int id = OwnPlayerId();
        const UserAssets worn{std::make_shared<UserAvatarAssetImplementation>("avatar", Field<AvatarID>().value)};
        // The text "VLK-00000" is fixed, while the avatar, number and name come from the stored
        // fields.
        const UserAttributes attributes{
            std::make_shared<UserCosmeticImplementation>(id, worn),
            std::make_shared<UserIdentificationImplementation>(id, Field<MobileNumber>().value),
            std::make_shared<UserProfileImplementation>(id, "VLK-00000", Field<ProfileName>().value)};
        builder_.Setup(attributes, userPresentersTransformContainer.Get(), userPresenterRepository);
        builder_.BuildPresenterOfType(TypeOf<UserAvatarPresenter>());
        builder_.BuildPresenterOfType(TypeOf<UserPlatePresenter>());
        builder_.BuildPresenterOfType(TypeOf<UserNamePresenter>());
        // An id of 0 only turns the hint on; the presenters have been built by then all the same.
        noAccountHint->SetActive(id == 0);
    }

    data::OtherUserPresenterBuilderImplementation builder_;
};

REFLECT(UserPresenterTest, Required(userPresenterRepository), userPresentersTransformContainer, noAccountHint)

}  // namespace dezaz::devtools
