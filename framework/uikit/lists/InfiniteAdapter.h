#pragma once

namespace engine {
class Object;
class UiRect;
}  // namespace engine

namespace framework {

class BaseInfiniteController;

// What an infinite list shows: the rows of its data, each by a copy of one of the list's templates.
class InfiniteAdapter {
public:
    virtual ~InfiniteAdapter() = default;

    virtual int GetTypeByIndex(int index) const { return 0; }              // which template
    virtual void BindItem(engine::Object& item, int index, int type) {}    // it comes into sight
    virtual void UnbindItem(engine::Object& item, int index, int type) {}  // it has left, and will show another row
    virtual bool IsValidIndex(int index) const = 0;                        // is there such a row?
    virtual engine::Object* InstantiateTemplate(const engine::Object& source);
    virtual void SetupParent(engine::UiRect& item, engine::UiRect& parent);

    BaseInfiniteController* Controller = nullptr;  // of the list that shows it
};

}  // namespace framework
