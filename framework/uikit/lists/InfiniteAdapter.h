#pragma once

namespace engine {
class Object;
class UiRect;
}  // namespace engine

namespace framework {

class BaseInfiniteController;

class InfiniteAdapter {
public:
    virtual ~InfiniteAdapter() = default;

    virtual int GetTypeByIndex(int index) const { return 0; }
    virtual void BindItem(engine::Object& item, int index, int type) {}
    virtual void UnbindItem(engine::Object& item, int index, int type) {}
    virtual bool IsValidIndex(int index) const = 0;
    virtual engine::Object* InstantiateTemplate(const engine::Object& source);
    virtual void SetupParent(engine::UiRect& item, engine::UiRect& parent);

    BaseInfiniteController* Controller = nullptr;
};

}  // namespace framework
