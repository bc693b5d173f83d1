#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {

class Label;

// A count in Persian digits. Its object is hidden while the count is 0.
class Badge final : public Component {
public:
    int Count() const { return count_; }
    void SetCount(int count);

private:
    REFLECTED(Badge)

    void OnCreated() override { SetCount(count_); }

    int count_ = 0;
    Ref<Label> label_;
};

}  // namespace dezaz
