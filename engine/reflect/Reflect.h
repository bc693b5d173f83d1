#pragma once

#include <cstddef>

#include "engine/reflect/ForEach.h"
#include "engine/reflect/Json.h"
#include "engine/reflect/Reflected.h"

// Makes a class known to JSON, to templates and to FindType. Write it once, in the .cpp, in the class's namespace:
//
//   REFLECT(Sticker, Base(Item), FullName("Features.Inventory.Sticker"), id, As(isDefault, "default"))
//   REFLECT(ShopPopup, Base(Popup), title, Optional(badge), Required(price), Operation(Buy))
//
//   member            a field, known by its own name less a final underscore
//   As(member, "x")   a field known as "x"
//   Optional(member)  a Ref or Template that a template may leave empty; Optional(member, "x") renames it too
//   Required(member)  a field that templates and JSON must give; Required(member, "x") renames it too
//   Base(Class)       a base class or interface, not a virtual one; its fields and operations come along
//   FullName("A.B")   the class's name in stored data, in configuration and in "$type"
//   Operation(Name)   a method without overloads and with at most one argument, for templates to bind events to
#define REFLECT(Class, ...)                                                            \
    void DescribeType(Class*, [[maybe_unused]] ::dezaz::TypeBuilder<Class>& builder) { \
        using Self [[maybe_unused]] = Class;                                           \
        DEZAZ_FOR_EACH(DEZAZ_ITEM, __VA_ARGS__)                                        \
    }                                                                                  \
    static const ::dezaz::TypeBuilder<Class> DEZAZ_JOIN(reflectedClass, __COUNTER__)(&DescribeType);

#define DEZAZ_ITEM(item) DEZAZ_MARKED_OR(DEZAZ_ITEM_##item, DEZAZ_FIELD(ByDefault, item));
#define DEZAZ_ITEM_As(...) ~, DEZAZ_FIELD(ByDefault, __VA_ARGS__)
#define DEZAZ_ITEM_Optional(...) ~, DEZAZ_FIELD(Optional, __VA_ARGS__)
#define DEZAZ_ITEM_Required(...) ~, DEZAZ_FIELD(Required, __VA_ARGS__)
#define DEZAZ_ITEM_Base(...) ~, (builder.AddBase<__VA_ARGS__>())
#define DEZAZ_ITEM_FullName(name) ~, builder.SetFullName(name)
#define DEZAZ_ITEM_Operation(name) ~, builder.AddOperation<&Self::name>(#name)
#define DEZAZ_FIELD(need, member, ...)                                                                                \
    builder.AddField(::dezaz::codecOf<decltype(Self::member)>, __builtin_offsetof(Self, member), ::dezaz::Need::need, \
                     #member __VA_OPT__(, ) __VA_ARGS__)

namespace dezaz {

class TypeBuilderBase {
public:
    void SetFullName(std::string_view name) { description_.fullName = name; }
    void AddField(const Codec& codec, std::size_t offset, Need need, const char* member, const char* name = nullptr);

protected:
    TypeBuilderBase();
    ~TypeBuilderBase();
    void AddBase(const std::type_info& base, std::size_t offset);
    void AddOperation(const OperationInfo& operation);
    void Register(const std::type_info& type, const TypeInfo::Factory& factory);

private:
    TypeInfo::Description description_;
};

template <class T>
class TypeBuilder : public TypeBuilderBase {
public:
    explicit TypeBuilder(void (*describe)(T*, TypeBuilder&)) {
        describe(nullptr, *this);
        TypeInfo::Factory factory;
        if constexpr (std::is_default_constructible_v<T>) factory = {Create, Destroy};
        if constexpr (std::is_base_of_v<Object, T>) factory.asObject = AsObject;
        Register(typeid(T), factory);
    }

    template <class B>
    void AddBase() {
        static_assert(requires(B* base) { static_cast<T*>(base); }, "Base() takes a public base that is not virtual");
        alignas(T) static std::byte place[sizeof(T)];
        const B* base = reinterpret_cast<T*>(place);
        TypeBuilderBase::AddBase(typeid(B), reinterpret_cast<const std::byte*>(base) - place);
    }

    template <auto method>
    void AddOperation(std::string_view name) {
        TypeBuilderBase::AddOperation(Describe<method>(name, decltype(Parameters(method))()));
    }

private:
    template <class R, class C, class... A>
    static auto Parameters(R (C::*)(A...)) -> void (*)(std::remove_cvref_t<A>...);
    template <class R, class C, class... A>
    static auto Parameters(R (C::*)(A...) const) -> void (*)(std::remove_cvref_t<A>...);

    template <auto method>
    static OperationInfo Describe(std::string_view name, void (*)()) {
        return {name, false, [](Object* target, const JsonNode&, Reading&) {
                    if (target) static_cast<void>((static_cast<T*>(target)->*method)());
                    return true;
                }};
    }

    template <auto method, class A>
    static OperationInfo Describe(std::string_view name, void (*)(A)) {
        return {name, true, [](Object* target, const JsonNode& json, Reading& reading) {
                    A argument{};
                    if (!codecOf<A>.Read(&argument, json, reading)) return false;
                    if (target) static_cast<void>((static_cast<T*>(target)->*method)(std::move(argument)));
                    return true;
                }};
    }

    static void* Create() { return new T(); }
    static void Destroy(void* value) { delete static_cast<T*>(value); }
    static Object* AsObject(void* value) { return static_cast<T*>(value); }
};

}  // namespace dezaz
