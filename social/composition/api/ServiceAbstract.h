#pragma once

#include <any>
#include <exception>
#include <string>

#include "engine/base/Action.h"
#include "engine/base/Object.h"
#include "engine/base/Ref.h"

namespace dezaz {
class Component;
}

namespace dezaz::social {

// Stands for a part that a service does not have.
struct Empty {};

// What a component hands to its service. A part that is left out keeps the value of the call before.
struct ExecuteDto {
    // The widgets of the variant, and those that all variants share.
    std::any Fields;
    std::any BaseFields;
    std::any Dto;
    Callback<const std::any&> OnResponse;
    // For routines and tweens, which a service cannot own.
    Component* component = nullptr;
};

// One variant of an action. A request that outlives the operation keeps the service by shared_from_this.
class IService : public Object {
public:
    // A part of the wrong type fails. A failure of the operation is logged, and goes to HandleException.
    void Execute(const ExecuteDto& parts);

    // Set by the facade.
    std::string Action;
    std::string Identifier;

protected:
    virtual void Operation() = 0;
    virtual void HandleException(const std::exception&) {}

    template <class T>
    void Store(const std::any& part, T& slot) const {
        if (!part.has_value()) return;
        const T* value = std::any_cast<T>(&part);
        if (!value) FailForWrongPart();
        slot = *value;
    }

    Ref<Component> component;
    Callback<const std::any&> onResponse;

private:
    virtual void StoreParts(const ExecuteDto& parts) = 0;
    [[noreturn]] void FailForWrongPart() const;
};

template <class TDto = Empty, class TBaseFields = Empty, class TFields = Empty>
class ServiceAbstract : public IService {
protected:
    TFields fields{};
    TBaseFields baseFields{};
    TDto dto{};

private:
    void StoreParts(const ExecuteDto& parts) final {
        Store(parts.Fields, fields);
        Store(parts.BaseFields, baseFields);
        Store(parts.Dto, dto);
    }
};

}  // namespace dezaz::social
