#pragma once
#include <functional>

void LogCurrentException(const char* where);

// Runs work of others: what it throws is logged, and ends that piece of work only.
template <class Work, class... Arguments>
void Guarded(const char* where, Work&& work, Arguments&&... arguments) {
    try {
        std::invoke(std::forward<Work>(work), std::forward<Arguments>(arguments)...);
    } catch (...) {
        LogCurrentException(where);
    }
}
