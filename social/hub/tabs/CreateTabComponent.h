#pragma once

#include <optional>

#include "engine/reflect/Reflected.h"
#include "social/composition/api/ComponentAbstract.h"
#include "social/composition/api/Identifiers.h"

namespace dezaz {
class LoadStateView;
}

namespace dezaz::social {

class SocialTabList;

struct CreateTabDto {
    // The friend whose row glows afterwards.
    std::optional<int> BlinkUser;
    // Told exactly once whether the build succeeded.
    Callback<bool> CreateFriendTabEnded;
    // A build that is under way may have missed the change, so another must follow it.
    bool FollowsAChange = false;
};

struct CreateTabFields {
    Ref<SocialTabList> list;
    // Stands in for the list until it has been drawn once.
    Ref<LoadStateView> state;
    // Shown over the old rows when a later build fails.
    Ref<SceneObject> errorMessage;
};

// A tab of sections that is built from the server's answers.
class CreateTabComponent final : public ComponentAbstract<Identifiers::CreateTab, CreateTabDto, CreateTabFields> {
public:
    // Shown or not. Without such a tab, as during a match, the build counts as failed.
    static void Rebuild(Identifiers::CreateTab tab, CreateTabDto dto = {});

private:
    REFLECTED(CreateTabComponent)

    void OnCreated() override;
    void Refresh() { Execute(); }

    Ref<SocialTabList> list;
    Ref<LoadStateView> state;
    Ref<SceneObject> errorMessage;
};

}  // namespace dezaz::social
