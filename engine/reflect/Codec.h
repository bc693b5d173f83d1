#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "engine/json/JsonNode.h"

namespace dezaz {

class LinkCodec;
class ListCodec;
class Object;
struct Instance;

// What an authored file (a template, a configuration asset) can name besides plain values.
class AuthoredSource {
public:
    virtual Result<Object*> FindLink(std::string_view name, const LinkCodec& wanted) = 0;
    virtual Result<Instance> LoadAsset(std::string_view path) = 0;

protected:
    ~AuthoredSource() = default;
};

// One run of reading. JSON may hold members that we do not know; an authored file may not, and it gives every
// value as text.
class Reading {
public:
    explicit Reading(AuthoredSource* source = nullptr) : source_(source) {}

    AuthoredSource* Authored() const { return source_; }

    // These return false, for a codec to pass on. FailedIn adds a step to the front of the bad member's path.
    bool Fail(std::string problem);
    bool Expected(std::string_view wanted, const JsonNode& found);
    bool FailedIn(std::string_view member);
    bool FailedAt(std::size_t index);
    std::string Problem() const;

private:
    AuthoredSource* source_;
    std::string path_;
    std::string problem_;
};

// While a tree is copied: gives the copy of an object inside the tree, and any other object itself.
class Counterparts {
public:
    virtual Object* Of(Object* original) const = 0;

protected:
    ~Counterparts() = default;
};

// Reads, writes and copies the values of one type. There is one per member type, not per class, and all the logic
// is compiled once, which is what keeps a reflected class cheap to build.
class Codec {
public:
    virtual bool Read(void* value, const JsonNode& json, Reading& reading) const = 0;
    virtual JsonNode Write(const void* value) const = 0;
    virtual void Copy(void* to, const void* from, const Counterparts& counterparts) const = 0;

    // Whether null is a value of the type. A member of another type keeps its default when it meets null.
    virtual bool IsNullable() const { return false; }
    virtual bool IsRequiredByDefault() const { return false; }
    virtual const LinkCodec* AsLink() const { return nullptr; }
    virtual const ListCodec* AsList() const { return nullptr; }

protected:
    ~Codec() = default;
};

// To teach JSON and templates a new type, specialise this in the type's own header, usually from TextCodec.
// Every other class counts as a record with a REFLECT line.
template <class T>
struct CodecFor;

template <class T>
inline constexpr CodecFor<T> codecOf{};

template <class T>
struct ValueCodec : Codec {
    void Copy(void* to, const void* from, const Counterparts&) const override {
        *static_cast<T*>(to) = *static_cast<const T*>(from);
    }
};

// For a type that is written as one text, such as a name:
//
//   template <>
//   struct CodecFor<Sprite> : TextCodec<Sprite> {
//       Result<Sprite> Parse(std::string_view name) const override;
//       std::string Print(const Sprite& sprite) const override;
//   };
template <class T>
struct TextCodec : ValueCodec<T> {
    virtual Result<T> Parse(std::string_view text) const = 0;
    virtual std::string Print(const T& value) const = 0;

    bool Read(void* value, const JsonNode& json, Reading& reading) const override {
        if (!json.IsString()) return reading.Expected("a text", json);
        Result<T> parsed = Parse(json.AsString());
        if (!parsed) return reading.Fail(parsed.Message());
        *static_cast<T*>(value) = std::move(*parsed);
        return true;
    }
    JsonNode Write(const void* value) const override { return Print(*static_cast<const T*>(value)); }
};

// Lets authored files give a Color or a float by name. The theme says once, at file scope:
//
//   const ValueNames<Color> themeColors(&FindThemeColor);
template <class T>
struct ValueNames {
    using Finder = std::optional<T> (*)(std::string_view name);

    explicit ValueNames(Finder finder) { finder_ = finder; }
    static std::optional<T> Find(std::string_view name) { return finder_ ? finder_(name) : std::nullopt; }

private:
    static inline Finder finder_ = nullptr;
};

}  // namespace dezaz
