#include "engine/graphics/Image.h"
#include "engine/graphics/Screen.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"

namespace dezaz {

// Reads the scene that comes next and has its pictures decoded in the background, so that it opens at once.
class ScenePreloader final : public Component {
private:
    REFLECTED(ScenePreloader)

    void OnStart() override { StartRoutine(Preload()); }

    Routine Preload() {
        // This scene's own first picture goes first; and where nothing is drawn, nothing needs decoding.
        co_await Until([before = Screen::PresentedFrames()] { return Screen::PresentedFrames() > before; });
        std::vector<Texture> textures;
        for (const Image* image : Prototype(Template::Find("Scenes/" + scene_)).GetComponentsInChildren<Image>()) {
            textures.push_back(image->GetSprite().GetTexture());
        }
        Texture::DecodeAhead(std::move(textures));
    }

    std::string scene_;
};

REFLECT(ScenePreloader, Required(scene_))

}  // namespace dezaz
