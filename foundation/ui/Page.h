#pragma once

#include "engine/reflect/Reflected.h"
#include "foundation/ui/PrimitiveGameManager.h"

namespace dezaz::foundation {

// A popup or a full-screen state. It is opened from the template that is named after its class.
class Page : public PrimitiveGameManager {
public:
    // Returns how long the page stays before it is destroyed.
    virtual float PreClose() { return preCloseDelay; }
    virtual void Back();
    virtual void Close();
    // Whether a queued popup that hands its turn on can mean this page; a passing overlay cannot be meant.
    virtual bool TakesQueueTurn() const { return true; }

    bool CanForceClose() const { return canForceClose; }
    void SetPreCloseDelay(float delay) { preCloseDelay = delay; }
    void DisableBackButton() { backButtonWorks = false; }
    void EnableBackButton() { backButtonWorks = true; }

    // Without a delay it waits for two ends of frame, by when the layout has settled.
    void Wait(float delay, Action action);
    void WaitFrame(Action doneAction, int frameNumber);

protected:
    bool canForceClose = false;
    bool backButtonWorks = false;
    float preCloseDelay = 0;

private:
    REFLECTED(Page)
};

}  // namespace dezaz::foundation
