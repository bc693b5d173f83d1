/*
 * Scales a bubble up, keeps it for a while and scales it down again. Opening starts the timer when
 * the growth ends, and the timer calls the same close method that others may call early.
 */
#include "data/services/widgets/BubbleHandler.h"

#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"

namespace dezaz::data {

REFLECT(BubbleHandler, Base(Component), shouldDestroyAfterClosing, Optional(bubble), bubbleTime, openingProccesTime,
        closingProccesTime, maxScaleSize, minScaleSize, Operation(OpenMessageBubble), Operation(CloseBubbleInstantly),
        Operation(HandleCloseProcess))

void BubbleHandler::OpenMessageBubble() {
    canOpenMessageBubble = false;
    // A timer left from an earlier opening would close this one too soon.
    HandleCloseProcess();
    ScaleTo(maxScaleSize, openingProccesTime).OnComplete([this] {
        closeBubbleCoroutine = RunAfter(bubbleTime, [this] { CloseBubbleInstantly(); });
    });
}

void BubbleHandler::CloseBubbleInstantly() {
    ScaleTo(minScaleSize, closingProccesTime).OnComplete([this] {
        if (shouldDestroyAfterClosing) GetObject().Destroy();
    });
    // Set as the shrinking starts, so the bubble may be reopened before it has vanished.
    canOpenMessageBubble = true;
    HandleCloseProcess();
}

void BubbleHandler::HandleCloseProcess() {
    std::exchange(closeBubbleCoroutine, {}).Stop();
}

Tween BubbleHandler::ScaleTo(float size, float seconds) {
    // Ends the running scaling first, so that growth and shrinkage never pull at the same object
    // together.
    scaling_.Kill();
    return scaling_ = Tweens::Scale(bubble ? *bubble : GetObject(), size, seconds).TieTo(this);
}

}  // namespace dezaz::data
