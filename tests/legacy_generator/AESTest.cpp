/*
 * Encrypts and decrypts one full block and four bytes more: the 16 bytes change in place, the tail
 * "rest" stays as it is, and AES::key() throws.
 */
#include "legacy_generator/AES.h"

#include <gtest/gtest.h>

using namespace Modules::Communication;

TEST(AESTest, EncryptsWholeBlocks) {
    AES::Key key;
    for (size_t i = 0; i < key.size(); ++i) key[i] = quint8(i);
    const QByteArray plain = QByteArray::fromHex("00112233445566778899aabbccddeeff") + "rest";
    QByteArray bytes = plain;
    EXPECT_EQ(AES::Encrypt(bytes, key).toHex(), "69c4e0d86a7b0430d8cdb78070b4c55a" + QByteArray("rest").toHex())
        << "the published example";
    EXPECT_EQ(AES::Decryptor(bytes, key), plain);
    EXPECT_THROW(AES::key(), std::runtime_error) << "an installation has its own";
}
