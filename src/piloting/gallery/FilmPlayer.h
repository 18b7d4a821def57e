#pragma once
#include "piloting/gallery/FilmReader.h"

#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>

// Plays the pictures of a film; a worker decodes them ahead. Drones film without sound.
class FilmPlayer {
public:
    // Stands at the start. Its pictures are made no larger than asked for.
    explicit FilmPlayer(const QString& filePath, QSize largestPicture = {});

    // For films on a server: nobody waits for the worker, which may hang in the look-up of a name for many seconds.
    struct EndElsewhere {
        void operator()(FilmPlayer* player) const;
    };
    using Owner = std::unique_ptr<FilmPlayer, EndElsewhere>;

    void Play() { m_IsPlaying = true; }
    void Pause() { m_IsPlaying = false; }
    void SeekTo(double seconds);  // shows the picture there, playing or not

    // Lets time pass and returns the picture that is due now, if it is a new one. Throws the FilmError that ends it.
    std::optional<QImage> Advance(double seconds);

    double Time() const { return m_Time; }
    double Duration() const;  // 0 until it is known
    bool IsAtEnd() const;

private:
    void Work(const std::stop_token& stop, const QString& filePath, QSize largestPicture);
    void ReadOn(const std::stop_token& stop, FilmReader& film);

    struct Decoded {
        FilmReader::Shot shot;
        int seek;  // after which one
    };
    static constexpr size_t Ahead = 4;  // pictures

    bool m_IsPlaying = false;
    bool m_IsSeeking = true;  // until the first picture from there is here, time stands still
    double m_Time = 0;

    mutable std::mutex m_Mutex;  // for what follows
    std::condition_variable_any m_HasWork;
    std::deque<Decoded> m_Decoded;
    int m_Seeks = 0;
    double m_SeekTime = 0;
    double m_Duration = 0;
    bool m_IsReadToEnd = false;
    std::optional<FilmError> m_Error;

    std::jthread m_Worker;  // last: it uses the others
};
