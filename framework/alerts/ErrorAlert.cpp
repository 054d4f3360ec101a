/*
 * Builds the content of an error alert and puts the error code, if there is one, into its
 * description.
 */
#include "framework/alerts/ErrorAlert.h"

#include <utility>

namespace framework {

// With "Failed" and code 42, Desc is "Failed", an empty line and "(Error: 42)"; with code 0 it
// stays "Failed".
ErrorAlert::ErrorAlert(std::string title, std::string desc, std::string button, foundation::Block<> onAccept,
                       std::int64_t code)
    : Title(std::move(title)),
      Desc(code == 0 ? std::move(desc) : desc + "\n\n(Error: " + std::to_string(code) + ")"),
      Button(std::move(button)),
      AcceptHandler(std::move(onAccept)) {}

}  // namespace framework
