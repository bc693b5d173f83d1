/*
 * Translates between an enumeration and the server's class names. Writing puts the namespace
 * before the name and the assembly after it; reading strips both again and checks them according
 * to the source.
 */
#include "match/link/contract/TypeNameCodec.h"

#include "match/link/contract/LastMoveCardType.h"
#include "match/link/contract/RoleType.h"
#include "match/link/contract/Wire.h"

namespace dezaz::match {

std::string FullTypeName(RoleType role) {
    return role == RoleType::None ? "" : Format(NS_RESPONSES ".Roles.{}", EnumName(role));
}

std::string FullTypeName(LastMoveCardType card) {
    return card == LastMoveCardType::None ? "" : Format(NS_RESPONSES ".LastMoveCard.{}", EnumName(card));
}

template <class Kind>
bool TypeNameCodec<Kind>::Read(void* value, const JsonNode& json, Reading& reading) const {
    const bool isAuthored = reading.Authored() != nullptr;
    const std::string_view given = (isAuthored ? json : json["$type"]).AsString();
    const std::string_view name = given.substr(0, given.find(','));
    // Takes what follows the last dot. Without a dot, rfind gives npos, and adding 1 wraps to 0,
    // so a short name is kept whole.
    const std::optional<Kind> kind = ParseEnum<Kind>(name.substr(name.rfind('.') + 1));
    // On the wire the namespace must match too, so a role's name under another namespace is
    // refused; an authored file may leave it out.
    if (!kind || (!isAuthored && FullTypeName(*kind) != name)) return reading.Expected("a known type name", json);
    *static_cast<Kind*>(value) = *kind;
    return true;
}

template <class Kind>
JsonNode TypeNameCodec<Kind>::Write(const void* value) const {
    const Kind kind = *static_cast<const Kind*>(value);
    if (kind == Kind::None) return nullptr;
    return {{"$type", FullTypeName(kind) + ", " NS_GAME_RULES}};
}

// The templates are defined in this source file, so each enumeration that uses the codec needs its
// instantiation here to link.
template struct TypeNameCodec<RoleType>;
template struct TypeNameCodec<LastMoveCardType>;

}  // namespace dezaz::match
