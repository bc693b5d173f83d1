#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "engine/templates/Template.h"
#include "meta/seasonpass/model/SeasonPassReward.h"

namespace dezaz::meta::season {

// Lists a chest's contents above it for a few seconds, and then destroys itself.
class ChestBubble final : public Component {
public:
    void Open(const std::vector<Reward>& items);

private:
    REFLECTED(ChestBubble)

    void Update() override;

    Template itemTemplate;
    int openBubbleSortingOffset = 10;
    Ref<Component> popup_;
};

}  // namespace dezaz::meta::season
