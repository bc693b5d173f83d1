#pragma once

#include <functional>
#include <tuple>

#include "devtools/options/ArgumentText.h"

namespace dezaz::devtools {

struct DevParameter {
    std::string name;
    std::string typeName;
};

// An operation that a developer can call up by hand.
struct DevMethod {
    // Takes one text for each parameter. If one does not convert, it throws and the operation is not run.
    void Invoke(const std::vector<std::string>& texts) const;

    std::string Name;
    bool IsAMainPresenter = false;
    std::vector<DevParameter> Parameters;
    std::function<void(const std::vector<std::string>&)> call;
};

// The operations of some tools. The kinds of the parameters come from the lambda:
//
//   options.Add("DoctorHeal", {"highlightedPlayersIds"}, [](std::vector<int> ids) { ... });
class DevOptionRegistry {
public:
    using Names = std::vector<std::string>;

    template <class Operation>
    DevMethod& Add(std::string label, const Names& parameterNames, Operation operation) {
        return AddTyped(std::move(label), parameterNames, std::function(std::move(operation)));
    }
    // These come first in the list.
    template <class Operation>
    void AddMain(std::string label, const Names& parameterNames, Operation operation) {
        Add(std::move(label), parameterNames, std::move(operation)).IsAMainPresenter = true;
    }

    // In the order of their adding.
    const std::vector<DevMethod>& Methods() const { return methods_; }
    // The main ones first, then by name.
    std::vector<DevMethod> FindAll() const;
    // Of two operations with one label, the one that takes that many arguments.
    void Run(std::string_view label, const std::vector<std::string>& texts = {}) const;

private:
    template <class Result, class... Parameters>
    DevMethod& AddTyped(std::string label, const Names& names, std::function<Result(Parameters...)> operation) {
        return AddMethod(std::move(label), names, {ArgumentText<std::remove_cvref_t<Parameters>>::TypeName()...},
                         [operation](const std::vector<std::string>& texts) {
                             [[maybe_unused]] auto text = texts.begin();
                             // Braces, so that the texts are converted from left to right.
                             std::tuple<std::remove_cvref_t<Parameters>...> arguments{
                                 ArgumentText<std::remove_cvref_t<Parameters>>::Convert(*text++)...};
                             (void)std::apply(operation, std::move(arguments));
                         });
    }
    DevMethod& AddMethod(std::string label, const Names& names, const Names& typeNames, decltype(DevMethod::call) call);

    std::vector<DevMethod> methods_;
};

}  // namespace dezaz::devtools
