#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "engine/templates/WidgetEvent.h"

namespace dezaz {

class Label;

// Stands in for something that is being fetched, is empty, or could not be had. It begins as loading.
//
//   <LoadState name="state" anchor="fill" content="friends" emptyText="..." onRetry="Load"/>
class LoadStateView final : public Component {
public:
    enum class State { Loading, Empty, Failed, Content };

    State GetState() const { return state_; }
    void ShowLoading() { Show(State::Loading); }
    void ShowContent() { Show(State::Content); }
    // Without a text, the template's.
    void ShowEmpty(std::string text = {});
    void ShowFailed(std::string text = {});
    void ShowLoaded(size_t itemCount) { itemCount == 0 ? ShowEmpty() : ShowContent(); }

    // The view is loading again by then.
    WidgetEvent<> onRetry;

private:
    REFLECTED(LoadStateView)

    void OnCreated() override { Show(state_); }
    void Show(State state);
    void Retry();

    // Optional: active only in the state Content.
    Ref<SceneObject> content_;
    Ref<SceneObject> loading_;
    Ref<SceneObject> empty_;
    Ref<SceneObject> failed_;
    Ref<Label> emptyLabel_;
    Ref<Label> failedLabel_;
    std::string emptyText_;
    std::string failedText_;
    std::string textOfState_;
    State state_ = State::Loading;
};

}  // namespace dezaz
