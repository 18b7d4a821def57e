#include "engine/data/Log.h"

#include <algorithm>
#include <cstdio>
#include <mutex>
#include <QTime>

static std::mutex s_Mutex;
static std::vector<LogCapture*> s_Captures;

// Texts from the network must neither break a line in two nor steer the terminal.
static QString OnOneLine(QString text) {
    const auto isControl = [](QChar c) { return c.category() == QChar::Other_Control; };
    std::replace_if(text.begin(), text.end(), isControl, QChar(' '));
    return text;
}

void Log::Write(LogLevel level, const QString& text) {
    static constexpr const char* names[] = {"debug  ", "info   ", "warning", "ERROR  "};
    const QByteArray line = OnOneLine(text).toUtf8();
    const std::lock_guard lock(s_Mutex);  // so that the lines stand in the order of their times
    const QByteArray time = QTime::currentTime().toString("HH:mm:ss.zzz").toUtf8();
    std::fprintf(stderr, "%s  %s  %s\n", time.constData(), names[int(level)], line.constData());
    for (LogCapture* capture : s_Captures) capture->m_Lines.push_back({level, text});
}

LogCapture::LogCapture() {
    const std::lock_guard lock(s_Mutex);
    s_Captures.push_back(this);
}

LogCapture::~LogCapture() {
    const std::lock_guard lock(s_Mutex);
    std::erase(s_Captures, this);
}

std::vector<LogLine> LogCapture::Lines() const {
    const std::lock_guard lock(s_Mutex);
    return m_Lines;
}

bool LogCapture::Contains(LogLevel level, const QString& part) const {
    return std::ranges::any_of(Lines(),
                               [&](const LogLine& line) { return line.level == level && line.text.contains(part); });
}
