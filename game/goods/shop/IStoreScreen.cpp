/*
 * Opens the store window, chooses its first page and then makes the other screens step aside for
 * it. Without a screens feature the window still opens, but onClosed is dropped.
 */
#include "game/goods/shop/IStoreScreen.h"

#include <utility>

#include "framework/screens/ScreensController.h"
#include "framework/screens/ScreensFeature.h"
#include "game/common/P.h"

namespace game {

framework::Window& IStoreScreen::OpenStore(Page page, CurrencyType type, foundation::Block<> onClosed) {
    engine::Object& store = framework::Window::Open("store/Store");
    store.Get<IStoreScreen>()->BeginWith(page, type);
    auto& window = *store.Get<framework::Window>();
    if (auto* screens = P::Get().Screens())
        screens->CoreScreensSystem().StepAsideFor(window, std::move(onClosed));
    return window;
}

}  // namespace game
