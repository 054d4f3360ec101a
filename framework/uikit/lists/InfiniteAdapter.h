#pragma once

namespace engine {
class Object;
class UiRect;
}  // namespace engine

namespace framework {

class BaseInfiniteController;

// Provides the items of an infinite list. Each item is a copy of one of the list's templates.
class InfiniteAdapter {
public:
    virtual ~InfiniteAdapter() = default;

    virtual int GetTypeByIndex(int index) const { return 0; }  // the index of the item's template
    // Called when the item is about to be visible, to fill it.
    virtual void BindItem(engine::Object& item, int index, int type) {}
    // Called when the item isn't visible any more, before it is reused.
    virtual void UnbindItem(engine::Object& item, int index, int type) {}
    virtual bool IsValidIndex(int index) const = 0;  // true: there is an item with this index
    virtual engine::Object* InstantiateTemplate(const engine::Object& source);
    virtual void SetupParent(engine::UiRect& item, engine::UiRect& parent);

    BaseInfiniteController* Controller = nullptr;  // the list that uses this adapter
};

}  // namespace framework
