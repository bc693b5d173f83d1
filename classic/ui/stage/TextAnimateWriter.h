#pragma once

#include <string>

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {
class Label;
}

namespace dezaz::classic {

// A typewriter that turns one message into the next: it erases back to what both begin with, and types the rest.
class TextAnimateWriter final : public Component {
public:
    // Returns how many steps of `speed` seconds the change takes. Erasing is four times as fast as writing.
    int AnimateText(Label& label, std::string_view message, float speed, std::string_view previous = {});

private:
    void Update() override;
    void EraseText();
    void WriteText();

    // Absent while there is nothing to do.
    Ref<Label> target_;
    std::u32string prevMessage, newMessage;
    float writeSpeed = 0;
    float timer = 0;
    // The lengths that the next step of writing, or of erasing, shows.
    std::size_t indexer = 0;
    std::size_t startEraseIndex = 0;
    bool isErasing = false;
};

}  // namespace dezaz::classic
