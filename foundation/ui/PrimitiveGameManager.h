#pragma once

#include "engine/scene/Component.h"

namespace dezaz::foundation {

class AbstractGameSpecificPopupAndStateManager;

// Base of the pages and of their manager.
class PrimitiveGameManager : public Component {
public:
    // Null while no scene holds a manager.
    static AbstractGameSpecificPopupAndStateManager* PopupAndStateManagerInstance();

    virtual bool Visible() const { return GetObject().IsActiveSelf(); }
    virtual void SetVisible(bool visible) { SetActive(visible); }

    void DestroyGameObject(float delay = 0) { GetObject().Destroy(delay); }
    void DestroyScript(float delay = 0);
    void DelayCall(float seconds, Action callback) { RunAfter(seconds, std::move(callback)); }
};

}  // namespace dezaz::foundation
