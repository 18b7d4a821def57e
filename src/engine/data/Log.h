#pragma once
#include <QString>
#include <vector>

enum class LogLevel { Debug, Info, Warning, Error };

struct LogLine {
    LogLevel level;
    QString text;
};

// The application's log: one line a call, from any thread.
namespace Log {
void Write(LogLevel level, const QString& text);
inline void Debug(const QString& text) { Write(LogLevel::Debug, text); }
inline void Info(const QString& text) { Write(LogLevel::Info, text); }
inline void Warning(const QString& text) { Write(LogLevel::Warning, text); }
inline void Error(const QString& text) { Write(LogLevel::Error, text); }
}  // namespace Log

// Keeps the lines that are logged while it lives, for tests.
class LogCapture {
public:
    LogCapture();
    ~LogCapture();
    LogCapture(const LogCapture&) = delete;
    std::vector<LogLine> Lines() const;
    bool Contains(LogLevel level, const QString& part) const;

private:
    friend void Log::Write(LogLevel, const QString&);
    std::vector<LogLine> m_Lines;
};
