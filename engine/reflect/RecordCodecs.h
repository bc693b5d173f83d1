/*
 * Connects classes, shared pointers and scene links to the codec system. The three free functions
 * do the work for a record from its TypeInfo, and the codec classes add the rules for owning a
 * record or referring to an object. The CodecFor templates at the end of each group supply only
 * what depends on the type: the TypeInfo, the casts and the access to the pointer.
 */
#pragma once

#include <memory>

#include "engine/base/Ref.h"
#include "engine/reflect/Codec.h"
#include "engine/reflect/TypeInfo.h"

namespace dezaz {

// In these functions record must be the address of an object of exactly this type, since the field
// offsets count from there.
bool ReadRecord(const TypeInfo& type, void* record, const JsonNode& json, Reading& reading);
JsonNode WriteRecord(const TypeInfo& type, const void* record);
void CopyRecord(const TypeInfo& type, void* to, const void* from, const Counterparts& counterparts);
// Whether an authored file has to give the field.
bool MustBeAuthored(const FieldInfo& field);

class RecordCodec : public Codec {
public:
    bool Read(void* record, const JsonNode& json, Reading& reading) const override;
    JsonNode Write(const void* record) const override;
    void Copy(void* to, const void* from, const Counterparts& counterparts) const override;

protected:
    virtual const TypeInfo& Type() const = 0;
};

// The primary template, used when no specialization fits T. A class becomes a record, and a raw
// pointer stops at the assertion.
template <class T>
struct CodecFor : RecordCodec {
    static_assert(std::is_class_v<T>, "This type cannot be reflected; hold a scene object by Ref, not by pointer");
    const TypeInfo& Type() const override { return TypeOf<T>(); }
};

// A shared_ptr to a record. In an authored file, a text is the path of a configuration asset. Copies share the record.
class PointerCodec : public Codec {
public:
    bool Read(void* pointer, const JsonNode& json, Reading& reading) const override;
    bool IsNullable() const override { return true; }

protected:
    JsonNode WriteTarget(const TypeInfo& type, const void* record) const;

    // The declared class, which may be a base of the object the pointer holds.
    virtual const TypeInfo& Type() const = 0;
    virtual void Set(void* pointer, const std::shared_ptr<void>& record) const = 0;

private:
    Result<Instance> CreateTarget(const JsonNode& json) const;
};

template <class T>
struct CodecFor<std::shared_ptr<T>> : PointerCodec {
    using Pointer = std::shared_ptr<T>;

    const TypeInfo& Type() const override { return TypeOf<T>(); }
    // The cast from void does not adjust the address, so record must already point to the T part
    // of the object, as PointerCodec::Read ensures with As(Type()).
    void Set(void* pointer, const std::shared_ptr<void>& record) const override {
        *static_cast<Pointer*>(pointer) = std::static_pointer_cast<T>(record);
    }
    void Copy(void* to, const void* from, const Counterparts&) const override {
        *static_cast<Pointer*>(to) = *static_cast<const Pointer*>(from);
    }
    JsonNode Write(const void* pointer) const override {
        const T* record = static_cast<const Pointer*>(pointer)->get();
        if constexpr (std::is_polymorphic_v<T>) {
            // The cast to void gives the start of the complete object, which matches the field
            // offsets of its actual type; the T part may begin further in.
            if (record) return WriteTarget(TypeOf(*record), dynamic_cast<const void*>(record));
        }
        return WriteTarget(Type(), record);
    }
};

// A Ref. Only an authored file can name its target; JSON leaves it out.
class LinkCodec : public Codec {
public:
    bool Read(void* link, const JsonNode& json, Reading& reading) const override;
    // Records leave links out, so this null appears only elsewhere: a list of two links is written
    // as [null, null].
    JsonNode Write(const void*) const override { return nullptr; }
    void Copy(void* to, const void* from, const Counterparts& counterparts) const override;
    // A field that holds a link must therefore be given in an authored file unless it is marked
    // Optional.
    bool IsRequiredByDefault() const override { return true; }
    const LinkCodec* AsLink() const override { return this; }

    virtual const TypeInfo& TargetType() const = 0;
    virtual bool Accepts(Object& target) const = 0;
    virtual Object* Get(const void* link) const = 0;
    virtual void Set(void* link, Object* target) const = 0;
};

template <class T>
struct CodecFor<Ref<T>> : LinkCodec {
    const TypeInfo& TargetType() const override { return TypeOf<T>(); }
    bool Accepts(Object& target) const override { return dynamic_cast<T*>(&target) != nullptr; }
    Object* Get(const void* link) const override {
        return const_cast<Object*>(AsObject(static_cast<const Ref<T>*>(link)->Get()));
    }
    // A null target, or one that is not a T, leaves the Ref empty without an error.
    void Set(void* link, Object* target) const override { *static_cast<Ref<T>*>(link) = dynamic_cast<T*>(target); }
};

}  // namespace dezaz
