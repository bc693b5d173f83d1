/*
 * Runs both sticker presenters from their real templates, with local assets and a real toast
 * controller. Show sets one up with a callback that notes the reported ids in taps, and the tests
 * then compare colours, toasts, taps and the animation's clock.
 */
#include "data/assets/resolution/AssetManagerServiceImplementation.h"
#include "data/assets/stickers/StickerSpineItemPresenter.h"
#include "data/assets/stickers/StickerSpriteItemPresenter.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Label.h"
#include "engine/graphics/animation/SkeletonGraphic.h"
#include "engine/scene/Scene.h"
#include "engine/templates/Instantiate.h"
#include "engine/testing/EngineTest.h"
#include "engine/ui/widgets/Button.h"
#include "foundation/ui/toast/ToastController.h"

namespace dezaz::data {
namespace {

class StickerItemPresenterTest : public EngineTest {
protected:
    StickerItemPresenterTest() {
        AssetManagerServiceImplementation_Installer().Install();
        foundation::ServiceLocator::Register(std::make_shared<foundation::ToastController>());
        foundation::ServiceLocator::Find<foundation::ToastController>().SetToastParent();
    }

    // As a picker does it.
    StickerItemPresenter& Show(const std::string& id, bool isOwned) {
        const auto sticker = LocalAssets().GetAssetOfType<StickerAsset>(id);
        // Has to precede Setup, which reads the flag once to choose the tint.
        sticker->isOwned = isOwned;
        const bool isStill = sticker->GetSuitableType() == StickerType::Sprite;
        auto& presenter = *Instantiate<StickerItemPresenter>(
            Template::Find(isStill ? "StickerSpriteItemPresenter" : "StickerSpineItemPresenter"));
        presenter.Setup(sticker, [this](const std::string& tapped) { taps.push_back(tapped); });
        return presenter;
    }

    std::vector<std::string> taps;
};

TEST_F(StickerItemPresenterTest, OnlyOwnedStickersAreBrightAndReportTheirTap) {
    // Each kind has its own toast wording, so the word also tells which presenter answered the
    // tap.
    for (const auto& [id, toastWord] : {std::pair{"3", "تهیه"}, {"spine_1", "خریداری"}}) {
        for (const bool isOwned : {true, false}) {
            const auto& presenter = Show(id, isOwned);
            presenter.sendButton->Click();
            EXPECT_EQ(presenter.GetObject().Children().at(0)->GetComponent<Graphic>()->GetColor().r,
                      isOwned ? 1 : 0.275f);
            // An owned sticker may leave no label at all, so the list is checked before its first
            // entry is read.
            const auto toasts = Scene::FindAll<Label>();
            EXPECT_EQ(!toasts.empty() && Contains(toasts[0]->Text(), toastWord), !isOwned) << id;
            // Outlasts the toasts of 1 and 1.5 seconds; otherwise the owned round of the next
            // sticker would still find the label of the one before.
            RunFor(3);
        }
    }
    // Of the four clicks only the two on owned stickers arrive, in the order of the loop.
    EXPECT_EQ(taps, (std::vector<std::string>{"3", "spine_1"}));
}

TEST_F(StickerItemPresenterTest, AnAnimationStartsAtTheEndOfEachFrameThatEnablesIt) {
    auto& presenter = Show("spine_2", true);
    const auto& figure = *presenter.GetObject().GetComponentInChildren<SkeletonGraphic>();
    // Setup has enabled the object, but playing waits for a frame, so no animation is named yet.
    EXPECT_EQ(figure.CurrentAnimation(), "");
    RunFor(0.5);
    EXPECT_GT(figure.TrackTime(), 0.4);
    presenter.SetActive(false);
    presenter.SetActive(true);
    Step();
    // Back at 0 from more than 0.4, so enabling restarts the animation and does not resume it.
    EXPECT_EQ(figure.TrackTime(), 0);
}

}  // namespace
}  // namespace dezaz::data
