#pragma once

#include <cstddef>
#include <string>
#include <string_view>

#include "engine/reflect/Enum.h"

namespace dezaz {

enum class TextKind { Standard, Integer, Decimal, Password };
REFLECT_ENUM(TextKind, Standard, Integer, Decimal, Password)

// What may be typed into a text input.
struct TextRules {
    TextKind kind = TextKind::Standard;
    // In UTF-16 units, as the servers count; 0 is no limit.
    int characterLimit = 0;
    bool isMultiLine = false;
};

enum class Selection { Drop, Extend };

// The text of an input with its caret and selection. Positions count code points in reading order.
class TextEditor {
public:
    const std::u32string& Text() const { return text_; }
    void SetText(std::u32string text);

    size_t Caret() const { return caret_; }
    size_t SelectionStart() const { return caret_ < anchor_ ? caret_ : anchor_; }
    size_t SelectionEnd() const { return caret_ < anchor_ ? anchor_ : caret_; }
    bool HasSelection() const { return caret_ != anchor_; }
    std::u32string SelectedText() const { return text_.substr(SelectionStart(), SelectionEnd() - SelectionStart()); }

    void MoveTo(size_t position, Selection selection = Selection::Drop);
    void MoveBack(Selection selection);
    void MoveForward(Selection selection);
    void SelectAll();

    // Replaces the selection by as much of the text as the rules allow.
    void Insert(std::u32string_view typed, const TextRules& rules);
    void EraseSelection();
    void EraseBack();
    void EraseForward();

private:
    size_t Previous(size_t position) const;
    size_t Next(size_t position) const;
    bool Accepts(char32_t letter, const TextRules& rules) const;

    std::u32string text_;
    size_t caret_ = 0;
    size_t anchor_ = 0;
};

}  // namespace dezaz
