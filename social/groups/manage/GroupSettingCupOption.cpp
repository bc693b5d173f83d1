/*
 * Offers cup limits as a sorted dropdown and maps the chosen position back to a number through
 * choices_, which keeps the same order as the texts.
 */
#include "social/groups/manage/GroupSettingCupOption.h"

#include <set>

#include "engine/base/Lists.h"
#include "engine/base/Strings.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/Dropdown.h"

namespace dezaz::social {

REFLECT(GroupSettingCupOption, Base(Component), cupRange, maxCupRange, cupCountDropDown)

void GroupSettingCupOption::Setup(int currentCup) {
    // The set sorts the values and drops duplicates: with steps of 100 up to 1000, a current 250
    // lands at index 3, after 0, 100 and 200, while 300 adds no entry.
    std::set<int> choices{currentCup};
    for (int cups = 0; cups <= maxCupRange; cups += cupRange) choices.insert(cups);
    choices_.assign(choices.begin(), choices.end());
    std::vector<std::string> texts;
    for (const int cups : choices_) texts.push_back(PersianNumber(cups));
    cupCountDropDown->SetOptions(std::move(texts));
    cupCountDropDown->SetValue(IndexOf(choices_, currentCup));
}

// Needs Setup first, since at throws while choices_ is empty.
int GroupSettingCupOption::Value() const {
    return choices_.at(cupCountDropDown->Value());
}

}  // namespace dezaz::social
