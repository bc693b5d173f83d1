#pragma once

#include "engine/reflect/Enum.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz::social {

enum class OptionType { IsSearchable, HideMember };
REFLECT_ENUM(OptionType, IsSearchable, HideMember)

// A tick of the settings, which is locked until the group has earned its option.
class CheckmarkHandlerBtn final : public Component {
public:
    void Setup(bool isOn);
    bool IsOn() const { return checkMark->IsActiveSelf(); }

private:
    REFLECTED(CheckmarkHandlerBtn)

    void Execute();
    bool IsUnlocked() const;

    OptionType optionType = OptionType::IsSearchable;
    Ref<SceneObject> checkMark, block;
};

}  // namespace dezaz::social
