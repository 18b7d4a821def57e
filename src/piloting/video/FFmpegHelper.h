#pragma once
#include <cstdarg>
#include <QString>

// FFmpeg reports errors by negative numbers, and writes a log of its own.
namespace FFmpegHelper {
int ThrowExceptionIfError(int result);  // or the result
QString av_strerror(int error);
void SetupLogging();  // into the application's log
void avLogCallback(void* context, int level, const char* format, va_list arguments);
}  // namespace FFmpegHelper
