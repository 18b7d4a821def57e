/*
 * Works out what a simulated drone answers to a request to look for something, and after what
 * delay. LookFor copies the request, chooses a branch by its id and writes the findings into the
 * copy at fixed byte offsets, so bytes that aren't overwritten go back as they came. An empty
 * result means that no answer is due, as for an unknown id or a line that isn't there. Nothing is
 * kept between calls.
 */
#include "peers/SimulatedSight.h"

#include <cmath>

using namespace std::chrono_literals;

namespace {

using Mark = std::optional<SimulatedSurroundings::Mark>;

// A mark without a number takes on the one asked for, so it matches whichever is looked for. A
// mark numbered 3 shows for 3 only, and an absent mark for none.
bool Shows(const Mark& mark, int number) { return mark && mark->number.value_or(number) == number; }

// Fills 16 bytes from `offset`. With 24 that is bytes 24 to 39, clear of the result at 46.
void SetPlace(DroneMessage& message, int offset, const SimulatedSurroundings::Mark& mark) {
    message.Set<float>(offset, mark.x).Set<float>(offset + 4, mark.y).Set<float>(offset + 8, mark.z);
    message.Set<float>(offset + 12, mark.angle);
}

std::optional<Sighting> LookForCode(DroneMessage message, const Mark& code) {
    constexpr qint8 found = 2, notFound = 4;
    const double seconds = message.Get<double>(0);
    if (seconds == 0) return {};
    const bool isThere = Shows(code, message.Get<qint32>(20));
    if (isThere) SetPlace(message, 24, *code);
    message.Set<qint8>(46, isThere ? found : notFound);
    // A code that is there is found after one second, however long the search may last. Otherwise
    // the answer waits until the requested time is over: 2.5 seconds become 2500 ms.
    return Sighting{isThere ? 1s : std::chrono::milliseconds(std::lround(seconds * 1000)), message};
}

std::optional<Sighting> LookThroughCamera(DroneMessage message, const SimulatedSurroundings& surroundings) {
    constexpr quint8 stop = 20, tag = 0;
    const quint8 number = message.Get<quint8>(18);
    if (number == stop) return {};
    const Mark& mark = message.Get<quint8>(19) == tag ? surroundings.tag : surroundings.code;
    // A miss is answered after the same second as a find, but byte 20 and the place then keep what
    // the request had there.
    if (Shows(mark, number)) SetPlace(message.Set<quint8>(20, 1), 0, *mark);
    return Sighting{1s, message};
}

}  // namespace

std::optional<Sighting> LookFor(const DroneMessage& request, const SimulatedSurroundings& surroundings) {
    DroneMessage answer = request;
    switch (request.id) {
        case DroneMessage::QrSearch:
            return LookForCode(answer, surroundings.code);
        case DroneMessage::Camera:
            return LookThroughCamera(answer, surroundings);
        case DroneMessage::ColorRecognition: {
            const QColor color = surroundings.color;
            answer.Set<quint8>(1, 1).Set<quint8>(2, color.red()).Set<quint8>(3, color.green());
            return Sighting{500ms, answer.Set<quint8>(4, color.blue())};
        }
        case DroneMessage::LineWalking: {
            const quint32 task = request.Get<quint32>(0), length = request.Get<quint32>(4);
            const bool begins = task == 0 || task == 11;
            if (!begins || !surroundings.line) return {};
            // Centimetres over centimetres a second, plus one second: a length of 75 takes 1000 +
            // 1500 = 2500 ms. Multiplying by 1000 ms before the division keeps the half second.
            return Sighting{1s + length * 1000ms / LineSpeed, answer.Set<quint8>(16, 1)};
        }
        default:
            return {};
    }
}
