#pragma once
#include <QString>

namespace LegalPage {
void Open(const QString& page);  // "TOU", "PP" or "CPP", in English or Chinese
}  // namespace LegalPage
