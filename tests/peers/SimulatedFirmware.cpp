/*
 * Makes firmware images, reads their version back and offers them in the simulated cloud. Image
 * and In must agree on the first line: the beginning, then two numbers with a space between them.
 */
#include "peers/SimulatedFirmware.h"

#include "peers/SimulatedCloud.h"

#include <QCryptographicHash>
#include <QRandomGenerator>

static const QByteArray Beginning = "firmware of a simulated drone ";

QByteArray SimulatedFirmware::Image(int size) const {
    QByteArray image = Beginning + QByteArray::number(system) + ' ' + QByteArray::number(firmware) + '\n';
    image.reserve(size);
    // The firmware version is the seed, so the same version and size give the same bytes again.
    QRandomGenerator random(firmware);
    while (image.size() < size) image += char(random.bounded(256));
    return image;
}

std::optional<SimulatedFirmware> SimulatedFirmware::In(const QByteArray& image) {
    const QByteArray line = image.left(image.indexOf('\n'));
    const QByteArrayList versions = line.mid(Beginning.size()).split(' ');
    // After the beginning, "1508 1160" splits into two parts; more or fewer mean that it isn't
    // such an image.
    if (!line.startsWith(Beginning) || versions.size() != 2) return {};
    return SimulatedFirmware{.system = versions[0].toUShort(), .firmware = versions[1].toUShort()};
}

void SimulatedFirmware::OfferIn(SimulatedCloud& cloud, const QByteArray& image) const {
    std::string version;  // "1/5/0/8/1/1/6/0"
    // Each digit but the first gets a slash before it. The braces make a string of two characters;
    // parentheses would take the slash as a count.
    for (const char digit : QByteArray::number(system) + QByteArray::number(firmware))
        version += version.empty() ? std::string(1, digit) : std::string{'/', digit};
    const std::string name = "drone-" + std::to_string(system) + '-' + std::to_string(firmware) + ".img";
    cloud.State().json["packages"]["2"]["firm"] = {
        {"storeurl", cloud.Publish(name, image)},
        {"filename", name},
        {"md5", QCryptographicHash::hash(image, QCryptographicHash::Md5).toHex().toStdString()},
        {"fullsize", image.size()},
        {"version", version},
        {"records", "Steadier in a breeze.\nLands more softly.\nThe battery lasts a little longer."}};
}
