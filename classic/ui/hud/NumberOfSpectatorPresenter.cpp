/*
 * Writes the number of spectators in Persian digits; each call replaces the text, and the count
 * itself isn't kept.
 */
#include "classic/ui/hud/NumberOfSpectatorPresenter.h"

#include "engine/base/Strings.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::classic {

REFLECT(NumberOfSpectatorPresenter, Base(Component), txtNumber)

void NumberOfSpectatorPresenter::UpdateCounter(int count) {
    txtNumber->SetText(PersianNumber(count));
}

}  // namespace dezaz::classic
