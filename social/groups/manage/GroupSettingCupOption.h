#pragma once

#include <vector>

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {
class Dropdown;
}  // namespace dezaz

namespace dezaz::social {

// The cups that a player needs to join, in steps. A stored value between two steps is offered too.
class GroupSettingCupOption final : public Component {
public:
    void Setup(int currentCup);
    int Value() const;

private:
    REFLECTED(GroupSettingCupOption)

    int cupRange = 100;
    int maxCupRange = 1000;
    Ref<Dropdown> cupCountDropDown;
    std::vector<int> choices_;
};

}  // namespace dezaz::social
