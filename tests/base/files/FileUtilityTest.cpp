/*
 * Checks the MD5 comparison, download progress, queued text writes and archive extraction on real
 * files in a temporary folder. GoogleTest makes a new fixture for each test, and with it a new
 * folder that is deleted afterwards. The archive tests build show.zip with WriteArchive, unpack it
 * into shows/one/ through Extract and compare the complete list from AllFiles, so that a stray or
 * left-over file fails a test just as a missing one does.
 */
#include "base/files/FileUtility.h"

#include "base/files/Unzip.h"
#include "Files.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <zip.h>
#include <QDir>
#include <QDirIterator>
#include <QTemporaryDir>

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class FileUtilityTest : public testing::Test {
protected:
    QString PathOf(const char* name) const { return m_Folder.filePath(name); }
    void Write(const char* name, const QByteArray& content) const { WriteFile(PathOf(name), content); }
    QByteArray Read(const QString& name) const {
        QFile file(m_Folder.filePath(name));
        // A file that can't be opened reads as "missing", so a test can assert its absence with
        // the same call.
        return file.open(QFile::ReadOnly) ? file.readAll() : "missing";
    }
    // An archive whose entries hold their own names.
    void WriteArchive(const std::vector<const char*>& names) const {
        // ZIP_TRUNCATE drops the entries of an earlier show.zip, so a test can call this again for
        // a fresh archive.
        zip_t* archive = zip_open(QFile::encodeName(PathOf("show.zip")), ZIP_CREATE | ZIP_TRUNCATE, nullptr);
        // libzip doesn't copy these buffers and reads them as late as zip_close, so the names must
        // live until then, as string literals do.
        for (const char* name : names)
            EXPECT_GE(zip_file_add(archive, name, zip_source_buffer(archive, name, strlen(name), 0), 0), 0);
        EXPECT_EQ(zip_close(archive), 0);
    }
    bool Extract(const QStringList& ignored = {}) const {
        // result() blocks until the background work is done, so a test can look at the folder
        // right away.
        return FileUtility::DecompressedAsync(PathOf("show.zip"), PathOf("shows/one/"), ignored).result();
    }
    std::vector<std::string> AllFiles() const {
        std::vector<std::string> files;
        QDirIterator iterator(m_Folder.path(), QDir::Files | QDir::Hidden, QDirIterator::Subdirectories);
        while (iterator.hasNext())
            files.push_back(QDir(m_Folder.path()).relativeFilePath(iterator.next()).toStdString());
        // QDirIterator promises no order, while ElementsAre compares place by place.
        std::ranges::sort(files);
        return files;
    }

    QTemporaryDir m_Folder;
};

TEST_F(FileUtilityTest, ComparesAFileWithItsMD5) {
    Write("abc", "abc");
    EXPECT_EQ(FileUtility::GetFileMD5(PathOf("abc")).toHex(), "900150983cd24fb0d6963f7d28e17f72");
    EXPECT_TRUE(FileUtility::CheckFullFile(PathOf("abc"), "900150983cd24fb0d6963f7d28e17f72"));
    EXPECT_FALSE(FileUtility::CheckFullFile(PathOf("abc"), "900150983cd24fb0d6963f7d28e17f73"));
    EXPECT_FALSE(FileUtility::CheckFullFile(PathOf("missing"), ""));
    // Three bytes of four expected make 0.75. An expected size of 0 gives 0 and not a division by
    // zero.
    EXPECT_FLOAT_EQ(FileUtility::DownloadProgress(PathOf("abc"), 4), 0.75f);
    EXPECT_EQ(FileUtility::DownloadProgress(PathOf("abc"), 0), 0);
}

TEST_F(FileUtilityTest, WritesTextsInTheirOrder) {
    std::vector<QFuture<bool>> writes;
    // The texts shrink from 5000 to 100 characters. If writes overlapped or changed their order, a
    // longer text or the tail of one would remain in the file.
    for (int i = 0; i < 50; ++i)
        writes.push_back(FileUtility::FileWriteAllTextAsync(PathOf("works"), QString(5000 - 100 * i, QChar(u'舞'))));
    for (QFuture<bool>& write : writes) EXPECT_TRUE(write.result());
    EXPECT_EQ(QString::fromUtf8(Read("works")), QString(100, QChar(u'舞')));
    EXPECT_FALSE(FileUtility::FileWriteAllTextAsync(PathOf("no folder/works"), "text").result());
}

TEST_F(FileUtilityTest, ExtractsAnArchiveButNotItsPictures) {
    WriteArchive({"head.txt", "data/", "data/1.dac", "data\\2.dac", "preview/cover.JPG", "./LICENSE"});
    EXPECT_TRUE(Extract({".jpg"}));
    // LICENSE comes before data because std::string sorts by byte, and upper case letters have the
    // lower values. The backslash in data\2.dac became a folder, and .jpg also kept out .JPG.
    EXPECT_THAT(AllFiles(), ElementsAre("show.zip", "shows/one/LICENSE", "shows/one/data/1.dac", "shows/one/data/2.dac",
                                        "shows/one/head.txt"));
    EXPECT_EQ(Read("shows/one/data/1.dac"), "data/1.dac");

    WriteArchive({"other.txt"});
    // A target folder that exists counts as done: the call succeeds without unpacking the new
    // archive.
    EXPECT_TRUE(Extract()) << "it was extracted before";
    EXPECT_EQ(Read("shows/one/other.txt"), "missing");
}

TEST_F(FileUtilityTest, ExtractsNothingOutOfTheFolder) {
    // The harmless head.txt comes first and must not remain either. "../one.txt" leads to
    // shows/one.txt, which begins like the target shows/one, so comparing the beginnings of paths
    // without a separator would let it pass.
    for (const char* name : {"../escaped", "data/../../escaped", "..\\escaped", "../one.txt", ".."}) {
        WriteArchive({"head.txt", name});
        EXPECT_FALSE(Extract()) << name;
        EXPECT_THAT(AllFiles(), ElementsAre("show.zip")) << name;
    }
}

TEST_F(FileUtilityTest, ExtractsNoMoreThanThereIsRoomFor) {
    WriteArchive({"five.", "and 10 ..."});
    // The entries hold 5 and 10 bytes. A limit of 14 is one too few, while 15 fits exactly.
    EXPECT_FALSE(Unzip(PathOf("show.zip"), PathOf("one"), {}, 14));
    EXPECT_THAT(AllFiles(), ElementsAre("show.zip"));
    EXPECT_TRUE(Unzip(PathOf("show.zip"), PathOf("one"), {}, 15));
}

TEST_F(FileUtilityTest, ADamagedArchiveLeavesNothingAndCanBeReplaced) {
    WriteArchive({"head.txt", "data.dac"});
    QByteArray damaged = Read("show.zip");
    // The first "data.dac" is the name in front of the entry, and 8 skips its letters. Replacing
    // four bytes by four keeps the offsets in the archive valid, so only the entry itself is
    // broken.
    damaged.replace(damaged.indexOf("data.dac") + 8, 4, "xxxx");  // the content
    Write("show.zip", damaged);
    EXPECT_FALSE(Extract());
    EXPECT_THAT(AllFiles(), ElementsAre("show.zip"));
    // AllFiles doesn't list folders, so an empty shows/one would go unnoticed there. It would also
    // make the next extraction succeed without unpacking.
    EXPECT_THAT(QDir(PathOf("shows")).entryList(QDir::AllEntries | QDir::NoDotAndDotDot | QDir::Hidden), IsEmpty());

    WriteArchive({"head.txt", "data.dac"});
    EXPECT_TRUE(Extract());
    EXPECT_EQ(Read("shows/one/data.dac"), "data.dac");
}

}  // namespace
