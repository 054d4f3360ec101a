/*
 * Keeps a tree and a picture for each added canvas and connects them to the phases of a frame. In
 * the Layout phase, Update gathers the trees, repeats layouts until none has to change or the
 * limit is reached, and then tells the widgets. Drawing goes through `layers`, which SortLayers
 * derives from the gathered trees: DrawFor handles overlays and the canvases of a camera,
 * DrawInWorld a canvas that stands in the world. `isGathered` is false after Add and after scene
 * changes, and then drawing gathers first.
 */
#include "engine/canvas/Canvases.h"

#include <algorithm>
#include <tuple>

#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasPicture.h"
#include "engine/canvas/CanvasTree.h"
#include "engine/canvas/Shade.h"
#include "engine/canvas/UiRect.h"
#include "engine/canvas/WorldCanvas.h"
#include "engine/core/App.h"
#include "engine/map/Camera.h"
#include "engine/map/Cameras.h"
#include "engine/map/DrawList.h"
#include "engine/objects/Object.h"
#include "engine/picture/Painter.h"
#include "engine/screen/Screen.h"

namespace engine {

namespace {

// Rounds of layouts in one update; limited, because two layouts may undo each other's changes forever.
constexpr int mostRounds = 4;

}  // namespace

Canvases& Canvases::Get() { return App::Get().Single<Canvases>(); }

Canvases::Canvases() {
    App& app = App::Get();
    subscriptions.push_back(app.Every(
        Phase::Layout, [this] { Update(); }, Rank::Engine));
    subscriptions.push_back(app.Every(
        Phase::SceneChanges, [this] { isGathered = false; }, Rank::Engine));
    Cameras& cameras = Cameras::Get();
    // The shade is drawn after the camera's canvases, so it also lies over them.
    subscriptions.push_back(cameras.onWorldDrawn.Subscribe([this](Painter& painter, Camera& camera) {
        DrawFor(&camera, painter);
        if (const Shade* shade = camera.Owner()->Get<Shade>(); shade && shade->IsEnabled())
            shade->Draw(painter, camera);
    }));
    // Without a camera, DrawFor picks the canvases whose CameraNow is null.
    subscriptions.push_back(cameras.onAllDrawn.Subscribe([this](Painter& painter) { DrawFor(nullptr, painter); }));
    // The canvases get their new scale at once, so that the updates of this frame already see it.
    subscriptions.push_back(Screen::Get().onChanged.Subscribe([this] {
        for (const Entry& entry : entries)
            if (entry.canvas && entry.canvas->IsRoot())
                entry.canvas->Follow();
    }));
}

Canvases::~Canvases() = default;

void Canvases::Add(Canvas& canvas) {
    // The picture refers to the tree, so the tree is made first. Both are separate allocations, so
    // the pointers to them in `layers` stay valid when `entries` grows.
    auto tree = std::make_unique<CanvasTree>(canvas);
    auto picture = std::make_unique<CanvasPicture>(*tree);
    entries.push_back({&canvas, std::move(tree), std::move(picture)});
    isGathered = false;
}

void Canvases::Remove(Canvas& canvas) {
    // The layers hold plain pointers, so they must go at once, even during an update. This covers
    // all layers of a removed root as well as the single layer of a nested canvas.
    std::erase_if(layers,
                  [&](const Layer& layer) { return &layer.tree->Root() == &canvas || layer.canvas == &canvas; });
    for (Entry& entry : entries)
        if (entry.canvas == &canvas)
            entry.canvas = nullptr;
    if (!updating)  // not during an update, because the canvas's own tree may be in use
        Sweep();
}

void Canvases::Sweep() {
    std::erase_if(entries, [](const Entry& entry) { return !entry.canvas; });
}

void Canvases::Gather() {
    for (const Entry& entry : entries)
        if (entry.canvas)
            entry.tree->Gather();
    SortLayers();
    isGathered = true;
}

void Canvases::Update() {
    // A nested call would gather the trees while the outer one is still working with them.
    if (updating)
        return;
    struct Guard {
        explicit Guard(Canvases& canvases) : canvases(canvases) { canvases.updating = true; }
        // Runs on exceptions too; otherwise `updating` would stay true and each later Update would
        // return at once. Sweep then deletes the entries that Remove could only mark.
        ~Guard() {
            canvases.updating = false;
            canvases.Sweep();
        }
        Canvases& canvases;
    };
    const Guard guard(*this);
    Gather();
    // One layout may cause another, which only the next Gather notices. Requests still open after
    // the last round wait in their trees for the next Update.
    for (int round = 0; round < mostRounds; ++round) {
        bool changed = false;
        // LayOut stands on the right of `|=`, so it runs for each tree even if `changed` is
        // already true.
        for (std::size_t i = 0; i < entries.size(); ++i)  // an index, because code called here may add canvases
            changed |= entries[i].canvas && entries[i].tree->LayOut();
        if (!changed)
            break;
        Gather();
    }
    for (std::size_t i = 0; i < entries.size(); ++i)
        if (entries[i].canvas)
            entries[i].tree->TellWidgets();
}

// Also finds nested canvases, but only those that the last Gather visited; otherwise it returns
// null.
const CanvasTree* Canvases::TreeOf(const Canvas& canvas) const {
    for (const Entry& entry : entries)
        for (const CanvasTree::Member& member : entry.tree->Canvases())
            if (member.canvas == &canvas)
                return entry.tree.get();
    return nullptr;
}

void Canvases::SortLayers() {
    layers.clear();
    for (const Entry& entry : entries) {
        if (!entry.canvas || !entry.canvas->IsRoot())
            continue;
        const std::vector<CanvasTree::Member>& members = entry.tree->Canvases();
        // Only canvases that start a layer get an entry. With the layers 0, 0 and 2, these are the
        // canvases 0 and 2; canvas 1 is drawn together with canvas 0.
        for (int i = 0; i < static_cast<int>(members.size()); ++i)
            if (members[i].layer == i)
                layers.push_back({entry.tree.get(), entry.picture.get(), i, members[i].canvas});
    }
    // Compares the mode first, then the depth of the camera, the key in the world and the canvas's
    // own order. The mode is negated, so modes with higher numbers are drawn earlier.
    const auto rank = [](const Layer& layer) {
        const Canvas& root = layer.tree->Root();
        const Camera* camera = root.CameraNow();
        const auto* inWorld = root.ModeNow() == Canvas::Mode::World ? root.Owner()->Get<WorldCanvas>() : nullptr;
        return std::tuple(-static_cast<int>(root.ModeNow()), camera ? camera->depth : 0,
                          inWorld ? DrawList::KeyOf(*inWorld, root.Owner()->Position().z) : 0, layer.canvas->order);
    };
    std::sort(layers.begin(), layers.end(), [&](const Layer& a, const Layer& b) {
        const auto left = rank(a), right = rank(b);
        if (left != right)
            return left < right;
        // On a tie, layers of one tree keep the order of the walk, and layers of different trees
        // follow the order of their objects.
        return a.tree == b.tree ? a.index < b.index : DrawList::IsBefore(*a.canvas->Owner(), *b.canvas->Owner());
    });
}

void Canvases::DrawFor(const Camera* camera, Painter& painter) {
    if (!isGathered)
        Gather();
    // Canvas units count upwards from the bottom, but pixels downwards from the top: on an overlay
    // 600 pixels high, y = 100 becomes 600 - 100 = 500.
    const Placement place = camera ? camera->WorldPlace() : Placement{.origin = {0, painter.Size().y}, .up = {0, -1}};
    for (const Layer& layer : layers) {
        const Canvas& root = layer.tree->Root();
        // Canvases in the world are left out, because DrawInWorld draws them.
        if (root.CameraNow() == camera && root.ModeNow() != Canvas::Mode::World)
            layer.picture->Draw(painter, layer.index, place);
    }
}

void Canvases::DrawInWorld(const Canvas& canvas, Painter& painter, const Placement& ofCanvas) {
    if (!isGathered)
        Gather();
    for (const Layer& layer : layers)
        if (&layer.tree->Root() == &canvas && !layer.tree->Items().empty()) {
            // The items' places are in world units, but `ofCanvas` expects the canvas's own units. So `view` converts
            // from the world to the canvas, and then to pixels.
            const Affine view = layer.tree->Place().Inverse().Then({ofCanvas.origin, ofCanvas.right, ofCanvas.up});
            layer.picture->Draw(painter, layer.index, {view.origin, view.right, view.up, ofCanvas.tint});
        }
}

}  // namespace engine
