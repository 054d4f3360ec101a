#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/base/Event.h"
#include "engine/widgets/BoundEvent.h"
#include "engine/widgets/Selectable.h"

namespace engine {

class Image;
class Object;
class Text;
class UiRect;
struct Sprite;

class Dropdown : public Selectable, public ClickHandler {
public:
    struct Option {
        void Describe(Archive& archive);

        std::string text;
        std::shared_ptr<const Sprite> image;
    };

    void Describe(Archive& archive) override;
    void OnEnable() override;
    void OnDisable() override;

    std::vector<Option> options;
    BoundEvent<int> onChanged;
    Ref<Text> caption;
    Ref<Image> captionImage;
    Ref<UiRect> list;  // a hidden template of the list; it contains one item, an object with a Toggle

    int Value() const;
    void SetValue(int index, bool notify = true);
    void Refresh();  // call this after changing an option's text or image
    void Open();
    void Close();
    bool IsOpen() const { return static_cast<bool>(opened); }

    void OnClick(PointerEvent& event) override;

private:
    void Choose(int index);
    void ChooseByData(int index) { SetValue(index); }
    void Fill(Object& item, int index);

    int value = 0;
    Ref<Object> opened;
    Subscription pressing;
};

}  // namespace engine
