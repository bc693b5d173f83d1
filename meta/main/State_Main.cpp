#include "meta/main/State_Main.h"

#include "data/services/messages/MessagePopupTitleAndContentContainer.h"
#include "data/services/messages/Popup_Message.h"
#include "data/store/DataFields.h"
#include "data/store/DataManager.h"
#include "engine/loop/Application.h"
#include "engine/reflect/Reflect.h"
#include "foundation/app/EventManager.h"
#include "foundation/app/FlagsHolder.h"
#include "foundation/startup/GameStartupEvents.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"

namespace dezaz::meta {

REFLECT(State_Main, Base(foundation::SinglePageController))

void State_Main::OnStart() {
    const TypeInfo* namePopup = FindType("Popup_EnterName", TypeOf<foundation::Page>());
    if (namePopup && data::Field<data::ProfileName>().value.empty()) foundation::Popups().EnqueuePopup(*namePopup, 190);
    foundation::Events().Propagate(foundation::MainMenuLoaded_GameStartupEvent(), this);
    foundation::Flags().IsMainMenuLoaded = true;
}

void State_Main::PrepareState(Action onPrepared) {
    SetIsFocused(true);
    Call(onPrepared);
}

void State_Main::OnBeforeStateChange(Action onFinished) {
    SetIsFocused(false);
    Call(onFinished);
}

void State_Main::PromptExitApplication() {
    using namespace data::DialogTexts;
    // The confirm button stays in the game; it needs an action in order to show.
    data::OpenMessagePopup().Setup(
        title_ExitApp, message_ExitApp, confirmButtonTitle_ExitApp, cancelButtonTitle_ExitApp, [] {},
        &Application::Quit);
}

}  // namespace dezaz::meta
