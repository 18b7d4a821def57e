/*
 * Encrypts and decrypts byte arrays in place with 128-bit AES from libavutil, and reads the key
 * from the deployment settings.
 */
#include "legacy_generator/AES.h"

#include "base/Deployment.h"

#include <algorithm>
#include <memory>
#include <stdexcept>
extern "C" {
#include <libavutil/aes.h>
#include <libavutil/mem.h>
}

using namespace Modules::Communication;

static QByteArray& Crypt(QByteArray& bytes, const AES::Key& key, bool isDecrypting) {
    constexpr int KeyBits = 128, BlockSize = 16;
    const std::unique_ptr<AVAES, void (*)(void*)> cipher(av_aes_alloc(), av_free);
    if (!cipher || av_aes_init(cipher.get(), key.data(), KeyBits, isDecrypting) < 0) throw std::bad_alloc();
    auto* data = reinterpret_cast<quint8*>(bytes.data());
    // Counts in blocks, rounded down: of 40 bytes 2 blocks change and the last 8 stay.
    av_aes_crypt(cipher.get(), data, data, int(bytes.size() / BlockSize), nullptr, isDecrypting);
    return bytes;
}

QByteArray& AES::Encrypt(QByteArray& bytes, const Key& key) { return Crypt(bytes, key, false); }

QByteArray& AES::Decryptor(QByteArray& bytes, const Key& key) { return Crypt(bytes, key, true); }

AES::Key AES::key() {
    const QByteArray digits = Deployment().danceKey.toLatin1();
    const QByteArray bytes = QByteArray::fromHex(digits);
    Key key;
    // fromHex skips characters that are no hex digits, so the size alone isn't enough: turning the
    // bytes back must give the same digits.
    if (bytes.size() != qsizetype(key.size()) || bytes.toHex() != digits.toLower())
        throw std::runtime_error("the deployment settings have no danceKey of 32 hexadecimal digits");
    std::ranges::copy(bytes, key.begin());
    return key;
}
