/*
 * Builds a firmware file and publishes it in the simulated cloud. The file is a plain head, a key,
 * a table of six parts and the parts themselves; all after the key is scrambled with it.
 */
#include "peers/station/SimulatedStationPackage.h"

#include "peers/SimulatedCloud.h"

#include <QCryptographicHash>
#include <QtEndian>

namespace {

// The key fills bytes 128 to 639, the table 640 to 703, and the first part begins at 704.
constexpr int KeyBegin = 128, KeyLength = 512, Body = KeyBegin + KeyLength, TableLength = 64;

void Scramble(QByteArray& file) {
    for (int i = 0; Body + i < file.size(); ++i) {
        // Depends only on the position and the plain key, so a second pass would restore the file.
        const int factor = (Body + i) ^ (7 * i + 0x5A);
        file[Body + i] = char(file[Body + i] ^ factor * file[KeyBegin + i % KeyLength]);
    }
}

}  // namespace

QByteArray SimulatedStationPackage::Image(int size) const {
    const QByteArray version = QByteArray::number(major) + '.' + QByteArray::number(minor);
    QByteArray file = ("[UWB UPDATA]V" + version).leftJustified(29, '\0') + "boot 1.0";
    file = file.leftJustified(KeyBegin, '\0');
    for (int i = 0; i < KeyLength; ++i) file += char(11 * i + 5);
    file += QByteArray(TableLength, '\0');
    // In pairs: what starts a device, what runs on drones, and what runs on stations.
    const int sizes[] = {1000, 1000, 1000, 1000, size - 1000, 1000};
    for (int part = 0; part < 6; ++part) {
        // Fetched anew for each part, because appending may move the data. The size of the file so
        // far is where the part will begin.
        char* const entry = file.data() + Body + 8 * part;
        qToLittleEndian(quint32(file.size()), entry);
        qToLittleEndian(quint32(sizes[part]), entry + 4);
        file += QByteArray(sizes[part], char('a' + part));
    }
    // Comes last, as the table is scrambled along with the parts.
    Scramble(file);
    return file;
}

// The application learns the version from the name.
void SimulatedStationPackage::OfferIn(SimulatedCloud& cloud, const QByteArray& image) const {
    const std::string version = std::to_string(major) + '.' + std::to_string(minor) + ".0.0";
    const std::string name = "stations-" + version + ".bin";
    cloud.State().json["packages"]["7"]["uwb"] = {
        {"storeurl", cloud.Publish(name, image)},
        {"filename", name},
        {"md5", QCryptographicHash::hash(image, QCryptographicHash::Md5).toHex().toStdString()},
        {"fullsize", image.size()},
        {"version", version},
        {"records", "Finds drones close to the floor, too."}};
}
