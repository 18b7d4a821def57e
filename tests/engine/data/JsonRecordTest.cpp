/*
 * Checks the conversion between JSON and structs that list their members in Fields(). FromJson
 * builds a new record, UpdateByJson changes an existing one, and ToJsonText writes one back.
 * ParseJson stands before them and refuses bad text, while a value that does not fit a member ends
 * in a JsonError that names the path to it.
 */
#include "engine/data/JsonRecord.h"

#include <gtest/gtest.h>

#include <map>
#include <vector>

// The underlying type sets the range: 256 is refused for a quint8.
enum class Camp : quint8 { Unknown, Player, Enemy };

struct Player {
    QString uid;
    float volume = 0;
    std::optional<int> score;
    static constexpr auto Fields() {
        return std::tuple{Field("uid", &Player::uid), Field("volume", &Player::volume), Field("score", &Player::score)};
    }
};

struct Room {
    qint64 zeit = 0;
    QString name;
    bool open = false;
    Camp camp = Camp::Unknown;
    quint64 token = 0;
    Player owner;
    std::vector<Player> players;
    std::map<QString, int> stars;
    OrderedJson extra;
    // The order in this tuple is the order of the members in the written text.
    static constexpr auto Fields() {
        return std::tuple{Field("zeit", &Room::zeit),       Field("name", &Room::name),   Field("open", &Room::open),
                          Field("camp", &Room::camp),       Field("token", &Room::token), Field("owner", &Room::owner),
                          Field("players", &Room::players), Field("stars", &Room::stars), Field("extra", &Room::extra)};
    }
};

static OrderedJson Parse(const char* text) { return ParseJson(text).value(); }

TEST(JsonRecord, KeepsOrderAndValuesBothWays) {
    // The text must come back character by character. Both big integers are beyond what a double
    // holds exactly, 0.1 must not show the digits of its float, and a null name must stay
    // different from an empty uid.
    const char* text =
        R"({"zeit":-9223372036854775807,"name":null,"open":true,"camp":2,"token":18446744073709551615,)"
        R"("owner":{"uid":"","volume":0.1,"score":null},"players":[{"uid":"安","volume":1.0,"score":3}],)"
        R"("stars":{"1001":3},"extra":{"z":1,"a":[2.5]}})";
    const Room room = FromJson<Room>(Parse(text));
    EXPECT_TRUE(room.name.isNull());
    EXPECT_FALSE(room.owner.uid.isNull());
    EXPECT_EQ(room.players.at(0).score, 3);
    EXPECT_EQ(ToJsonText(room).toStdString(), text);
}

TEST(JsonRecord, TakesNumbersAndTheirTextsForEachOther) {
    // 9007199254740993 is 2^53 + 1, which a double cannot hold: a detour through one would end in
    // 2.
    const Room room = FromJson<Room>(Parse(
        R"({"zeit":"9007199254740993","name":9007199254740993,"open":"True","camp":"1","token":5.0,"owner":{"volume":" 2.5 "}})"));
    EXPECT_EQ(room.zeit, 9007199254740993);
    EXPECT_EQ(room.name, "9007199254740993");
    EXPECT_TRUE(room.open);
    EXPECT_EQ(room.camp, Camp::Player);
    EXPECT_EQ(room.token, 5);
    EXPECT_EQ(room.owner.volume, 2.5f);
    EXPECT_FALSE(FromJson<bool>(0));
}

TEST(JsonRecord, TakesOverOnlyWhatIsThere) {
    Room room{.zeit = 7, .name = "A", .players = {{.uid = "1"}}};
    room.owner = {.uid = "2", .volume = 3};
    // A null leaves the number alone but makes the text null. The owner is updated member by
    // member, so uid survives, and unknown members are passed over.
    UpdateByJson(room, Parse(R"({"zeit":null,"name":null,"owner":{"volume":4},"unknown":1})"));
    EXPECT_EQ(room.zeit, 7);
    EXPECT_TRUE(room.name.isNull());
    EXPECT_EQ(room.owner.uid, "2");
    EXPECT_EQ(room.owner.volume, 4);
    EXPECT_EQ(room.players.size(), 1);
}

TEST(JsonRecord, NamesTheMemberThatDoesNotFit) {
    // List items appear by index from 0 and members after a dot. In the stars, true passes as a
    // number, so the fault is at 1002.
    const std::pair<const char*, const char*> cases[] = {
        {R"({"zeit":"secret"})", "zeit: no number"},
        {R"({"zeit":1.5})", "zeit: no whole number"},
        {R"({"zeit":1e300})", "zeit: the number is out of range"},
        {R"({"camp":256})", "camp: the number is out of range"},
        {R"({"token":-1})", "token: the number is out of range"},
        {R"({"name":[]})", "name: no text"},
        {R"({"players":[{},{"score":"x"}]})", "players[1].score: no number"},
        {R"({"stars":{"1001":true,"1002":{}}})", "stars.1002: no number"},
        {R"({"players":{}})", "players: no list"},
        {R"([])", "no object"},
    };
    for (const auto& [text, fault] : cases) {
        // The name is set beforehand to show that a refused update leaves it untouched.
        Room room{.name = "as it was"};
        try {
            UpdateByJson(room, Parse(text));
            ADD_FAILURE() << text << " was taken";
        } catch (const JsonError& error) {
            EXPECT_STREQ(error.what(), fault);
        }
        EXPECT_EQ(room.name, "as it was");
    }
}

TEST(JsonRecord, RefusesTextsThatAreNoJson) {
    // A million open brackets would exhaust the stack of a parser that calls itself for each
    // level.
    const QByteArray deep = QByteArray(1000000, '[') + QByteArray(1000000, ']');
    // In the last text the string is one escaped backslash and ends before the brackets, so they
    // count as depth. The error must not quote the input.
    for (const QByteArray& text : {QByteArray(), QByteArray("<html>secret</html>"), QByteArray(R"({"a":1)"),
                                   QByteArray("[1e999]"), QByteArray(R"(["\\",)") + deep + "]"}) {
        QString error;
        EXPECT_FALSE(ParseJson(text, &error));
        EXPECT_FALSE(error.isEmpty() || error.contains("secret"));
    }
    // Here the quote is escaped, so the thousand brackets are part of a string and add no depth.
    EXPECT_TRUE(ParseJson("[\"\\\"" + QByteArray(1000, '[') + "\"]"));
}
