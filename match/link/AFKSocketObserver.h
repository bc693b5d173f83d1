#pragma once

#include "engine/scene/Component.h"

namespace dezaz::match {

// Leaves link and voice room when the application is paused or the match's scene ends. A match is never resumed in
// place: the way back leads through the menu.
class AFKSocketObserver final : public Component {
public:
    static void DisconnectFromGame();

private:
    void OnApplicationPause(bool paused) override;
    void OnApplicationQuit() override { DisconnectFromGame(); }
    void OnDestroyed() override;
};

}  // namespace dezaz::match
