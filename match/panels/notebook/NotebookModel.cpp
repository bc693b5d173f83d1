/*
 * Keeps the notes of one match by day, and loads and saves them as JSON text in a field of the
 * local store. The model does not write to the store itself: its user passes loaded data to
 * Initialize and saves what CreatePersistenceData returns. Until Initialize has run, the day is 0
 * and both Try methods refuse.
 */
#include "match/panels/notebook/NotebookModel.h"

#include <algorithm>

#include "data/store/DataFields.h"
#include "data/store/DataManager.h"
#include "engine/base/Log.h"
#include "engine/reflect/Json.h"
#include "engine/reflect/Reflect.h"
#include "foundation/locator/ServiceLocator.h"

namespace dezaz::match {
namespace {

// No match lasts so long; it bounds what a damaged message can make us list.
constexpr int mostNotes = 100;

data::NotebookData* NotebookField() {
    const auto* store = foundation::ServiceLocator::TryFind<data::DataManager>();
    return store ? store->GetFieldOfType<data::NotebookData>() : nullptr;
}

}  // namespace

REFLECT(DayNoteData, dayNumber, note)
REFLECT(NotebookPersistenceData, matchId, notes)

void NotebookModel::Initialize(const std::string& matchId, int currentDay,
                               const std::optional<NotebookPersistenceData>& savedData) {
    // The exchange gives back the former id, so the notes are dropped when the match changes and
    // kept when the same match is initialized again.
    if (std::exchange(matchId_, matchId) != matchId) notesByDay_.clear();
    if (savedData && !matchId.empty() && savedData->matchId == matchId) {
        // A stored note replaces the one in memory for the same day, so unsaved text must be saved
        // before the data is loaded.
        for (const DayNoteData& saved : savedData->notes) notesByDay_[saved.dayNumber] = saved.note;
    }
    ReachDay(currentDay);
}

bool NotebookModel::TryAdvanceToDay(int day) {
    if (!IsInitialized() || day <= currentDay_) return false;
    ReachDay(day);
    return true;
}

bool NotebookModel::TryUpdateCurrentNote(int day, std::string text) {
    // A change that arrives after the day has moved on is refused, which keeps older notes as they
    // were.
    if (!IsInitialized() || day != currentDay_) return false;
    notesByDay_[day] = std::move(text);
    return true;
}

std::vector<DayNoteData> NotebookModel::Notes() const {
    std::vector<DayNoteData> notes;
    for (const auto& [day, text] : notesByDay_) notes.push_back({day, text});
    return notes;
}

void NotebookModel::ReachDay(int day) {
    // The lower bound makes IsInitialized true from here on, even for day 0. A day of 250 is cut
    // to 100.
    currentDay_ = std::clamp(day, 1, mostNotes);
    // Existing texts stay, as try_emplace adds only what is missing. A jump from day 2 to day 5
    // adds empty notes for 3, 4 and 5.
    for (int each = 1; each <= currentDay_; ++each) notesByDay_.try_emplace(each);
}

std::optional<NotebookPersistenceData> NotebookPersistence::Load() {
    const auto* field = NotebookField();
    if (!field) Log::Error("[Notebook] DataManager does not contain the NotebookData field.");
    // A missing field is logged as an error, but an empty one just means that nothing has been
    // saved yet.
    if (!field || field->value.empty()) return std::nullopt;
    auto notebook = FromJsonText<NotebookPersistenceData>(field->value);
    if (notebook) return *notebook;
    Log::Warning("[Notebook] Ignoring invalid saved data: {}", notebook.Message());
    return std::nullopt;
}

void NotebookPersistence::Save(const NotebookPersistenceData& notebook) {
    // Without the store or its field the notes are not written, and the caller is not told.
    if (auto* field = NotebookField()) field->SetValue(ToJson(notebook).Dump());
}

}  // namespace dezaz::match
