#include "game/flow/shop/IStoreScreen.h"

#include "framework/uikit/Window.h"

namespace game {

framework::Window& IStoreScreen::OpenStore(Page page, CurrencyType type) {
    engine::Object& store = framework::Window::Open("store/Store");
    store.Get<IStoreScreen>()->BeginWith(page, type);
    return *store.Get<framework::Window>();
}

}  // namespace game
