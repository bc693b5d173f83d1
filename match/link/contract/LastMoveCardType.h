#pragma once

#include "match/link/contract/TypeNameCodec.h"

namespace dezaz::match {

enum class LastMoveCardType { None, BeautifulMind, FaceOff, GreenPath, IdentityDisclosure, SilenceOfLambs };
REFLECT_ENUM(LastMoveCardType, None, As(BeautifulMind, "BeautifulMindType"), As(FaceOff, "FaceOffType"),
             As(GreenPath, "GreenPathType"), As(IdentityDisclosure, "IdentityDisclosureType"),
             As(SilenceOfLambs, "SilenceOfLambsType"))

// The name of the server's class with its namespace; empty for None.
std::string FullTypeName(LastMoveCardType card);

}  // namespace dezaz::match

template <>
struct dezaz::CodecFor<dezaz::match::LastMoveCardType> : match::TypeNameCodec<match::LastMoveCardType> {};
