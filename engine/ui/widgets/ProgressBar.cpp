#include "engine/ui/widgets/ProgressBar.h"

#include <cmath>

#include "engine/loop/Time.h"
#include "engine/reflect/Reflect.h"

namespace dezaz {

REFLECT(ProgressBar, Base(Component), value_, leftToRight_, fill_, Operation(SetValue))
REFLECT(Spinner, Base(Component), degreesPerSecond)

void ProgressBar::SetValue(float value) {
    value_ = std::isnan(value) ? 0 : Clamp01(value);
    fill_->SetActive(value_ > 0);
    fill_->GetTransform().SetAnchors({leftToRight_ ? 0 : 1 - value_, 0}, {leftToRight_ ? value_ : 1, 1});
}

// An anchor at an edge puts the pivot there too, and it would swing around that.
void Spinner::OnCreated() {
    constexpr Vec2 middle{0.5f, 0.5f};
    Transform& place = GetTransform();
    place.SetAnchoredPosition(place.AnchoredPosition() + place.SizeDelta() * (middle - place.Pivot()));
    place.SetPivot(middle);
}

void Spinner::Update() {
    GetTransform().SetRotation(std::fmod(GetTransform().Rotation() - degreesPerSecond * Time::RealDelta(), 360.f));
}

}  // namespace dezaz
