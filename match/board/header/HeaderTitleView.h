#pragma once

#include <string>

#include "engine/reflect/Reflected.h"
#include "match/scene/MatchViews.h"

namespace dezaz::match {

class TypedText;

// Says what is happening: erases the title before, then types the new one.
class HeaderTitleView final : public UnityView {
public:
    void SetTitle(std::string title);

private:
    REFLECTED(HeaderTitleView)
    Ref<TypedText> titleText;
};

}  // namespace dezaz::match
