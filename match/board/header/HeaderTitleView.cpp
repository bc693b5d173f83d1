/*
 * Puts the digits of a title into Persian form and hands it to the TypedText to type.
 */
#include "match/board/header/HeaderTitleView.h"

#include "engine/base/Strings.h"
#include "engine/reflect/Reflect.h"
#include "match/board/views/TypedText.h"

namespace dezaz::match {

REFLECT(HeaderTitleView, titleText)

void HeaderTitleView::SetTitle(std::string title) {
    titleText->Type(ToPersianDigits(title), 0.05f);
}

}  // namespace dezaz::match
