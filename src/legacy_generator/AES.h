#pragma once
#include <array>
#include <QByteArray>

namespace Modules::Communication::AES {

using Key = std::array<quint8, 16>;

// The key of this installation: the 32 hexadecimal digits that its deployment settings have as `danceKey`. Throws a
// std::runtime_error without them.
Key key();

// They change the whole blocks of 16 bytes and leave the rest as it is. Each block is encrypted for itself.
QByteArray& Encrypt(QByteArray& bytes, const Key& key);
QByteArray& Decryptor(QByteArray& bytes, const Key& key);

}  // namespace Modules::Communication::AES
