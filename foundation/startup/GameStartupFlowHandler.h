#pragma once

#include "engine/async/Task.h"
#include "foundation/app/EventManager.h"
#include "foundation/startup/GameStartupSequentialTaskExecutor.h"

namespace dezaz::foundation {

// Leads from the intro to the main menu. It keeps no state of where it is: each GameStartupEvent runs one stretch, and
// a retry runs an earlier stretch again.
class GameStartupFlowHandler final : public Object, public Service, public EventListener {
public:
    GameStartupFlowHandler();

    void OnEvent(const GameEvent& event, Object* sender) override;

private:
    // In the order of a start that goes well.
    static void OnGameOpened();
    Task<> OnSplashScreenLoaded();
    void OnCommonConfigSuccess();
    void SignIn();
    void CollectData();
    void OnDataCollected();

    Task<> OnCommonConfigFailed(std::string errorMsg);
    void ShowPopUpIfRequestFailed();
    void OnDataCollectionError();

    GameStartupSequentialTaskExecutor dataCollector;
    // From a start-up error until its retry reaches the splash.
    bool isErrorPopupBeingShown = false;
};

}  // namespace dezaz::foundation
