#pragma once

#include <typeindex>
#include <unordered_map>

#include "data/views/ViewConfigProvider.h"
#include "engine/base/DateTime.h"
#include "engine/scene/Scene.h"
#include "match/assets/AssetProvider.h"
#include "match/bootstrap/GameModel.h"
#include "match/bootstrap/MatchPresenter.h"
#include "match/link/api/GameServer.h"
#include "match/scene/UIStateCleaner.h"

namespace dezaz::realtime {
class VoiceChat;
}

namespace dezaz::match {

class ServerAuthoritativeGameInitializer;

// The one object from which the features of a match take what they need. It owns them all, and ends with the scene.
class MatchScene final : public Object {
public:
    explicit MatchScene(ServerAuthoritativeGameInitializer& root);
    ~MatchScene() override;

    GameModel& Model() { return model_; }
    UIStateCleaner& Ui() { return ui_; }
    const data::ViewConfigProvider& Configs() const { return configs_; }
    // Assets<PhaseAnnouncerAssetContainer>().GetAsset(id)
    template <class Container>
    Container& Assets() const {
        return Present(assets_.GetAssetContainer<Container>());
    }

    GameServer& Server() const;
    // In the local player's name. Nobody needs to await the task.
    template <class T>
    Task<> Send(T request) const {
        request.requesterId = Me();
        return Server().SendRequest(std::move(request));
    }
    // The local player's logical id; -1 until the match has started.
    int Me() const;
    // Null where there is no voice service.
    realtime::VoiceChat* Voice() const;
    // By the server's clock.
    static DateTime Now();
    // Where popups are put: above the table, below the loading overlay.
    SceneObject& PopupLayer() const;

    // The match's one T. A component is looked for in the scene, and a presenter must have been added. Anything else
    // that can be made from the scene, such as a view manager, is made when it is first asked for.
    template <class T>
    T& Get() {
        if constexpr (std::is_constructible_v<T, MatchScene&> && !std::is_base_of_v<MatchPresenter, T>) {
            if (!Find<T>()) Keep<T>();
        }
        return Present(Find<T>());
    }
    // Never makes one.
    template <class T>
    T* Find() {
        if constexpr (std::is_base_of_v<Component, T>) {
            Ref<Object>& known = components_[typeid(T)];
            if (!known) known = Scene::Find<T>(Inactive::Include);
            return static_cast<T*>(known.Get());
        } else {
            return static_cast<T*>(FindProduct(typeid(T)));
        }
    }

    // Makes a T from the scene and the further arguments. It gets no messages.
    template <class T, class... Arguments>
    T& Keep(Arguments&&... arguments) {
        return Keep<T>(std::make_shared<T>(*this, std::forward<Arguments>(arguments)...));
    }
    // Under T, which may be an interface of the product.
    template <class T>
    T& Keep(std::shared_ptr<T> product) {
        products_.push_back({typeid(T), product});
        return *product;
    }
    // Makes a presenter and registers it. Of several that take one message, the earlier hears it first.
    template <class T, class... Arguments>
    T& Add(Arguments&&... arguments) {
        T& presenter = Keep<T>(std::forward<Arguments>(arguments)...);
        Register(presenter);
        return presenter;
    }

private:
    struct Product {
        std::type_index type;
        std::shared_ptr<void> object;
    };

    template <class T>
    static T& Present(T* found) {
        if (!found) FailMissing(typeid(T));
        return *found;
    }
    [[noreturn]] static void FailMissing(const std::type_info& type);
    static void Register(MatchPresenter& presenter);
    void* FindProduct(std::type_index type) const;

    ServerAuthoritativeGameInitializer& root_;
    GameModel model_;
    UIStateCleaner ui_;
    data::ViewConfigProvider configs_;
    AssetProvider assets_;
    std::unordered_map<std::type_index, Ref<Object>> components_;
    std::vector<Product> products_;
};

}  // namespace dezaz::match
