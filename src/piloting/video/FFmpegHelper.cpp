/*
 * Turns FFmpeg's negative results into exceptions with readable text, and passes its log lines, up
 * to the level set in SetupLogging, on to the application's log.
 */
#include "piloting/video/FFmpegHelper.h"

#include "engine/data/Log.h"

#include <stdexcept>

extern "C" {
#include <libavutil/error.h>
#include <libavutil/log.h>
}

int FFmpegHelper::ThrowExceptionIfError(int result) {
    if (result < 0) throw std::runtime_error(av_strerror(result).toStdString());
    return result;
}

QString FFmpegHelper::av_strerror(int error) {
    char text[1024];
    ::av_strerror(error, text, sizeof text);
    return QString::fromUtf8(text);
}

void FFmpegHelper::SetupLogging() {
    av_log_set_level(AV_LOG_VERBOSE);
    av_log_set_callback(avLogCallback);
}

void FFmpegHelper::avLogCallback(void* context, int level, const char* format, va_list arguments) {
    // FFmpeg leaves the filtering to a callback that replaces its own. Larger numbers mean less
    // important messages.
    if (level > av_log_get_level()) return;
    char line[1024];
    int hasPrefix = 1;
    av_log_format_line(context, level, format, arguments, line, sizeof line, &hasPrefix);
    Log::Info(QString::fromUtf8(line).trimmed());
}
