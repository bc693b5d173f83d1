#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {
class RecyclingListView;
}

namespace dezaz::social {

// On a chat's list: asks for older messages when its top comes into sight, one page at a time.
class PaginateComponent final : public Component {
public:
    // The id of the oldest message shown; empty while there cannot be older ones.
    std::function<std::string()> oldestId;
    // Fetches and inserts what comes before that message, and tells whether the server answered.
    Callback<const std::string&, Callback<bool>> loadPage;

private:
    REFLECTED(PaginateComponent)

    void Update() override;
    void OnPageEnded(const std::string& offset, bool isAnswered);

    Ref<RecyclingListView> list;
    Ref<SceneObject> loadingMark;
    // A list opens at its end, a frame after it is filled.
    bool isArmed_ = false;
    bool isLoading_ = false;
    double nextRequestTime_ = 0;
    // The message before which the server has nothing.
    std::string firstOfAll_;
};

}  // namespace dezaz::social
