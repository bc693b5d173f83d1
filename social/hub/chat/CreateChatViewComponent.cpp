#include "social/hub/chat/CreateChatViewComponent.h"

#include "engine/reflect/Reflect.h"
#include "engine/scene/Scene.h"
#include "engine/ui/widgets/RecyclingListView.h"
#include "engine/ui/widgets/TextInput.h"
#include "foundation/ui/UiSound.h"
#include "foundation/ui/navigation/PagesHolderAndNavigator.h"
#include "social/hub/chat/PaginateComponent.h"

namespace dezaz::social {

namespace {

void ShowMenuBars(bool areShown) {
    if (auto* navigator = Scene::Find<foundation::PagesHolderAndNavigator>()) navigator->ShowHudAndNavigation(areShown);
}

}  // namespace

REFLECT(CreateChatViewComponent, Base(Component), messages, pager, inputField, Operation(OnBack), Operation(OnSend))

void CreateChatViewComponent::OnCreated() {
    ShowMenuBars(false);
}

void CreateChatViewComponent::OnBack() {
    foundation::PlayUiSound(data::SoundType::ClosePopup);
    ShowMenuBars(true);
    // At once, since another chat may open in this frame.
    SetActive(false);
    GetObject().Destroy();
}

}  // namespace dezaz::social
