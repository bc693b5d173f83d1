#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {

class Graphic;
struct DrawState;

// A component with a part in the picture: it draws, or changes how its object and all below it are drawn.
class Visual : public Component {
public:
    virtual void Influence(DrawState&) const {}
    virtual Graphic* AsGraphic() { return nullptr; }

protected:
    void MarkLookChanged() const {
        if (IsActive()) GetObject().MarkLookChanged();
    }

    // For setters: stores the value and, if it differs, has the screen drawn again.
    template <class Field, class Value>
    bool SetLook(Field& field, Value&& value) {
        if (field == value) return false;
        field = std::forward<Value>(value);
        MarkLookChanged();
        return true;
    }
};

}  // namespace dezaz
