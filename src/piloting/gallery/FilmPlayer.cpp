#include "piloting/gallery/FilmPlayer.h"

#include <algorithm>

FilmPlayer::FilmPlayer(const QString& filePath, QSize largestPicture)
    : m_Worker([=, this](const std::stop_token& stop) { Work(stop, filePath, largestPicture); }) {}

void FilmPlayer::EndElsewhere::operator()(FilmPlayer* player) const {
    std::thread([player] { delete player; }).detach();
}

void FilmPlayer::SeekTo(double seconds) {
    const std::lock_guard lock(m_Mutex);
    m_Time = m_SeekTime = std::clamp(seconds, 0.0, m_Duration);
    ++m_Seeks;
    m_Decoded.clear();
    m_IsReadToEnd = false;
    m_IsSeeking = true;
    m_HasWork.notify_one();
}

std::optional<QImage> FilmPlayer::Advance(double seconds) {
    const std::lock_guard lock(m_Mutex);
    if (m_Error) throw *m_Error;
    if (m_IsReadToEnd && m_Decoded.empty()) m_IsSeeking = false;  // nothing comes after the last picture
    if (m_IsPlaying && !m_IsSeeking) m_Time += seconds;
    std::optional<QImage> image;
    while (!m_Decoded.empty() && (m_IsSeeking || m_Decoded.front().shot.time <= m_Time)) {
        image = std::move(m_Decoded.front().shot.image);
        if (m_Decoded.front().seek == m_Seeks) m_IsSeeking = false;
        m_Decoded.pop_front();
    }
    m_HasWork.notify_one();
    return image;
}

double FilmPlayer::Duration() const {
    const std::lock_guard lock(m_Mutex);
    return m_Duration;
}

bool FilmPlayer::IsAtEnd() const {
    const std::lock_guard lock(m_Mutex);
    return m_IsReadToEnd && m_Decoded.empty() && m_Time >= m_Duration;
}

void FilmPlayer::Work(const std::stop_token& stop, const QString& filePath, QSize largestPicture) {
    try {
        FilmReader film(filePath, stop, largestPicture);
        std::unique_lock lock(m_Mutex);
        m_Duration = film.Duration();
        lock.unlock();
        ReadOn(stop, film);
    } catch (const FilmError& error) {
        const std::lock_guard lock(m_Mutex);
        m_Error = error;
    }
}

void FilmPlayer::ReadOn(const std::stop_token& stop, FilmReader& film) {
    int seek = 0;  // that is being followed
    for (;;) {
        std::unique_lock lock(m_Mutex);
        const auto hasWork = [&] { return seek != m_Seeks || (!m_IsReadToEnd && m_Decoded.size() < Ahead); };
        m_HasWork.wait(lock, stop, hasWork);
        if (stop.stop_requested()) return;
        const bool isSeeking = std::exchange(seek, m_Seeks) != m_Seeks;
        const double target = m_SeekTime;
        if (isSeeking) m_Decoded.clear();
        lock.unlock();

        if (isSeeking) film.SeekTo(target);
        std::optional<FilmReader::Shot> shot = film.Next();
        lock.lock();
        // While a finger drags through the film, one seek follows the other: what they find on the way shows, too.
        if (shot)
            m_Decoded.push_back({std::move(*shot), seek});
        else if (seek == m_Seeks)
            m_IsReadToEnd = true;
    }
}
