/*
 * Shows one day's note with its title, its placeholder and its edit button, and reports what the
 * player types. Initialize can run again on the same segment, and it decides whether the note can
 * be edited. A change of text refits the height and then goes out through noteChanged with the
 * day's number. Update repeats the fitting in each frame and watches the phone's keyboard.
 */
#include "match/panels/notebook/DayNoteSegmentView.h"

#include <algorithm>

#include "engine/base/Global.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/input/Keyboard.h"
#include "engine/ui/widgets/Button.h"
#include "engine/ui/widgets/TextInput.h"
#include "match/panels/notebook/NotebookModel.h"

namespace dezaz::match {
namespace {

bool IsArabicCharacter(char32_t character) {
    static constexpr std::pair<char32_t, char32_t> blocks[] = {
        {0x0600, 0x06FF}, {0x0750, 0x077F}, {0x08A0, 0x08FF}, {0xFB50, 0xFDFF}, {0xFE70, 0xFEFF}};
    return std::ranges::any_of(blocks,
                               [=](auto block) { return character >= block.first && character <= block.second; });
}

// Many keyboards type Latin digits and the Arabic kaf and yeh. A note in Latin letters alone is left as it is.
void ShowInPersianForms(std::u32string& note) {
    if (std::ranges::none_of(note, IsArabicCharacter)) return;
    std::ranges::replace(note, U'\u0643', U'\u06A9');
    std::ranges::replace(note, U'\u064A', U'\u06CC');
    for (char32_t& character : note) {
        // Both digit blocks run in the same order, so one offset serves all ten: '7', U+0037,
        // becomes U+06F7.
        if (character >= U'0' && character <= U'9') character += U'۰' - U'0';
    }
}

}  // namespace

REFLECT(DayNoteSegmentView, dayTitle, editButton, noteInput, minimumHeight, verticalPadding, Operation(ActivateInput),
        Operation(OnTextChanged))

std::string DayNoteSegmentView::GetPersianDayName(int day) {
    static constexpr const char* names[] = {"ناآگاهی", "اول",    "دوم",     "سوم",    "چهارم", "پنجم",
                                            "ششم",     "هفتم",   "هشتم",    "نهم",    "دهم",   "یازدهم",
                                            "دوازدهم", "سیزدهم", "چهاردهم", "پانزدهم"};
    // Numbers start at 1 and the table at 0, so note 1 takes the blind day's name and note 2 that
    // of the first day.
    return day >= 1 && day <= std::ssize(names) ? names[day - 1] : PersianNumber(day);
}

void DayNoteSegmentView::Initialize(const DayNoteData& note, bool isLatestDay, bool isEditingAllowed) {
    const bool isEditable = isLatestDay && isEditingAllowed;
    dayNumber_ = note.dayNumber;
    dayTitle->SetText("روز " + GetPersianDayName(dayNumber_));
    noteInput->adjustShown = ShowInPersianForms;
    // A note that has just been locked, by a new day or by the player's own turn, must give up the
    // input it may still hold.
    if (!isEditable) DeactivateInput();
    // Filling the field is not an edit, so it must not come back through noteChanged. Equal text
    // is not set again, which leaves the field alone when a render falls in the middle of typing.
    if (noteInput->Text() != note.note) noteInput->SetTextWithoutNotify(note.note);
    noteInput->SetInteractable(isEditable);
    // The three cases are a note open for writing, the newest note while it is locked, and an
    // older day's note.
    noteInput->Placeholder()->SetText(isEditable    ? "این‌جا بنویس…"
                                      : isLatestDay ? "در نوبت صحبتت نمی‌توانی بنویسی."
                                                    : "یادداشتی نداری.");
    editButton->SetActive(isLatestDay);
    editButton->SetInteractable(isEditable);
}

void DayNoteSegmentView::ActivateInput() {
    if (!noteInput->IsInteractable()) return;
    noteInput->Activate();
    noteInput->MoveCaretToEnd();
}

void DayNoteSegmentView::DeactivateInput() {
    noteInput->Deactivate();
}

void DayNoteSegmentView::OnTextChanged(std::string text) {
    RefreshLayout();
    noteChanged.Emit(dayNumber_, text);
}

void DayNoteSegmentView::RefreshLayout() {
    Label& text = *noteInput->GetLabel();
    const float width = text.GetTransform().Size().x;
    // Before the first layout there is no width to wrap the text by. Update tries again in the
    // next frame.
    if (width <= 0) return;
    // With the default sizes a text 90 high needs 90 + 72 = 162 and gets the minimum of 180, while
    // one 150 high gets 222.
    const float height = std::max(minimumHeight, text.PreferredHeight(width) + verticalPadding);
    // Update comes here in each frame, so an unchanged height must end the work before the layout
    // is touched and grown is raised.
    if (noteInput->GetTransform().OwnLength(1) == height) return;
    noteInput->GetTransform().SetOwnLength(1, height);
    // Without focus a change of height comes from filling or layout, and must not make the page
    // scroll. With focus the signal also goes out when the note shrinks.
    if (noteInput->IsFocused()) grown.Emit();
}

// Putting the phone's keyboard away ends the editing.
void DayNoteSegmentView::Update() {
    RefreshLayout();
    const bool isKeyboardUp = noteInput->IsFocused() && Global<ScreenKeyboard>().isVisible;
    // The exchange stores this frame's state and gives back the last one, so editing ends in the
    // frame in which the keyboard goes from up to down. Where no screen keyboard appears, the flag
    // stays false and typing is not cut short.
    if (std::exchange(keyboardWasVisible_, isKeyboardUp) && !isKeyboardUp) DeactivateInput();
}

}  // namespace dezaz::match
