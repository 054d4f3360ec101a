#pragma once

namespace engine {

void AddWidgetClasses();  // what data may name

}  // namespace engine
