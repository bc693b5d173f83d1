#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "social/groups/api/GroupResponse.h"

namespace dezaz {
class Label;
class LayoutElement;
class TextInput;
}  // namespace dezaz

namespace dezaz::social {

class GroupSearchBtn;

// The search popup's form. The popup grows to hold the answer.
class SearchGroupByNameInputField final : public Component {
    REFLECTED(SearchGroupByNameInputField)

    void Execute();
    void ShowResults(const std::vector<GroupResponse>& groups);
    void ShowToolTip();

    Ref<TextInput> groupNameInputField, groupIdInputField;
    Ref<Label> errorMessage, errorMessageForInvalidGroupId;
    Ref<LayoutElement> resultsArea;
    Ref<GroupSearchBtn> results;
    float heightForNotFound = 0, heightForSearchResults = 0;
};

}  // namespace dezaz::social
