/*
 * Collects the fields, bases and operations of one class in a description. Register has to come
 * last, as it moves the description out to the type registry.
 */
#include "engine/reflect/Reflect.h"

namespace dezaz {

TypeBuilderBase::TypeBuilderBase() = default;
TypeBuilderBase::~TypeBuilderBase() = default;

void TypeBuilderBase::AddField(const Codec& codec, std::size_t offset, Need need, const char* member,
                               const char* name) {
    std::string_view known = name ? name : member;
    // Only a name taken from the member loses its final underscore: price_ becomes "price", but a
    // name given explicitly stays as written.
    if (!name && known.ends_with('_')) known.remove_suffix(1);
    description_.fields.push_back({known, &codec, offset, need});
}

void TypeBuilderBase::AddBase(const std::type_info& base, std::size_t offset) {
    description_.bases.push_back({&TypeOf(base), offset});
}

void TypeBuilderBase::AddOperation(const OperationInfo& operation) {
    description_.operations.push_back(operation);
}

void TypeBuilderBase::Register(const std::type_info& type, const TypeInfo::Factory& factory) {
    description_.factory = factory;
    RegisterType(type, std::move(description_));
}

}  // namespace dezaz
