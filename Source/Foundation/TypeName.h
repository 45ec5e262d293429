#pragma once

#include <QString>

#include <typeinfo>

namespace OlvexApp {

/// "OlvexApp::WalletDTO": a type as people who read logs know it.
QString TypeName(const std::type_info& type);

}
