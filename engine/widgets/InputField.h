#pragma once

#include <string>

#include "engine/base/Event.h"
#include "engine/touch/Input.h"
#include "engine/widgets/BoundEvent.h"
#include "engine/widgets/EditedText.h"
#include "engine/widgets/Selectable.h"

namespace engine {

class CaretPlaces;
class CaretView;
class Text;

class InputField : public Selectable, public ClickHandler, public TextReceiver {
public:
    enum class Kind { Standard, AutoCorrect, Digits };

    void Describe(Archive& archive) override;
    void OnEnable() override;
    void OnDisable() override;

    Kind kind = Kind::Standard;
    Ref<Text> label, placeholder;
    int limit = 0;  // for what the player enters, in UTF-16 units; 0 = no limit
    bool multiLine = false;
    bool hidePhoneBox = false;  // hides the line that a phone shows above its keyboard
    // True: if the field is empty and the phone's keyboard is hidden, the back key also closes the menu that contains
    // the field.
    bool passesBack = false;
    BoundEvent<const std::string&> onChanged, onEndEdit;

    const std::string& Value() const { return edited.Text(); }
    void SetValue(std::string text, bool notify = true);

    void Focus();
    void Unfocus() { EndEdit(false); }
    bool Focused() const { return focused; }
    // True only inside onEndEdit, if Enter or the keyboard's done key ended the editing.
    bool Submitting() const { return submitting; }

    void OnClick(PointerEvent& event) override;
    bool TakeKey(const RawInput& key) override;
    void TakeText(const RawInput& text) override;

protected:
    bool IsSelected() const override { return focused; }

private:
    void Write(std::string_view entered);
    std::string Fitting(std::string_view entered, std::size_t room) const;
    void Press(const RawInput& key);
    void PressWithControl(const std::string& key);
    std::size_t LineBeside(bool above) const;
    void Changed(const std::string& before);
    void EndEdit(bool submit);
    void ShowText();
    void ShowCaret();
    void ScrollToCaret();
    CaretPlaces Places() const;             // places in the label's text, in the label's coordinates
    std::size_t PlaceAt(Vec2 local) const;  // byte offset of the character there, in the whole text

    EditedText edited;
    std::size_t firstShown = 0;  // byte offset of the first letter that the label shows
    bool focused = false, submitting = false;
    Ref<CaretView> caret;
    Subscription pressing;
};

}  // namespace engine
