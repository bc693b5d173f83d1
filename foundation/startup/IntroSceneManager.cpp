/*
 * Plays the intro as a chain in which each step starts the next: the overlay fades out, the wait
 * runs, and then the game is told to open while the overlay returns. The timings and the overlay
 * are reflected fields.
 */
#include "engine/graphics/GraphicTweens.h"
#include "engine/graphics/Image.h"
#include "engine/reflect/Reflect.h"
#include "foundation/app/EventManager.h"
#include "foundation/app/MicroEvents.h"
#include "foundation/startup/GameStartupEvents.h"

namespace dezaz::foundation {

// Uncovers the logo, lets it stand, and then opens the game.
class IntroSceneManager final : public Component {
public:
    float waitingSeconds = 0;
    float logoFadeSeconds = 0;
    Ref<Image> blackOverlay;

private:
    void OnStart() override {
        Tweens::Tint(*blackOverlay, {0, 0, 0, 0}, logoFadeSeconds).OnComplete(Bind(this, [this] {
            // The wait counts from the end of the fade: a fade of 1 second and a wait of 2 open
            // the game after 3, and the overlay then returns within 0.5.
            RunAfter(waitingSeconds, [this] { OpenGame(); });
        }));
    }

    void OpenGame() {
        Events().Propagate(GameOpened_GameStartupEvent(), this);
        Events().Propagate(micro_events::IntroPageFunnel(), this);
        Tweens::Tint(*blackOverlay, {0, 0, 0, 1}, logoFadeSeconds * 0.5f);
    }
};

REFLECT(IntroSceneManager, waitingSeconds, logoFadeSeconds, blackOverlay)

}  // namespace dezaz::foundation
