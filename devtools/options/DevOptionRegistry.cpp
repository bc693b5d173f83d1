#include "devtools/options/DevOptionRegistry.h"

#include <map>

namespace dezaz::devtools {

void DevMethod::Invoke(const std::vector<std::string>& texts) const {
    Expect(texts.size() == Parameters.size(), "{} takes {} argument(s)", Name, Parameters.size());
    call(texts);
}

std::vector<DevMethod> DevOptionRegistry::FindAll() const {
    std::multimap<std::pair<bool, std::string>, const DevMethod*> byRank;
    for (const DevMethod& method : methods_) byRank.insert({{!method.IsAMainPresenter, ToLower(method.Name)}, &method});
    std::vector<DevMethod> sorted;
    for (const auto& [rank, method] : byRank) sorted.push_back(*method);
    return sorted;
}

void DevOptionRegistry::Run(std::string_view label, const std::vector<std::string>& texts) const {
    std::vector<std::string> forms;
    for (const DevMethod& method : methods_) {
        if (method.Name != label) continue;
        if (method.Parameters.size() == texts.size()) return method.Invoke(texts);
        forms.push_back(method.Name);
        for (const DevParameter& parameter : method.Parameters) forms.back() += " | " + parameter.name;
    }
    Expect(!forms.empty(), "There is no operation \"{}\"", label);
    Fail("Write it as: {}", Join(forms, ", or "));
}

DevMethod& DevOptionRegistry::AddMethod(std::string label, const Names& names, const Names& typeNames,
                                        decltype(DevMethod::call) call) {
    Expect(names.size() == typeNames.size(), "{} needs a name for each of its parameters", label);
    DevMethod& method = methods_.emplace_back(DevMethod{.Name = std::move(label), .call = std::move(call)});
    for (size_t index = 0; index < names.size(); ++index) method.Parameters.push_back({names[index], typeNames[index]});
    return method;
}

}  // namespace dezaz::devtools
