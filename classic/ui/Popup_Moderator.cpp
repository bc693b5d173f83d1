/*
 * Writes a narrator's message letter by letter to a typing sound, shows what belongs to it, and
 * reports back when it goes. Setup stores the callback, starts Tell and chooses the display by the
 * entry's actual type. The writing time, taken from the text's length, also times the sound and
 * the flight in PointAt. Tell and OnDestroyed share onClosed_: whichever comes first takes it, so
 * the callback is not run twice.
 */
#include "classic/ui/Popup_Moderator.h"

#include "classic/ui/ModeratorData.h"
#include "data/services/sound/AudioManager.h"
#include "engine/base/Log.h"
#include "engine/base/Utf8.h"
#include "engine/graphics/GraphicTweens.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/loop/MainThread.h"
#include "engine/loop/Time.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/tween/Tweens.h"
#include "foundation/locator/ServiceLocator.h"

namespace dezaz::classic {
namespace {

constexpr float moderatorSecondsPerLetter = 0.07f;
constexpr Vec2 sceneSize{660, 440};

}  // namespace

REFLECT(Popup_Moderator, Base(foundation::BasePopup), imageTransform, mainImage, message)

Popup_Moderator* Popup_Moderator::Setup(const ModeratorData& entry, Action onCloseCurrentModerator) {
    // Decoded first, so that length and prefixes count whole code points and no cut falls inside a
    // multi-byte character.
    const std::u32string text = DecodeUtf8(entry.message);
    // A text of 50 letters takes 3.5 seconds.
    const float writeTime = text.size() * moderatorSecondsPerLetter;
    onClosed_ = std::move(onCloseCurrentModerator);
    StartRoutine(Tell(text));
    if (auto* audio = foundation::ServiceLocator::TryFind<data::AudioManager>()) {
        audio->PlaySound(data::SoundType::TypingSound, 1, 0, writeTime);
    }

    if (const auto* picture = dynamic_cast<const SingleSprite*>(&entry); picture && picture->sprite) {
        mainImage->SetSprite(picture->sprite);
        mainImage->GetTransform().SetSize(sceneSize);
    } else if (const auto* single = dynamic_cast<const SingleTransform*>(&entry); single && single->image) {
        PointAt(*single->image, writeTime);
    } else if (const auto* list = dynamic_cast<const GameObjectList*>(&entry); list && !list->gameObjects.empty()) {
        LineUp(list->gameObjects);
    }
    return this;
}

// One or two boards are enlarged and many shrink, so that the row fills the card.
void Popup_Moderator::LineUp(const std::vector<Ref<SceneObject>>& objects) {
    constexpr float rowWidth = 760;
    mainImage->SetActive(false);
    for (const Ref<SceneObject>& object : objects) {
        if (!object) continue;
        Transform& place = object->GetTransform();
        // The smallest limit wins. For boards of 200 by 220, five give min(1.3, 2, 0.76) = 0.76,
        // while two give min(1.3, 2, 1.9) = 1.3.
        const float scale = std::min(
            {1.3f, sceneSize.y / place.Size().y, rowWidth / static_cast<float>(objects.size()) / place.Size().x});
        object->SetParent(imageTransform.Get());
        place.SetScale(scale);
        place.SetSize(place.Size() * scale);
        object->SetActive(true);
    }
}

// The match waits for this card, so it answers also when something else closes it.
void Popup_Moderator::OnDestroyed() {
    // Still set only if Tell has not taken it. It is posted rather than called in the middle of
    // the destruction.
    if (onClosed_) MainThread::Post(std::move(onClosed_));
    BasePopup::OnDestroyed();
}

// Takes the text by value, since the routine outlives the local string in Setup.
Routine Popup_Moderator::Tell(std::u32string text) {
    const double start = Time::Now();
    for (size_t shown = 0; shown < text.size();) {
        // Counted from the clock, not by frames, so a slow frame catches up: after 1 second 14
        // letters are shown.
        shown = std::min(text.size(), static_cast<size_t>((Time::Now() - start) / moderatorSecondsPerLetter));
        message->SetText(EncodeUtf8(text.substr(0, shown)));
        co_await NextFrame();
    }
    co_await Seconds(2);
    Log::Info("close moderator");
    // The exchange empties onClosed_, so OnDestroyed finds nothing left to post.
    Close([this] { Call(std::exchange(onClosed_, {})); });
}

// A copy stands on a disc in the popup, and flies back to the element when the text has been written.
void Popup_Moderator::PointAt(SceneObject& element, float writeTime) {
    mainImage->SetSprite({});
    mainImage->SetSkin("violetDisc");
    SceneObject& copy = *Instantiate(element, mainImage);
    copy.GetTransform().SetAnchors({0.5f, 0.5f}, {0.5f, 0.5f});
    copy.GetTransform().SetSize(element.GetTransform().Size());
    copy.GetTransform().SetAnchoredPosition({});
    // A copy of an inactive element has to be switched on to be seen.
    copy.SetActive(true);
    copy.GetTransform().SetScale(1.8f);
    element.SetActive(false);
    // For 30 letters, written in 2.1 seconds, the flight starts at 2.85 and lands at 4.1, which is
    // writeTime + 2, just when the element is shown again.
    Tweens::Fade(*mainImage, 0, 0.4f).SetDelay(writeTime + 0.75f);
    Tweens::Scale(copy, 1, 1.25f).SetDelay(writeTime + 0.75f);
    Tweens::WorldMove(copy, element.GetTransform().WorldPosition(), 1.25f)
        .SetEase(Ease::InOutQuad)
        .SetDelay(writeTime + 0.75f);
    // The element's own tween, so that it comes back even if the popup is closed early.
    Tweens::DelayedCall(&element, writeTime + 2, [&element] { element.SetActive(true); });
}

}  // namespace dezaz::classic
