#pragma once

#include "data/store/GroupRecords.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {
class Label;
class ScrollView;
}  // namespace dezaz

namespace dezaz::social {

class RoadmapLevelItem;

// A level of the roadmap: its marker and its rewards.
class RoadmapItem final : public Component {
public:
    void Setup(const data::GroupChunckResponse& level, int addedPlaces, int groupLevel);

private:
    REFLECTED(RoadmapItem)

    Ref<RoadmapLevelItem> marker;
    Ref<Label> levelText;
    Ref<SceneObject> rewardDoneIcon, rewardNotDoneIcon;
    Ref<ScrollView> scrolRect;
};

}  // namespace dezaz::social
