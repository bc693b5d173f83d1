#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {
class Image;
class Label;
}  // namespace dezaz

namespace dezaz::meta {

// The sponsor's icon on the home page.
class SponsoredAdPresenter final : public Component {
public:
    void Execute();

private:
    REFLECTED(SponsoredAdPresenter)

    void OnCreated() override;

    Ref<Image> presenterImage;
    Ref<Label> presenterTitle;
};

}  // namespace dezaz::meta
