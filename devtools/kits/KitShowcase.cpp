/*
 * Fills a scene with sample titles, buttons, currency counts and a reward tooltip as soon as it
 * starts, taking sprites and fonts by name from the repositories. Two further operations run on
 * demand: one throws a copy of a card, the other passes sample build files through both parsers
 * and shows the result in a label.
 */
#include "devtools/harnesses/cardgame/DevManager.h"
#include "devtools/harnesses/cardgame/TooltipPresenter.h"
#include "devtools/harnesses/cardgame/VarrikPathMove.h"
#include "devtools/kits/AndroidManifestParser.h"
#include "devtools/kits/ElementFactories.h"
#include "devtools/kits/ElementRepositories.h"
#include "devtools/kits/LauncherTemplateParser.h"
#include "engine/base/Files.h"
#include "engine/device/TemporaryFolder.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"

namespace dezaz::devtools {

// One of everything that the kits and the card game's components can make.
class KitShowcase final : public Component {
    REFLECTED(KitShowcase)

    void OnStart() override {
        ShowElements();
        rewards->Setup(250, 3, 0);
        devConfigurer->RegisterSelf(foundation::ServiceLocator::Find<foundation::ConfigurationManager>());
        devFlag->SetText(Format("Developer flag: {}", std::make_shared<DevManager>()->IsDev()));
    }

    void ShowElements() {
        const TextStyle* font = fonts->GetFontAssetByName("Button");
        const Sprite coin = icons->GetSpriteByName("Coin");
        // Execute gives null only for an empty label, and the labels here are fixed, so the result
        // is not looked at.
        CreateTitleUseCase::Execute({"عنوان صفحه", TitleColor::Orange, TitleType::Page, font}, pageTitle.Get());
        for (const TitleColor color : {TitleColor::White, TitleColor::Black, TitleColor::Green})
            CreateTitleUseCase::Execute({"عنوان", color, TitleType::popUp, fonts->GetFontAssetByName("Plain")},
                                        titles.Get());

        // The values go by position, so a change in the order of the configuration's members has
        // to be followed here.
        ButtonConfiguration button{"خرید", {340, 110}, true, true, buttonSprites->GetSpriteByName("Gold"),
                                   true,   true,       coin, font};
        CreateButtonUseCase::Execute(button, buttons.Get());
        // The same configuration serves again with three flags off. The coin sprite stays in it,
        // so the second button differs by its flags alone.
        button.IsInteractable = button.HasShineEffect = button.HasCurrencyIcon = false;
        CreateButtonUseCase::Execute(button, buttons.Get());

        for (const auto style :
             {CurrencyCountStyle::Compact, CurrencyCountStyle::Standard, CurrencyCountStyle::Large}) {
            UnityCurrencyCountFactory::CreateCurrencyCount(
                {CurrencyCountType::Coin, style, "۱۲۰۰", font, {}, backgrounds->GetSpriteByName("Plate"), coin},
                counts.Get());
        }
    }

    void ThrowCard() {
        // A copy is thrown and the original stays where it is, ready for the next throw. The copy
        // is switched on explicitly, so the original may be inactive.
        VarrikPathMove& thrown = *Instantiate(card, card->GetObject().Parent());
        thrown.SetActive(true);
        const Vec2 start = card->GetTransform().WorldPosition();
        // The end is relative to the start: a card at (100, 50) is given (700, 950).
        thrown.Setup(start, start + Vec2{600, 900}, 1);
    }

    void RewriteBuildFiles() {
        // Has to outlive the launcher parser, which reads its file a second time in
        // RegenerateLauncher.
        const TemporaryFolder folder;
        const std::string manifestPath = folder.Path() + "/manifest", launcherPath = folder.Path() + "/launcher";
        Expect(WriteFileAtomically(manifestPath, sampleManifest) && WriteFileAtomically(launcherPath, sampleLauncher),
               "The samples cannot be written");
        const auto manifest = AndroidManifestParser::ParseAndroidManifest(manifestPath);
        manifest->AddNodeAsChild(
            std::make_shared<ManifestNode>(ManifestNode{"uses-permission", {{"android:name", "BILLING"}}}));
        LauncherTemplateParser launcher(launcherPath);
        // The getter gives a reference to the parser's own list, so the added pair appears in the
        // regenerated text. The file itself is not changed.
        launcher.GetManifestPlaceHolders().emplace_back("market", "sample");
        buildFiles->SetText(AndroidManifestParser::RegenerateAndroidManifest(*manifest) +
                            launcher.RegenerateLauncher());
    }

    static constexpr const char* sampleManifest =
        R"(<manifest xmlns:android="urn:sample"><application android:label="A &amp; B"/></manifest>)";
    // The comma in "1,2" and the slashes in the link stand inside strings, so they must neither
    // split an item nor begin a comment.
    static constexpr const char* sampleLauncher =
        R"(defaultConfig { manifestPlaceholders = [link: "dravok://game", sizes: "1,2"] })";

    std::shared_ptr<const NamedSpriteRepository> buttonSprites, icons, backgrounds;
    std::shared_ptr<const FontRepository> fonts;
    std::shared_ptr<const DevConfigurer> devConfigurer;
    Ref<SceneObject> pageTitle, titles, buttons, counts;
    Ref<RewardTooltipItemPresenter> rewards;
    Ref<VarrikPathMove> card;
    Ref<Label> devFlag, buildFiles;
};

REFLECT(KitShowcase, Required(buttonSprites), Required(icons), Required(backgrounds), Required(fonts),
        Required(devConfigurer), pageTitle, titles, buttons, counts, rewards, card, devFlag, buildFiles,
        Operation(ThrowCard), Operation(RewriteBuildFiles))

}  // namespace dezaz::devtools
