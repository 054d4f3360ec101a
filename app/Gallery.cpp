#include "app/Gallery.h"

#include <algorithm>
#include <cstdio>
#include <set>
#include <string>
#include <vector>

#include "engine/assets/Assets.h"
#include "engine/canvas/Text.h"
#include "engine/canvas/UiRect.h"
#include "engine/core/App.h"
#include "engine/core/Waits.h"
#include "engine/data/Files.h"
#include "engine/labels/LocalLabel.h"
#include "engine/map/Cameras.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Scenes.h"
#include "engine/objects/Template.h"
#include "engine/run/AppState.h"
#include "engine/screen/Screen.h"
#include "engine/translations/TextTable.h"
#include "framework/alerts/AlertController.h"
#include "framework/uikit/Window.h"
#include "game/flow/MenuScene.h"

namespace app {

namespace fs = std::filesystem;
using engine::Object;
using engine::Text;
using engine::TextTable;
using framework::Window;

namespace {

constexpr struct { int width, height; } screens[] = {{1000, 750}, {1334, 750}, {1624, 750}};

std::vector<std::string> AllWindows() {
    const fs::path folder = engine::Files::Get().Path(engine::Root::Shipped, "templates/screens");
    std::vector<std::string> names;
    for (const fs::directory_entry& entry : fs::recursive_directory_iterator(folder)) {
        const std::string name = fs::relative(entry.path(), folder).replace_extension().generic_string();
        if (entry.path().extension() == ".json" &&
            engine::Assets::Get().LoadNow<engine::Template>("templates/screens/" + name)->Root().Get<Window>())
            names.push_back(name);
    }
    std::sort(names.begin(), names.end());
    return names;
}

class Gallery {
public:
    explicit Gallery(fs::path folder) : folder(std::move(folder)) {}

    engine::Task<> Make() {
        co_await engine::Until([] { return engine::Scenes::Get().Named(game::MenuScene::Name); });
        co_await engine::RealSeconds(1);
        const std::vector<std::string> names = AllWindows();
        for (const engine::Language& language : TextTable::Get().sources.front()->languages)
            for (const auto& screen : screens) {
                engine::Screen::Get().Resize(screen.width, screen.height);
                TextTable::Get().SetLanguage(language.code, false);
                for (const std::string& name : names)
                    co_await Show(name, std::to_string(screen.width) + "_" + language.code);
            }
        for (const std::string& fault : faults)
            std::printf("%s\n", fault.c_str());
        std::printf("%zu screens, %zu faults\n", names.size(), faults.size());
        engine::AppState::Get().Quit(faults.empty() ? 0 : 1);
    }

private:
    engine::Task<> Show(std::string name, std::string kind) {
        Object& window = Window::Open(name);
        engine::DestroyNow(window.Get<framework::AlertController>());  // nobody asks: its sample words will do
        co_await engine::RealSeconds(0.5f);
        for (const Text* text : window.GetBelow<Text>(false))
            Check(*text, name, kind);
        std::replace(name.begin(), name.end(), '/', '_');
        const std::vector<std::byte> png = engine::Cameras::Get().Picture().Png();
        engine::Files::Get().Replace(folder / (name + "_" + kind + ".png"),
                                     {reinterpret_cast<const char*>(png.data()), png.size()});
        engine::DestroyNow(&window);
    }

    void Check(const Text& text, const std::string& name, const std::string& kind) {
        const engine::Vec2 size = text.Layout().size, room = text.Rect()->Size();
        constexpr float slack = 2;
        if (text.style.overflow == engine::Overflow::Show && (size.x > room.x + slack || size.y > room.y + slack))
            faults.insert(name + "_" + kind + ": " + text.Owner()->Path() + ": \"" + text.text + "\" does not fit");
        if (const auto* label = text.Owner()->Get<engine::LocalLabel>(); label && !IsTranslated(label->Key()))
            faults.insert(name + ": " + text.Owner()->Path() + ": \"" + label->Key() + "\" has no " +
                          TextTable::Get().Now().name + " text");
    }

    static bool IsTranslated(const std::string& key) {
        const auto& sources = TextTable::Get().sources;
        return std::any_of(sources.begin(), sources.end(), [&](const auto& source) {
            return source->Find(key, {}, source->IndexOf(TextTable::Get().Now().code, true, false));
        });
    }

    const fs::path folder;
    std::set<std::string> faults;
};

engine::Task<> Make(fs::path folder) {
    Gallery gallery(std::move(folder));
    co_await gallery.Make();
}

}  // namespace

void MakeGallery(const fs::path& folder) {
    fs::create_directories(folder);
    engine::App::Get().Start(Make(folder));
}

}  // namespace app
