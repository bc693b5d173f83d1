/*
 * Listens for game events and answers button presses with a UI sound; the kind carried by the
 * press picks the sound in a switch.
 */
#include "classic/session/DezazGameplayEventHandler.h"

#include "classic/ui/ButtonEventHandler.h"
#include "engine/reflect/Reflect.h"
#include "foundation/ui/UiSound.h"

namespace dezaz::classic {
namespace {

data::SoundType SoundOfPress(ButtonSoundType kind) {
    using data::SoundType;
    switch (kind) {
        case ButtonSoundType::Cancel: return SoundType::CancelButton;
        case ButtonSoundType::Confirm: return SoundType::ConfirmButton;
        case ButtonSoundType::Inquiry: return SoundType::InquiryButton;
        case ButtonSoundType::SelectPlayer: return SoundType::SelectPlayer;
        case ButtonSoundType::SelectPlayerError: return SoundType::SelectPlayerError;
        case ButtonSoundType::Close: return SoundType::ClosePopup;
        // Back has no sound of its own and shares the one for opening a popup.
        case ButtonSoundType::Back: return SoundType::OpenPopup;
        // Kinds without a case above fall back to the plain click.
        default: return SoundType::ButtonClick;
    }
}

}  // namespace

REFLECT(DezazGameplayEventHandler, Base(Component))

void DezazGameplayEventHandler::OnEvent(const foundation::GameEvent& event, Object*) {
    // The pointer cast yields null for other event types, so they pass through without a sound.
    if (const auto* press = dynamic_cast<const GenericButtonPressEvent*>(&event))
        foundation::PlayUiSound(SoundOfPress(press->soundType));
}

}  // namespace dezaz::classic
