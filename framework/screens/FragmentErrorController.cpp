/*
 * Shows a message with a button that runs the caller's block. The stored block is also the state:
 * it is set from Show until Hide or Repeat takes it out, and meanwhile further calls to Show are
 * ignored.
 */
#include "framework/screens/FragmentErrorController.h"

#include <utility>

#include "engine/canvas/Text.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "engine/translations/TextTable.h"
#include "engine/widgets/Button.h"
#include "framework/uikit/Appear.h"

namespace framework {

void FragmentErrorController::Describe(engine::Archive& archive) {
    archive.Needs("Title", titleText).Needs("Text", messageText).Needs("Repeat", repeatButton);
}

void FragmentErrorController::OnCreate() { repeatButton->onClick.Connect(this, &FragmentErrorController::Repeat); }

void FragmentErrorController::Show(foundation::Block<> repeat, const std::string& title, const std::string& message) {
    if (!repeat || repeatBlock)
        return;
    repeatBlock = std::move(repeat);
    titleText->text = engine::TextTable::Get().Find(title);
    messageText->text = engine::TextTable::Get().Find(message);
    Owner()->SetIndex(-1);
    Appear(*Owner());
}

void FragmentErrorController::Hide() {
    if (std::exchange(repeatBlock, {}))
        Disappear(*Owner());
}

void FragmentErrorController::Repeat() {
    // The block is taken out before it runs, so that it can call Show again if it fails once more;
    // with the old block still stored, that call would be ignored.
    if (const foundation::Block<> repeat = std::exchange(repeatBlock, {})) {
        Disappear(*Owner());
        repeat();
    }
}

}  // namespace framework
