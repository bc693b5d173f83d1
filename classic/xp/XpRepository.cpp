/*
 * Holds the backend's table of acts and the mapping from outcomes to act codes. The installer
 * registers the repository and fills the mapping from the configuration, if there is one;
 * otherwise the mapping stays empty. The lookups take the first row of a code as the one that
 * counts.
 */
#include "classic/xp/XpRepository.h"

#include "engine/base/Lists.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "engine/reflect/Reflect.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"

namespace dezaz::classic {
namespace {

struct XpRepositoryManager_ServiceInstaller final : foundation::AbstractSingleServiceInstaller {
    void Install() override {
        XpRepository& repository = RegisterService(std::make_shared<XpRepository>());
        if (const auto keys = Configuration<OutcomeTypeKeyConfigAdapter>())
            repository.actCodes = keys->GetStorageDictionary();
    }
};

}  // namespace

REGISTER_INSTALLER(XpRepositoryManager_ServiceInstaller)
REFLECT(OutcomeTypeKeyConfigAdapter::TypeIntPair, typeName, value)
REFLECT(OutcomeTypeKeyConfigAdapter, Base(foundation::ScriptableConfiguration), entries, keyMappingTextFile)

ActCodes OutcomeTypeKeyConfigAdapter::GetStorageDictionary() const {
    ActCodes codes;
    const auto types = EnumValues<OutcomeType>();
    for (const auto& [typeName, value] : entries) {
        // Cuts off everything up to the last dot or colon: "a.b.WinGameOutcome" becomes
        // "WinGameOutcome". Without either, find_last_of returns npos, and adding 1 wraps it to 0,
        // which keeps the whole name.
        const std::string shortName = typeName.substr(typeName.find_last_of(".:") + 1);
        // The enum's names lack the "Outcome" ending, so it is added before comparing. A name that
        // matches none costs only its own entry.
        const OutcomeType* type =
            FindIf(types, [&](OutcomeType each) { return std::string(EnumName(each)) + "Outcome" == shortName; });
        if (type) {
            codes[*type] = value;
        } else {
            Log::Warning("Type '{}' not found. Ensure it's a fully qualified name.", typeName);
        }
    }
    return codes;
}

void OutcomeTypeKeyConfigAdapter::ExtractKeysFromTextFile() {
    if (!keyMappingTextFile) return Log::Error("No key mapping text file assigned!");
    availableKeys.clear();
    // A "\r\n" turns into two breaks and so yields an empty line, which the blank check drops. A
    // lone "\r" also ends a line.
    for (const std::string& line : Split(ReplaceAll(*keyMappingTextFile, "\r", "\n"), "\n")) {
        if (!IsBlank(line)) availableKeys.emplace_back(Trim(line));
    }
    Log::Info("Extracted {0} keys from text file", availableKeys.size());
}

void OutcomeTypeKeyConfigAdapter::PrintEntriesValues() const {
    if (entries.empty()) return Log::Info("No entries found.");
    std::vector<std::string> values;
    for (const TypeIntPair& entry : entries) {
        if (!entry.value.empty()) values.push_back(entry.value);
    }
    Log::Info("Entry values: {}", Join(values, ", "));
}

// The pointer leads into actionOutcomes and holds only until that vector is changed.
const ActXpDto* XpRepository::FindAct(std::string_view code) const {
    return FindIf(actionOutcomes, [code](const ActXpDto& row) { return row.act && row.act->code == code; });
}

std::vector<ActXpDto> XpRepository::GetServerActData() const {
    std::vector<ActXpDto> rows;
    for (const ActXpDto& row : actionOutcomes) {
        // Compares addresses to keep just the first row of each code: of the codes A, B, A the
        // first two rows remain. The loop variable must stay a reference, since a copy would never
        // have the address that FindAct returns.
        if (row.act && FindAct(row.act->code) == &row) rows.push_back(row);
    }
    return rows;
}

}  // namespace dezaz::classic
