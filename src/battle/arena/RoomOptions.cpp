/*
 * Fills a list with one row for each option of a room. An Option has the range, the start value
 * and a function that writes a chosen value into the RoomInfo and returns the text for it. ShowNew
 * and Show build their tables and leave the rest to ShowAll; the functions refer to the caller's
 * room and hold no copy.
 */
#include "battle/arena/RoomOptions.h"

#include "base/localization/Text.h"
#include "engine/data/TextFormat.h"
#include "engine/ui/RowList.h"
#include "engine/ui/widgets/AddOrSubItem.h"

namespace {

constexpr int SecondsInMinute = 60;

// The numbers are in units of the row, not of the room: a duration counts minutes here and seconds
// in RoomInfo.
struct Option {
    const char* name;
    int least, most, value;
    std::function<QString(int value)> store;  // and tell how it reads
};

void ShowAll(RowList& rows, const std::vector<Option>& options, bool isHomeOwner) {
    rows.SetCount(int(options.size()));
    for (size_t i = 0; i < options.size(); ++i) {
        const auto& [name, least, most, value, store] = options[i];
        // The rows have to be AddOrSubItems, since the result of the cast is used at once.
        auto& item = *qobject_cast<AddOrSubItem*>(rows.Row(int(i)));
        item.Init(Text(name), store, least, most, value, isHomeOwner);
    }
}

QString SpeedText(int speed) {
    static constexpr const char* Names[] = {"Arena.Slow", "Arena.Medium", "Arena.Fast"};
    // Speeds count from 1 and the array from 0: 2 reads "Arena.Medium". Other numbers than 1 to 3
    // give an empty text.
    return speed >= 1 && speed <= 3 ? Text(Names[speed - 1]) : QString();
}

auto StoreDuration(RoomInfo& room) {
    return [&room](int value) {
        room.duration = value * SecondsInMinute;
        return Format("{0} Min", value);
    };
}
// With a step of 500, the value 2 is stored and shown as 1000.
auto StoreScore(RoomInfo& room, int step) {
    return [&room, step](int value) {
        room.score = value * step;
        return QString::number(room.score);
    };
}
auto StoreSpeed(RoomInfo& room) {
    return [&room](int value) {
        room.flightSpeed = value;
        return SpeedText(value);
    };
}
auto StoreTeamSize(RoomInfo& room) {
    return [&room](int value) {
        room.teamSize = value;
        return Format("{0}V{1}", value, value);
    };
}

}  // namespace

void RoomOptions::ShowNew(RowList& rows, RoomInfo& room) {
    ShowAll(rows,
            {{"Arena.Duration", 3, 5, 3, StoreDuration(room)},
             {"Arena.Score", 1, 3, 2, StoreScore(room, 500)},
             {"Battle.Speed", 1, 3, 2, StoreSpeed(room)},
             {"Arena.TeamSize", 3, 5, 3, StoreTeamSize(room)}},
            true);
}

// Whole division turns the room's numbers into those of the rows: 200 seconds show as 3 minutes,
// and become 180 when that row stores its value.
void RoomOptions::Show(RowList& rows, RoomInfo& room, bool isHomeOwner) {
    ShowAll(rows,
            {{"Arena.Duration", 1, 6, room.duration / SecondsInMinute, StoreDuration(room)},
             {"Arena.Score", 1, 20, room.score / 100, StoreScore(room, 100)},
             {"Battle.Speed", 1, 3, room.flightSpeed, StoreSpeed(room)},
             {"Arena.TeamSize", 1, 10, room.teamSize, StoreTeamSize(room)}},
            isHomeOwner);
}
