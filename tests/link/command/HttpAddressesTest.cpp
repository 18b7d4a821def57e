#include "link/command/HttpAddresses.h"

#include <gtest/gtest.h>

namespace {

using namespace CommunicationMgr::HTTP;

TEST(HttpAddressesTest, AFileNameStaysOnePartOfTheAddress) {
    EXPECT_EQ(DeleteVideoAddress("192.168.1.1", "2026_1.mp4"),
              "http://192.168.1.1:12346/http.cgi?del_type=1&filename=2026_1.mp4");
    EXPECT_EQ(DeletePictureAddress("192.168.1.1", "a&filename=b.jpg"),
              "http://192.168.1.1:12346/http.cgi?del_type=0&filename=a%26filename%3Db.jpg");
}

TEST(HttpAddressesTest, RoomsAreWhereTheHostWasHeardLast) {
    EXPECT_EQ(GetRoomList(), "http://:8282/game/room/list");
    LANServerIP.Set("192.168.1.7");
    EXPECT_EQ(GetRoomList(), "http://192.168.1.7:8282/game/room/list");
    LANServerIP.Set({});
}

}  // namespace
