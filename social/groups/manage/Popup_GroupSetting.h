#pragma once

#include "engine/gfx/Sprite.h"
#include "foundation/ui/BasePopup.h"
#include "social/groups/api/GroupResponse.h"

namespace dezaz {
class Dropdown;
class Image;
class Label;
class TextInput;
}  // namespace dezaz

namespace dezaz::social {

class CheckmarkHandlerBtn;
class GroupSettingCupOption;

// Nothing reaches the server before the settings are applied, the new name and avatar neither.
class Popup_GroupSetting final : public foundation::BasePopup {
public:
    void Setup(const GroupResponse& group);
    void Back() override;

private:
    REFLECTED(Popup_GroupSetting)

    void ShowGroupType(int policy);
    void EditNameSetting();
    void SetChangedName(std::optional<std::string> name);
    void OpenAvatarChange();
    void SetAvatar(const std::string& avatarId);
    void UpdateGroup();

    Ref<Image> groupAvatar, groupTypeImage;
    Ref<Label> groupName;
    Ref<TextInput> info;
    // Both in the order of GroupAccessibilityType.
    Ref<Dropdown> groupTypeDropDown;
    std::vector<Sprite> groupTypeImages;
    Ref<GroupSettingCupOption> minimumCups;
    Ref<CheckmarkHandlerBtn> isSearchable, hideMembers;
    Ref<SceneObject> deleteButton;

    GroupResponse group_;
    std::optional<std::string> changedName_;
    std::string avatarImageId_;
};

}  // namespace dezaz::social
