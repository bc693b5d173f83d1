#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "social/groups/api/GroupResponse.h"

namespace dezaz {
class ScrollView;
}  // namespace dezaz

namespace dezaz::social {

// The list of what a search has found, shown a batch at a time.
class GroupSearchBtn final : public Component {
public:
    void Execute(std::vector<GroupResponse> results);

private:
    REFLECTED(GroupSearchBtn)

    void ViewMore();
    void AddBatch();

    Ref<ScrollView> list;
    Ref<SceneObject> viewMore;
    int amountOfDefaultSearchItems = 10;
    std::vector<GroupResponse> results_;
    std::vector<Ref<SceneObject>> rows_;
};

}  // namespace dezaz::social
