/*
 * Declares the component behind one game's row, which passes between the view, the shared session
 * and the repository inside it.
 */
#pragma once

#include "engine/async/Task.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz::meta::ecosystem {

class OmvexaGameRowView;
struct Game;
struct OmvexaSession;

// Installs and links one game.
class OmvexaGameRowPresenter final : public Component {
public:
    // The game is one of the session's.
    void Initialize(std::shared_ptr<OmvexaSession> session, Game& game);
    void OnLink();
    void OnInstall();
    Task<> OnConfirm();
    void OnCancel();

private:
    REFLECTED(OmvexaGameRowPresenter)

    void ShowLinkState();
    void ShowError(const std::string& message);
    void OnLinked(const std::string& appId);

    Ref<OmvexaGameRowView> view;
    std::shared_ptr<OmvexaSession> session_;
    // Null until Initialize; session_ keeps the game it points to alive.
    Game* game_ = nullptr;
    // Set while a link request is unanswered, to keep OnConfirm from sending a second.
    bool isLinking_ = false;
};

}  // namespace dezaz::meta::ecosystem
