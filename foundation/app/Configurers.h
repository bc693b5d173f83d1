#pragma once

#include "engine/base/Log.h"
#include "engine/reflect/TypeInfo.h"
#include "foundation/app/ConfigurationManager.h"

namespace dezaz::foundation {

// Several configurers for one class, in order. A failing one stops the rest.
template <class T>
class CompositeConfigurer final : public Configurer<T> {
public:
    void AddConfigurer(std::shared_ptr<const Configurer<T>> configurer) {
        configurers_.push_back(std::move(configurer));
    }

    void Configure(T& entity) const override {
        for (const auto& configurer : configurers_) configurer->Configure(entity);
    }

private:
    std::vector<std::shared_ptr<const Configurer<T>>> configurers_;
};

// Settings made in code. A failing one is logged and skipped.
template <class T>
class DynamicConfigurer final : public Configurer<T> {
public:
    void AddConfigAction(Callback<T&> action) { configActions_.push_back(std::move(action)); }

    void Configure(T& entity) const override {
        for (size_t index = 0; index < configActions_.size(); ++index) TryExecute(index, entity);
    }

private:
    void TryExecute(size_t index, T& entity) const {
        try {
            configActions_[index](entity);
        } catch (const std::exception& failure) {
            Log::Error("Error executing config command {0} on {1} \n Reason: {2}", index, TypeOf<T>().Name(),
                       failure.what());
        }
    }

    std::vector<Callback<T&>> configActions_;
};

// For a configurer whose service changes the assets it is given: the loaded ones are shared.
template <class T>
std::vector<std::shared_ptr<T>> ShallowCopy(const std::vector<std::shared_ptr<T>>& assets) {
    std::vector<std::shared_ptr<T>> copies;
    for (const auto& asset : assets) copies.push_back(std::make_shared<T>(*asset));
    return copies;
}

}  // namespace dezaz::foundation
