/*
 * Answers questions about a class at run time by walking the base links recorded for it. Kinship
 * tests and pointer conversion share one search that adds up offsets, so a cast needs no static
 * type. Creation goes through the recorded factory, and the result is owned either as an Object or
 * through the factory's own destroy function.
 */
#include "engine/reflect/TypeInfo.h"

#include <optional>

namespace dezaz {
namespace {

// Depth first, taking the first path found. A base at offset 16 that holds the wanted class at 8
// gives 24. A result of 0 is a match, so test for a value, not for zero.
std::optional<std::size_t> OffsetOfBase(const TypeInfo& type, const TypeInfo& wanted) {
    if (type == wanted) return 0;
    for (const TypeInfo::Base& base : type.Bases()) {
        if (const auto further = OffsetOfBase(*base.type, wanted)) return base.offset + *further;
    }
    return std::nullopt;
}

}  // namespace

std::shared_ptr<void> Instance::As(const TypeInfo& base) const {
    const auto offset = address ? OffsetOfBase(*type, base) : std::nullopt;
    if (!offset) return nullptr;
    // Shares ownership of the whole value while pointing at the base inside it.
    return {address, static_cast<std::byte*>(address.get()) + *offset};
}

bool TypeInfo::IsA(const TypeInfo& other) const {
    return OffsetOfBase(*this, other).has_value();
}

const FieldInfo* TypeInfo::FindField(std::string_view name) const {
    // Backwards, because own fields come last and so win over a base's field of the same name.
    for (auto field = allFields_.rbegin(); field != allFields_.rend(); ++field) {
        if (field->name == name) return &*field;
    }
    return nullptr;
}

const OperationInfo* TypeInfo::FindOperation(std::string_view name) const {
    for (const OperationInfo& operation : own_.operations) {
        if (operation.name == name) return &operation;
    }
    for (const Base& base : own_.bases) {
        if (const OperationInfo* inherited = base.type->FindOperation(name)) return inherited;
    }
    return nullptr;
}

Instance TypeInfo::CreateInstance() const {
    if (!CanCreate()) return {nullptr, this};
    void* created = own_.factory.create();
    // An Object must be owned as an Object, or it could not hand out shares of itself.
    if (Object* object = AsObject(created)) return {{std::shared_ptr<Object>(object), created}, this};
    return {{created, own_.factory.destroy}, this};
}

std::unique_ptr<Object> TypeInfo::CreateUnique() const {
    // Classes that are no Object are refused before anything is created, as the unique_ptr could
    // not delete them.
    if (!CanCreate() || !own_.factory.asObject) return nullptr;
    return std::unique_ptr<Object>(AsObject(own_.factory.create()));
}

}  // namespace dezaz
