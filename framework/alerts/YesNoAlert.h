/*
 * Describes a question with two answers: its look, its texts and a block for each answer.
 * YesNoAlertController reads these fields and runs the block that belongs to the pressed button.
 */
#pragma once

#include <string>
#include <utility>

#include "foundation/Block.h"
#include "framework/alerts/Alert.h"
#include "framework/alerts/YesNoAlertViewData.h"

namespace framework {

// The texts can be text keys or final texts. The back key counts as a no.
class YesNoAlert : public Alert {
public:
    // The four strings and the two blocks have the same types, so the compiler can't notice
    // swapped arguments.
    YesNoAlert(AlertType type, std::string header, std::string message, std::string actionButtonText,
               std::string cancelButtonText, foundation::Block<> actionHandler, foundation::Block<> cancelHandler)
        : Type(type),
          Header(std::move(header)),
          Message(std::move(message)),
          ActionButtonText(std::move(actionButtonText)),
          CancelButtonText(std::move(cancelButtonText)),
          ActionHandler(std::move(actionHandler)),
          CancelHandler(std::move(cancelHandler)) {}

    std::string Template() const override { return "common/YesNo"; }

    // Selects a look from the alerts configuration; if none is found, the template's look stays.
    const AlertType Type;
    const std::string Header, Message, ActionButtonText, CancelButtonText;
    const foundation::Block<> ActionHandler, CancelHandler;
};

}  // namespace framework
