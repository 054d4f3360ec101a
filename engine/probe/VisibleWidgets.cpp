#include "engine/probe/VisibleWidgets.h"

#include <algorithm>
#include <cstdio>

#include "engine/base/BoxAround.h"
#include "engine/base/Classes.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasTree.h"
#include "engine/canvas/Canvases.h"
#include "engine/canvas/Text.h"
#include "engine/canvas/UiRect.h"
#include "engine/core/App.h"
#include "engine/map/Camera.h"
#include "engine/objects/Object.h"
#include "engine/picture/Painter.h"
#include "engine/screen/Screen.h"
#include "engine/touch/Topmost.h"
#include "engine/widgets/InputField.h"
#include "engine/widgets/ScrollView.h"
#include "engine/widgets/Slider.h"
#include "engine/widgets/Toggle.h"

namespace engine {

namespace {

const Component* WidgetOn(const Object& object) {
    if (const auto* selectable = object.Get<Selectable>())
        return selectable;
    return object.Get<ScrollView>();
}

bool IsBelow(const Object* object, const Object* above) {
    while (object && object != above)
        object = object->Parent();
    return object;
}

Box OnScreen(const CanvasTree& tree, const Box& world) {
    const Camera* camera = tree.Root().CameraNow();
    if (!camera)
        return world;
    BoxAround pixels;
    pixels.Add(camera->ToScreen(world.min));
    pixels.Add(camera->ToScreen(world.Max()));
    return pixels.Whole();
}

class Collector {
public:
    explicit Collector(Vec2 screen) : screen{{0, 0}, screen} {}

    void Add(const CanvasTree& tree, const CanvasTree::Item& item) {
        if (item.tint.a <= 0)
            return;
        const Object& object = *item.graphic->Owner();
        // Some widgets draw nothing themselves; only their children are visible.
        for (const Object* above = &object; above; above = above->Parent())
            if (const Component* widget = WidgetOn(*above))
                Add(tree, item, *above, *widget);
        if (!WidgetOn(object) && (item.graphic->takesTouches || dynamic_cast<const Text*>(item.graphic)))
            Add(tree, item, object, *item.graphic);
    }

    std::vector<Widget> found;

private:
    void Add(const CanvasTree& tree, const CanvasTree::Item& item, const Object& object, const Component& component) {
        if (std::any_of(found.begin(), found.end(), [&](const Widget& widget) { return widget.object == &object; }))
            return;
        const UiRect* rect = UiRect::Of(object);
        if (!rect)
            return;
        BoxAround corners;
        for (const Vec3& corner : rect->Corners())
            corners.Add(corner);
        Box world = corners.Whole();
        if (item.clipped)
            world = Overlap(world, item.clip);
        const Box pixels = Overlap(OnScreen(tree, world), screen);
        if (pixels.size.x <= 0 || pixels.size.y <= 0)
            return;

        Widget& widget = found.emplace_back();
        widget.path = object.Path();
        widget.kind = Classes::Get().NameOf(component);
        widget.pixels = pixels;
        widget.object = const_cast<Object*>(&object);
        if (const auto* selectable = dynamic_cast<const Selectable*>(&component))
            widget.interactable = selectable->IsEnabled() && selectable->Interactable();
        if (const auto* toggle = dynamic_cast<const Toggle*>(&component))
            widget.on = toggle->IsOn();
        if (const auto* slider = dynamic_cast<const Slider*>(&component))
            widget.value = slider->Value();
        if (const auto* field = dynamic_cast<const InputField*>(&component))
            widget.text = field->Value();
        else if (const auto* text = dynamic_cast<const Text*>(&component))
            widget.text = text->text;
        else if (dynamic_cast<const Graphic*>(&component))
            ;  // a picture has no text
        else if (const std::vector<Text*> texts = object.GetBelow<Text>(false); !texts.empty())
            widget.text = texts.front()->text;
        // A touch on a label hits the button that contains it. That doesn't count as covering the label.
        const Ref<Graphic> hit = Topmost::AmongGathered(pixels.Center()).graphic;
        const bool isLabel = dynamic_cast<const Text*>(&component);
        if (hit && !IsBelow(hit->Owner(), &object) && !(isLabel && IsBelow(&object, hit->Owner())))
            widget.coveredBy = hit->Owner()->Path();
    }

    Box screen;
};

}  // namespace

std::vector<Widget> VisibleWidgets(const App& app) {
    const_cast<App&>(app).MakeCurrent();
    const Screen& screen = Screen::Get();
    Collector collector({static_cast<float>(screen.width), static_cast<float>(screen.height)});
    Canvases& canvases = Canvases::Get();
    canvases.Gather();
    const std::vector<Canvases::Layer> layers = canvases.InOrder();
    for (const Canvases::Layer& layer : layers) {
        const std::vector<CanvasTree::Item> items = layer.tree->Items();
        for (const CanvasTree::Item& item : items)
            if (layer.tree->Canvases()[item.canvas].layer == layer.index)
                collector.Add(*layer.tree, item);
    }
    return std::move(collector.found);
}

std::string Listed(const std::vector<Widget>& widgets) {
    std::string list;
    for (const Widget& widget : widgets) {
        char place[80];
        std::snprintf(place, sizeof place, " at %.0f, %.0f, %.0f x %.0f", widget.pixels.min.x, widget.pixels.min.y,
                      widget.pixels.size.x, widget.pixels.size.y);
        list += widget.kind + " " + widget.path + place;
        if (!widget.text.empty())
            list += " \"" + widget.text.substr(0, 60) + "\"";
        if (!widget.interactable)
            list += ", switched off";
        if (widget.on)
            list += ", on";
        if (!widget.coveredBy.empty())
            list += ", below " + widget.coveredBy;
        list += "\n";
    }
    return list;
}

}  // namespace engine
