/*
 * Checks the way from RTP datagrams back to H.264 pictures without a socket or a real clock. A
 * Film encodes drawn scenery and keeps, picture by picture, the bytes expected at the end and the
 * packets that carry them. Receive parses such packets, passes them through the sorter and the
 * depacketiser on a clock that it moves itself, and returns what comes out. The tests reorder,
 * repeat, drop or mix packets and compare the result with the film; the last one drives the sorter
 * alone to pin down how long it waits.
 */
#include "peers/RtpSender.h"
#include "peers/SimulatedScenery.h"
#include "peers/VideoEncoder.h"
#include "piloting/video/H264Depacketiser.h"
#include "piloting/video/RtpSorter.h"

#include <gmock/gmock.h>
#include <set>

using namespace std::chrono_literals;

namespace {

using Packets = std::vector<QByteArray>;

// A second of real video: each coded picture, and the packets in which it is sent.
struct Film {
    std::vector<QByteArray> pictures;
    // Runs parallel to pictures: packets[i] carries pictures[i], so a test can harm one picture
    // and know which one to leave out of the expected result.
    std::vector<Packets> packets;

    explicit Film(int length = 30) {
        VideoEncoder encoder({640, 360});
        Packets sent;
        RtpSender sender([&](const QByteArray& packet) { sent.push_back(packet); });
        for (int i = 0; i < length; ++i) {
            const auto coded = encoder.Encode(DrawScenery({.x = i * 0.1, .height = 1}, encoder.Size()));
            QByteArray picture;
            // Each unit gets a four-byte start code in front, as the pictures from the
            // depacketiser are expected to have. The length 4 must be given, since a plain C
            // string would end at its first zero.
            for (const QByteArray& unit : coded.units) picture += QByteArray("\0\0\0\1", 4) + unit;
            pictures.push_back(picture);
            sender.SendPicture(coded.units);
            packets.push_back(std::exchange(sent, {}));
        }
    }
    Packets All() const {
        Packets all;
        for (const Packets& ofPicture : packets) all.insert(all.end(), ofPicture.begin(), ofPicture.end());
        return all;
    }
};

// The pictures that come out of packets that arrive one every 0.2 ms.
std::vector<QByteArray> Receive(const Packets& packets) {
    std::vector<QByteArray> pictures;
    H264Depacketiser depacketiser([&](const QByteArray& picture, bool) { pictures.push_back(picture); });
    RtpSorter sorter;
    RtpSorter::TimePoint now;
    // Drains the sorter after each step, because one packet that closes a gap can release several
    // that waited behind it.
    const auto takeAll = [&] {
        while (const auto packet = sorter.Next(now)) depacketiser.Add(*packet);
    };
    for (const QByteArray& datagram : packets) {
        now += 200us;
        auto packet = RtpPacket::Read(datagram);
        if (packet) sorter.Add(std::move(*packet), now);
        takeAll();
    }
    // No datagram moves the clock any more, so it jumps from deadline to deadline until the sorter
    // waits for nothing.
    while (const auto deadline = sorter.Deadline()) {
        now = *deadline;
        takeAll();
    }
    return pictures;
}

}  // namespace

TEST(RtpStream, EveryPictureComesOutWholeWhateverTheNetworkDidToTheOrder) {
    const Film film;
    ASSERT_GT(film.packets.front().size(), 3u) << "the first picture is cut into fragments";
    const Packets sent = film.All();

    Packets swapped = sent;
    for (size_t i = 1; i + 1 < swapped.size(); i += 3) std::swap(swapped[i], swapped[i + 1]);
    Packets late = sent;  // by eight packets
    // Moves packet i behind packet i + 8, so 20 arrives after 28. That is 8 * 0.2 = 1.6 ms late,
    // well within the 5 ms that the sorter waits.
    for (size_t i = 20; i + 9 < late.size(); i += 40) std::rotate(&late[i], &late[i + 1], &late[i + 9]);
    Packets twice;
    for (const QByteArray& packet : sent) twice.insert(twice.end(), 2, packet);
    Packets noisy;
    for (const QByteArray& packet : sent) {
        // The cut copy keeps 12 bytes, the length of a fixed RTP header, so it repeats the
        // sequence number of the true packet but has no payload.
        noisy.insert(noisy.end(), {packet, "", packet.left(12), "no packet at all", QByteArray(40, '\xFF')});
    }
    for (const auto& [name, packets] :
         {std::pair("in order", sent), std::pair("neighbours swapped", swapped), std::pair("some late", late),
          std::pair("each twice", twice), std::pair("among other things", noisy)}) {
        EXPECT_THAT(Receive(packets), testing::ElementsAreArray(film.pictures)) << name;
    }
}

TEST(RtpStream, ALossHarmsOnlyThePictureThatItBelongsTo) {
    const Film film;
    for (size_t victim = 0; victim < film.packets.size(); victim += 3) {
        for (const bool isLast : {false, true}) {
            std::vector<Packets> packets = film.packets;
            packets[victim].erase(isLast ? packets[victim].end() - 1 : packets[victim].begin());
            Packets left;
            for (const Packets& ofPicture : packets) left.insert(left.end(), ofPicture.begin(), ofPicture.end());

            std::vector<QByteArray> whole = film.pictures;
            whole.erase(whole.begin() + victim);
            std::vector<QByteArray> received = Receive(left);
            // The harmed picture may come out damaged or not at all. Whatever isn't among the
            // whole ones is dropped here, so the comparison asks only that the others arrive
            // intact and in order.
            std::erase_if(received, [&](const QByteArray& picture) { return !std::ranges::count(whole, picture); });
            EXPECT_THAT(received, testing::ElementsAreArray(whole)) << "picture " << victim << (isLast ? ", end" : "");
        }
    }
}

TEST(RtpStream, ADroneThatStartsAnewIsFollowedAtOnce) {
    const Film first(5), second(5);
    Packets packets = first.All();
    const Packets more = second.All();
    packets.insert(packets.end(), more.begin(), more.end());
    std::vector<QByteArray> pictures = first.pictures;
    pictures.insert(pictures.end(), second.pictures.begin(), second.pictures.end());
    EXPECT_THAT(Receive(packets), testing::ElementsAreArray(pictures));
}

TEST(RtpStream, AMissingPacketIsWaitedForFiveMilliseconds) {
    const Packets packets = Film(2).All();
    RtpSorter sorter;
    const RtpSorter::TimePoint start;
    sorter.Add(*RtpPacket::Read(packets[0]), start);
    EXPECT_TRUE(sorter.Next(start));
    // packets[1] is left out. The wait counts from the arrival of the packet behind the gap: 1 ms
    // + 5 ms gives the deadline of 6 ms.
    sorter.Add(*RtpPacket::Read(packets[2]), start + 1ms);
    EXPECT_FALSE(sorter.Next(start + 5ms));
    EXPECT_EQ(sorter.Deadline(), start + 6ms);
    const auto next = sorter.Next(start + 6ms);
    ASSERT_TRUE(next);
    EXPECT_TRUE(next->isAfterGap);
    // The sorter has passed this place already, so the packet is dropped and not handed out behind
    // its successor.
    sorter.Add(*RtpPacket::Read(packets[1]), start + 7ms);
    EXPECT_FALSE(sorter.Next(start + 20ms)) << "too late";
}
