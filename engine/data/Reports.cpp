/*
 * Turns the exception being handled into text, counts it, passes it to `tell` if that is set, and
 * logs it.
 */
#include "engine/data/Reports.h"

#include <exception>

#include "engine/base/Singles.h"
#include "engine/data/Log.h"

namespace engine {

Reports& Reports::Get() { return Singles::Now().Of<Reports>(); }

void ReportException(std::string_view where) {
    const std::string place(where);
    std::string text = "an exception of an unknown kind";
    try {
        // Throws the current exception again to learn its type; outside a catch block this would
        // end the program.
        throw;
    } catch (const std::exception& error) {
        text = error.what();
    } catch (...) {
    }
    // Without current Singles there is no Reports object, and the exception is only logged.
    if (Singles::HasNow()) {
        Reports& reports = Reports::Get();
        ++reports.count;
        try {
            if (reports.tell)
                reports.tell(text, place);
        } catch (const std::exception& error) {
            Log(LogLevel::Error, std::string("The crash reporter failed: ") + error.what());
        }
    }
    Log(LogLevel::Error, place + ": " + text);
}

}  // namespace engine
