#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

namespace dezaz::match {

struct DayNoteData {
    // The blind day has note 1, and day n note n + 1.
    int dayNumber = 1;
    std::string note;
};

struct NotebookPersistenceData {
    std::string matchId;
    std::vector<DayNoteData> notes;
};

// The player's notes on one match. Only that of the newest day can change.
class NotebookModel {
public:
    // Stored notes count only if they are of this match. Those that it has of this match already stay.
    void Initialize(const std::string& matchId, int currentDay,
                    const std::optional<NotebookPersistenceData>& savedData);
    bool TryAdvanceToDay(int day);
    bool TryUpdateCurrentNote(int day, std::string text);

    bool IsInitialized() const { return currentDay_ > 0; }
    int CurrentDay() const { return currentDay_; }
    std::vector<DayNoteData> Notes() const;
    NotebookPersistenceData CreatePersistenceData() const { return {matchId_, Notes()}; }

private:
    void ReachDay(int day);

    std::string matchId_;
    int currentDay_ = 0;
    std::map<int, std::string> notesByDay_;
};

// The notes of the last match, in the local store.
namespace NotebookPersistence {

// Nothing when none are stored, or when they cannot be read.
std::optional<NotebookPersistenceData> Load();
void Save(const NotebookPersistenceData& notebook);

}  // namespace NotebookPersistence

}  // namespace dezaz::match
