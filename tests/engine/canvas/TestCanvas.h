#pragma once

#include <string>
#include <utility>

#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasScaler.h"
#include "engine/canvas/UiRect.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "engine/screen/Screen.h"
#include "tests/stage/Stage.h"

namespace engine {

// Runs an App with one overlay canvas, for tests that create widgets by hand. A canvas unit is one pixel.
class TestCanvas {
public:
    explicit TestCanvas(int width = 800, int height = 600, AppOptions options = {}) : stage(std::move(options)) {
        Screen::Get().Resize(width, height);
        Object* object = NewObject("Canvas", nullptr, false);
        object->Add<UiRect>();
        canvas = object->Add<Canvas>();
        object->SetActive(true);
    }

    // The position is relative to the middle of the parent.
    UiRect* AddRect(std::string name, Vec2 size, Vec2 position = {}, Object* parent = nullptr) {
        Object* object = NewObject(std::move(name), parent ? parent : canvas->Owner());
        auto* rect = object->Add<UiRect>();
        rect->sizeDelta = size;
        rect->position = position;
        return rect;
    }
    template <class T>
    T* Add(std::string name, Vec2 size, Vec2 position = {}, Object* parent = nullptr) {
        return AddRect(std::move(name), size, position, parent)->Owner()->template Add<T>();
    }

    Stage stage;
    Canvas* canvas;
};

}  // namespace engine
