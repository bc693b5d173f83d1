/*
 * Shows a special offer's title on its icon; the label must be bound by reflection before Setup
 * writes to it.
 */
#pragma once

#include "engine/graphics/Label.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz::meta {

class SpecialOfferIconPresenter final : public Component {
public:
    void Setup(std::string iconTitleString) { iconTitle->SetText(std::move(iconTitleString)); }

private:
    REFLECTED(SpecialOfferIconPresenter)

    Ref<Label> iconTitle;
};

}  // namespace dezaz::meta
