#pragma once

#include <cstddef>
#include <memory>
#include <string>
#include <string_view>
#include <type_traits>
#include <typeinfo>
#include <vector>

#include "engine/base/Object.h"

namespace dezaz {

class Codec;
class JsonNode;
class Reading;
class TypeInfo;

// By default a template must fill a Ref or a Template, and everything else may be left out.
enum class Need { ByDefault, Required, Optional };

struct FieldInfo {
    std::string_view name;
    const Codec* codec;
    std::size_t offset;
    Need need;

    void* In(void* record) const { return static_cast<std::byte*>(record) + offset; }
    const void* In(const void* record) const { return static_cast<const std::byte*>(record) + offset; }
};

struct OperationInfo {
    std::string_view name;
    bool takesArgument;
    // Reads the argument and calls the operation. Without a target it only checks the argument.
    bool (*invoke)(Object* target, const JsonNode& argument, Reading& reading);
};

// An owned value of a class that is only known at run time.
struct Instance {
    std::shared_ptr<void> address;
    const TypeInfo* type = nullptr;

    // Null unless the value is of the class, by the bases named in the REFLECT lines.
    std::shared_ptr<void> As(const TypeInfo& base) const;
};

// What is known of a class at run time. Without a REFLECT line that is only its short name.
class TypeInfo {
public:
    struct Base {
        const TypeInfo* type;
        std::size_t offset;
    };
    struct Factory {
        void* (*create)() = nullptr;
        void (*destroy)(void* value) = nullptr;
        Object* (*asObject)(void* value) = nullptr;
    };
    struct Description {
        std::string_view fullName;
        std::vector<Base> bases;
        std::vector<FieldInfo> fields;
        std::vector<OperationInfo> operations;
        Factory factory;
    };

    explicit TypeInfo(std::string name) : name_(std::move(name)) {}
    TypeInfo(const TypeInfo&) = delete;

    const std::string& Name() const { return name_; }
    // The name in stored data and on the wire. The short name, unless the REFLECT line gives another.
    std::string_view FullName() const { return own_.fullName.empty() ? std::string_view(name_) : own_.fullName; }
    bool IsReflected() const { return reflected_; }
    bool operator==(const TypeInfo& other) const { return this == &other; }

    // Bases count as far as the REFLECT lines name them.
    const std::vector<Base>& Bases() const { return own_.bases; }
    bool IsA(const TypeInfo& other) const;
    template <class T>
    bool IsA() const;

    // Both include those of the bases; their fields come first.
    const std::vector<FieldInfo>& Fields() const { return allFields_; }
    const FieldInfo* FindField(std::string_view name) const;
    const OperationInfo* FindOperation(std::string_view name) const;

    // Creating needs a public constructor without arguments; without one these give null.
    bool CanCreate() const { return own_.factory.create != nullptr; }
    Instance CreateInstance() const;
    std::unique_ptr<Object> CreateUnique() const;
    // Null too when the class is not a T.
    template <class T = Object>
    std::shared_ptr<T> Create() const;

private:
    friend class TypeRegistry;

    Object* AsObject(void* value) const {
        return value && own_.factory.asObject ? own_.factory.asObject(value) : nullptr;
    }

    std::string name_;
    bool reflected_ = false;
    Description own_;
    std::vector<FieldInfo> allFields_;
};

const TypeInfo& TypeOf(const std::type_info& type);

template <class T>
const TypeInfo& TypeOf() {
    static const TypeInfo& type = TypeOf(typeid(T));
    return type;
}

// The class that the value really is of.
template <class T>
    requires std::is_polymorphic_v<T> && (!std::is_same_v<T, std::type_info>)
const TypeInfo& TypeOf(const T& value) {
    return TypeOf(typeid(value));
}

// By full or short name; null when there is none. Throws when two classes have the name.
const TypeInfo* FindType(std::string_view name);
// Only among the classes that are a `base`, so that others of the same short name do no harm.
const TypeInfo* FindType(std::string_view name, const TypeInfo& base);
// Every reflected class that is a `base`, sorted by name.
std::vector<const TypeInfo*> TypesOfKind(const TypeInfo& base);
// Every reflected class that has the name as its full or short name.
std::vector<const TypeInfo*> TypesNamed(std::string_view name);

void RegisterType(const std::type_info& type, TypeInfo::Description description);

template <class T>
bool TypeInfo::IsA() const {
    return IsA(TypeOf<T>());
}

template <class T>
std::shared_ptr<T> TypeInfo::Create() const {
    const Instance instance = CreateInstance();
    if (T* found = dynamic_cast<T*>(AsObject(instance.address.get()))) return {instance.address, found};
    return std::static_pointer_cast<T>(instance.As(TypeOf<T>()));
}

}  // namespace dezaz
