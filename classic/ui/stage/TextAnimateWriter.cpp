/*
 * Changes one line into the next letter by letter, keeping the start that both share. AnimateText
 * works out the shared part, then Update runs EraseText back to it and WriteText on from there,
 * until WriteText clears target_. The texts are decoded first, so that a step never cuts a
 * letter's UTF-8 bytes apart.
 */
#include "classic/ui/stage/TextAnimateWriter.h"

#include <algorithm>

#include "engine/base/Utf8.h"
#include "engine/graphics/Label.h"
#include "engine/loop/Time.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::classic {

namespace {
constexpr int erasedPerWritten = 4;
}

REFLECT(TextAnimateWriter, Base(Component))

int TextAnimateWriter::AnimateText(Label& label, std::string_view message, float speed, std::string_view previous) {
    target_ = &label;
    prevMessage = DecodeUtf8(previous);
    newMessage = DecodeUtf8(message);
    writeSpeed = speed;
    indexer = std::ranges::mismatch(prevMessage, newMessage).in1 - prevMessage.begin();
    startEraseIndex = prevMessage.size();
    // If either line is empty nothing is erased by steps; an empty new line clears the label in a
    // single write.
    isErasing = !prevMessage.empty() && !newMessage.empty();
    // Counted in writing steps: lengths of 12 and 9 that share 4 give 5 + 8 / 4 = 7.
    return static_cast<int>(newMessage.size() - indexer + (prevMessage.size() - indexer) / erasedPerWritten);
}

// A slow frame takes several steps, so that the text is done when its caller expects it to be.
void TextAnimateWriter::Update() {
    if (!target_) return;
    timer -= Time::Delta();
    while (target_ && timer < 0) isErasing ? EraseText() : WriteText();
}

void TextAnimateWriter::EraseText() {
    target_->SetText(EncodeUtf8(prevMessage.substr(0, startEraseIndex)));
    // Compares before it counts down, so the shared start itself is shown before writing begins.
    isErasing = startEraseIndex-- > indexer;
    timer += writeSpeed / erasedPerWritten;
}

void TextAnimateWriter::WriteText() {
    target_->SetText(EncodeUtf8(newMessage.substr(0, indexer)));
    timer += writeSpeed;
    if (++indexer > newMessage.size()) target_ = nullptr;
}

}  // namespace dezaz::classic
