#include "tools/program/Gallery.h"

#include <algorithm>
#include <cstdio>
#include <set>
#include <string>
#include <vector>

#include "engine/assets/Assets.h"
#include "engine/canvas/CanvasScaler.h"
#include "engine/canvas/RawImage.h"
#include "engine/canvas/Text.h"
#include "engine/canvas/UiRect.h"
#include "engine/core/App.h"
#include "engine/core/Waits.h"
#include "engine/data/Files.h"
#include "engine/labels/LocalLabel.h"
#include "engine/language/Characters.h"
#include "engine/map/Cameras.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Pick.h"
#include "engine/objects/Scenes.h"
#include "engine/objects/Template.h"
#include "engine/picture/Texture.h"
#include "engine/probe/VisibleWidgets.h"
#include "engine/run/AppState.h"
#include "engine/screen/Screen.h"
#include "engine/translations/TextTable.h"
#include "engine/widgets/ScrollView.h"
#include "framework/alerts/AlertController.h"
#include "framework/alerts/AlertsFeature.h"
#include "framework/clans/badges/BadgeAlertAnimator.h"
#include "framework/core/QNGC.h"
#include "framework/screens/PeopleScreens.h"
#include "framework/uikit/Window.h"
#include "game/start/MenuScene.h"
#include "tools/program/GallerySamples.h"

namespace tools {

namespace fs = std::filesystem;
using engine::Object;
using engine::Text;
using engine::TextTable;
using framework::Window;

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

namespace {

// A tablet, an ordinary phone, and a long phone with its notch on the left or on the right. For upright layouts, the
// phone is turned.
struct Phone {
    const char* name;
    int width, height;
    float left, right;  // width that the notch covers on each side
};
constexpr Phone screens[] = {
    {"1000", 1000, 750, 0, 0}, {"1334", 1334, 750, 0, 0}, {"1624", 1624, 750, 88, 0}, {"1624r", 1624, 750, 0, 88}};

// Templates that other windows are based on, or that other code fills. They never open by themselves.
constexpr std::string_view bases[] = {"clans/BadgeAlert", "clans/ContextMenu", "common/Alert", "common/Postcard",
                                      "houses/CrystalAlert"};

// Opens the screen behind a page and returns it: pages of the clans are shown in the clans' screen, and the world chat
// is shown above it. Returns null for all other windows.
Object* OpenScreenOf(const std::string& name) {
    const auto view = engine::Assets::Get().LoadNow<engine::Template>("templates/screens/" + name);
    const bool isUpright = name.find("/upright/") != std::string::npos;
    if (!view->Root().Get<framework::ClanFragment>() && !name.ends_with("/World"))
        return nullptr;
    return &Window::Open(isUpright ? "clans/upright/Clans" : "clans/Clans");
}

class Gallery {
public:
    explicit Gallery(fs::path folder) : folder(std::move(folder)) {}

    engine::Task<> Make() {
        co_await engine::Until([] { return engine::Scenes::Get().Named(game::MenuScene::Name); });
        co_await engine::RealSeconds(1);
        co_await samples.Prepare();
        std::vector<std::string> names = AllWindows();
        std::erase_if(names, [](const std::string& name) { return std::ranges::count(bases, name); });
        for (const engine::Language& language : TextTable::Get().sources.front()->languages)
            for (const auto& screen : screens) {
                TextTable::Get().SetLanguage(language.code, false);
                Hold(screen, false);
                co_await ShowMenu(KindOf(screen.name, language.code));
                for (const std::string& name : names) {
                    Hold(screen, name.find("/upright/") != std::string::npos);
                    co_await Show(name, KindOf(screen.name, language.code));
                }
            }
        names.insert(names.begin(), game::MenuScene::Name);
        co_await samples.JoinClan();
        const std::vector<GalleryMoment> moments = samples.Moments();
        for (const engine::Language& language : TextTable::Get().sources.front()->languages)
            for (const auto& screen : screens) {
                TextTable::Get().SetLanguage(language.code, false);
                Hold(screen, false);
                co_await OpenMenu();
                for (const GalleryMoment& moment : moments)
                    co_await Show(moment, KindOf(screen.name, language.code));
            }
        for (const GalleryMoment& moment : moments)
            names.push_back(moment.name);
        WriteIndex(names);
        for (const std::string& fault : faults)
            std::printf("%s\n", fault.c_str());
        std::printf("%zu screens, %zu faults\n", names.size(), faults.size());
        engine::AppState::Get().Quit(faults.empty() ? 0 : 1);
    }

private:
    static void Hold(const Phone& phone, bool isUpright) {
        const auto wide = static_cast<float>(phone.width), high = static_cast<float>(phone.height);
        const float free = wide - phone.left - phone.right;
        engine::Screen& screen = engine::Screen::Get();
        screen.Resize(isUpright ? phone.height : phone.width, isUpright ? phone.width : phone.height);
        screen.safeArea =
            isUpright ? engine::Box{{0, phone.right}, {high, free}} : engine::Box{{phone.left, 0}, {free, high}};
    }

    void WriteIndex(const std::vector<std::string>& names) const {
        std::string page =
            "<!DOCTYPE html><title>Screens</title><style>body{background:#2B1F3D;color:#FFF;font:18px sans-serif}"
            "img{height:300px;margin:4px}</style>\n";
        for (const std::string& name : names) {
            page += "<h2>" + name + "</h2>\n";
            for (const engine::Language& language : TextTable::Get().sources.front()->languages) {
                for (const auto& screen : screens)
                    page += "<img loading=lazy src=\"" + FileOf(name, KindOf(screen.name, language.code)) + "\">";
                page += "<br>\n";
            }
        }
        engine::Files::Get().Replace(folder / "index.html", page);
    }

    static std::string KindOf(const std::string& screen, const std::string& language) {
        return screen + "_" + language;
    }
    static std::string FileOf(std::string name, const std::string& kind) {
        std::replace(name.begin(), name.end(), '/', '_');
        return name + "_" + kind + ".png";
    }

    // The menu must open anew for each screen size. Otherwise it would leave room for the notch of the last screen.
    static engine::Task<> OpenMenu() {
        co_await engine::Scenes::Get().Load(game::MenuScene::Name);
        co_await engine::RealSeconds(1);
    }

    engine::Task<> ShowMenu(std::string kind) {
        co_await OpenMenu();
        for (const Object* root : engine::Scenes::Get().Active()->Roots())
            CheckTexts(*root, game::MenuScene::Name, kind);
        CheckNotch(nullptr, game::MenuScene::Name, kind);
        KeepPicture(game::MenuScene::Name, kind);
    }

    engine::Task<> Show(std::string name, std::string kind) {
        Object* screen = OpenScreenOf(name);
        if (screen)
            screen->Child("Page/Home")->SetActive(false);
        Object& window = Window::Open(name, screen && !name.ends_with("/World") ? screen->Child("Page") : nullptr);
        if (name == "clans/Photo")
            window.Child("Picture")->Get<engine::RawImage>()->texture = SamplePhoto();
        const bool isUpright = name.find("/upright/") != std::string::npos;
        window.GetAbove<engine::CanvasScaler>()->reference =
            isUpright ? engine::Vec2{750, 1334} : engine::Vec2{1334, 750};
        samples.Fill(window);
        if (auto* controller = window.Get<framework::AlertController>()) {
            if (const std::shared_ptr<framework::Alert> alert = samples.AlertFor(name))
                controller->Show(*framework::QNGC::Feature<framework::AlertsFeature>(), alert);
            else
                engine::DestroyNow(controller);  // without it, the screen shows its sample texts
        }
        co_await engine::RealSeconds(window.Get<framework::BadgeAlertAnimator>() ? 3 : 0.5f);
        if (const auto* page = window.Get<framework::ClanFragment>(); page && !page->Title().empty())
            screen->Child("TopStrip/Title")->Get<Text>()->text = page->TitleText();
        CheckTexts(window, name, kind);
        if (!isUpright)
            CheckNotch(window.Get<Window>(), name, kind);
        KeepPicture(name, kind);
        engine::DestroyNow(&window);
        if (screen)
            engine::DestroyNow(screen);
    }

    engine::Task<> Show(const GalleryMoment& moment, std::string kind) {
        while (const Window* open = engine::Scenes::Get().Find<Window>())  // an offer may have opened a window
            engine::DestroyNow(open->Owner());
        const engine::Ref<Object> seen = &moment.show();
        co_await engine::RealSeconds(0.1f);
        if (moment.then)
            moment.then(*seen);
        co_await engine::RealSeconds(0.5f);
        CheckTexts(*seen, moment.name, kind);
        KeepPicture(moment.name, kind);
        engine::DestroyNow(seen.Get());
    }

    void KeepPicture(const std::string& name, const std::string& kind) const {
        const std::vector<std::byte> png = engine::Cameras::Get().Picture().Png();
        engine::Files::Get().Replace(folder / FileOf(name, kind),
                                     {reinterpret_cast<const char*>(png.data()), png.size()});
    }

    void CheckNotch(const Window* window, const std::string& name, const std::string& kind) {
        for (const engine::Widget& widget : engine::VisibleWidgets(engine::App::Get()))
            if (widget.object->GetAbove<Window>() == window && IsBelowNotch(widget))
                faults.insert(name + "_" + kind + ": " + widget.path + ": lies below the notch");
    }

    void CheckTexts(const Object& screen, const std::string& name, const std::string& kind) {
        for (const Text* text : screen.GetBelow<Text>(false))
            Check(*text, name, kind);
    }

    void Check(const Text& text, const std::string& name, const std::string& kind) {
        const engine::Vec2 size = text.Layout().size, room = text.Rect()->Size();
        constexpr float slack = 2;
        const auto* label = text.Owner()->Get<engine::LocalLabel>();
        const bool sticksOut = size.x > room.x + slack || size.y > room.y + slack;
        const bool wasCut = text.Layout().characters < static_cast<int>(engine::Utf16Length(text.text));
        if (text.style.overflow == engine::Overflow::Show ? sticksOut : label && wasCut)
            faults.insert(name + "_" + kind + ": " + text.Owner()->Path() + ": \"" + text.text + "\" does not fit");
        if (label && !IsTranslated(label->Key()))
            faults.insert(name + ": " + text.Owner()->Path() + ": \"" + label->Key() + "\" has no " +
                          TextTable::Get().Now().name + " text");
    }

    // True if the notch covers the middle of the widget. Images are ignored, and so are widgets in a scrolling list,
    // because players can move them.
    static bool IsBelowNotch(const engine::Widget& widget) {
        const engine::Screen& screen = engine::Screen::Get();
        const engine::Box whole{{}, {static_cast<float>(screen.width), static_cast<float>(screen.height)}};
        return widget.kind != "Image" && screen.safeArea != whole &&
               !screen.safeArea.Contains(widget.pixels.Center()) && !widget.object->GetAbove<engine::ScrollView>();
    }

    static bool IsTranslated(const std::string& key) {
        const auto& sources = TextTable::Get().sources;
        return std::any_of(sources.begin(), sources.end(), [&](const auto& source) {
            return source->Find(key, {}, source->IndexOf(TextTable::Get().Now().code, true, false));
        });
    }

    // Any picture will do, so this returns one of the game's own screen.
    static std::shared_ptr<engine::Texture> SamplePhoto() {
        const std::vector<std::byte> png = engine::Cameras::Get().Picture().Png();
        return engine::Texture::FromFile({reinterpret_cast<const char*>(png.data()), png.size()});
    }

    const fs::path folder;
    GallerySamples samples;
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

}  // namespace tools
