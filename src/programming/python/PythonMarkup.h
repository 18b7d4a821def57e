#pragma once
#include <QString>

// The colours of Python, as the markup that labels understand. Everything else shows as written.
QString HighlightPythonCode(const QString& code);
// The same, each line followed by a line break.
QString DisplayHighlightedPythonCode(const QString& pythonCode);
