/*
 * Checks how the desktop version of the device reads the computer's hardware, opens folders and
 * asks for files, and how long a replaced device lives. The system is imitated from outside: a
 * folder tree in place of /proc and /sys, a handler for file URLs, and shell scripts named like
 * the dialog programs and put first in PATH. Answers to Pick come through a callback, so tests
 * wait for them.
 */
#include "engine/device/DesktopDevice.h"

#include "engine/data/Log.h"
#include "engine/device/ComputerHardware.h"
#include "engine/device/RecordingDevice.h"
#include "Files.h"
#include "WaitFor.h"

#include <gtest/gtest.h>
#include <QDesktopServices>
#include <QDir>
#include <QFile>
#include <QTemporaryDir>
#include <QTest>
#include <QUrl>

// An application that is on its way out still looks for networks from a thread of its own.
TEST(Device, StaysForThoseWhoMayBeAskingItUntilTheNextChange) {
    struct Leaving : RecordingDevice {
        explicit Leaving(bool& hasGone) : hasGone(hasGone) {}
        ~Leaving() override { hasGone = true; }
        bool& hasGone;
    };
    bool hasGone = false;
    Device::SetCurrent(std::make_unique<Leaving>(hasGone));
    // The device replaced here is only set aside, as another thread may still hold it. The next
    // SetCurrent destroys it.
    Device::SetCurrent(nullptr);
    EXPECT_FALSE(hasGone);
    Device::SetCurrent(nullptr);
    EXPECT_TRUE(hasGone);
}

TEST(ComputerHardware, IsReadFromTheSystemFiles) {
    struct Case {
        const char* what;
        std::map<QString, QByteArray> cards;
        QString vendor;
        int megabytes;
    };
    const QByteArray intel = "0x8086\n", amd = "0x1002\n", nvidia = "0x10de\n";
    // 8573157376 bytes are 8176 MB. The folder of the HDMI socket has no vendor file and must not
    // count as a card. An unknown vendor gives no name, and a card without a memory file is taken
    // to have 4096 MB.
    const std::vector<Case> cases{
        {"no graphics", {}, "", 0},
        {"a virtual machine", {{"card0/device/vendor", "0x1af4\n"}}, "", 0},
        {"a notebook", {{"card0/device/vendor", intel}}, "Intel", 0},
        {"a card beside the processor's own graphics",
         {{"card0/device/vendor", intel},
          {"card1/device/vendor", amd},
          {"card1/device/mem_info_vram_total", "8573157376\n"},
          {"card1-HDMI-A-1/status", "connected\n"}},
         "AMD",
         8176},
        {"a card that keeps its memory to itself", {{"card0/device/vendor", nvidia}}, "NVIDIA", 4096},
    };
    for (const Case& test : cases) {
        const QTemporaryDir root;
        WriteFile(root.filePath("proc/meminfo"), "MemTotal:       16303428 kB\nMemFree:         1234567 kB\n");
        for (const auto& [name, text] : test.cards) WriteFile(root.filePath("sys/class/drm/" + name), text);
        const ComputerHardware hardware = ReadComputerHardware(root.path());
        // 16303428 kB / 1024, rounded down.
        EXPECT_EQ(hardware.memoryMegabytes, 15921) << test.what;
        EXPECT_EQ(hardware.graphicsVendor, test.vendor) << test.what;
        EXPECT_EQ(hardware.graphicsMemoryMegabytes, test.megabytes) << test.what;
    }
}

TEST(ComputerHardware, IsAverageWhereNoFilesTell) {
    // The folder is empty and lives until the end of this statement, long enough to be read.
    const ComputerHardware hardware = ReadComputerHardware(QTemporaryDir().path());
    EXPECT_GE(hardware.memoryMegabytes, 4000);
    EXPECT_GE(hardware.graphicsMemoryMegabytes, 2000);
}

// Notes what the desktop is asked to open.
class OpenedUrls : public QObject {
    Q_OBJECT
public:
    // Qt calls the handler by the name of its method, which is why Open is invokable and the class
    // has Q_OBJECT.
    OpenedUrls() { QDesktopServices::setUrlHandler("file", this, "Open"); }
    ~OpenedUrls() override { QDesktopServices::unsetUrlHandler("file"); }
    Q_INVOKABLE void Open(const QUrl& url) { paths << url.toLocalFile(); }
    QStringList paths;
};

TEST(DesktopDevice, CreatesAFolderThatItShallShow) {
    OpenedUrls opened;
    const QTemporaryDir folder;
    // Neither folder exists yet. The space and the # show that the path is turned into a URL
    // properly, where a bare # would begin a fragment.
    const QString path = folder.filePath("my pictures #1/today");
    EXPECT_TRUE(DesktopDevice().OpenFolder(path));
    EXPECT_TRUE(QDir(path).exists());
    EXPECT_EQ(opened.paths, QStringList(path));
}

// A desktop whose file dialogs are scripts that keep their arguments and answer at once.
class PickTest : public testing::Test {
protected:
    // The scripts' folder comes first, so they win over installed programs; the others provide the
    // tools that the scripts call.
    PickTest() { qputenv("PATH", folder.path().toUtf8() + ":/bin:/usr/bin"); }
    ~PickTest() override {
        qputenv("PATH", path);
        qputenv("XDG_CURRENT_DESKTOP", desktop);
    }
    void AddDialog(const QString& program, const QByteArray& answer) {
        const QString path = folder.filePath(program);
        // The script writes each argument followed by "|" to a file, then runs the given answer as
        // shell code.
        WriteFile(path,
                  "#!/bin/sh\nprintf '%s|' \"$@\" > '" + folder.filePath("arguments").toUtf8() + "'\n" + answer + "\n");
        QFile::setPermissions(path, QFile::permissions(path) | QFile::ExeOwner);
    }
    QString Arguments() const { return QString::fromUtf8(ReadFile(folder.filePath("arguments"))); }
    std::optional<QStringList> Pick(const PickRequest& request) {
        std::optional<QStringList> answer;
        // The device is a temporary and gone before the dialog answers, so the answer must not
        // depend on it.
        DesktopDevice().Pick(request, [&](const QStringList& paths) { answer = paths; });
        EXPECT_TRUE(WaitFor([&] { return answer.has_value(); }));
        return answer;
    }

    // Both are read before the constructor's body changes PATH, and the destructor puts them back
    // for later tests.
    const QByteArray path = qgetenv("PATH"), desktop = qgetenv("XDG_CURRENT_DESKTOP");
    QTemporaryDir folder;
};

TEST_F(PickTest, AsksWithTheDialogOfTheDesktop) {
    AddDialog("zenity", "echo '/home/mia/first photo.jpg'; echo /home/mia/北京.jpg");
    AddDialog("kdialog", "echo /home/mia");

    qputenv("XDG_CURRENT_DESKTOP", "GNOME");
    // One path a line keeps the space in a name intact. The start folder gets a slash at its end,
    // so that the dialog opens inside it.
    EXPECT_EQ(Pick({PickRequest::Kind::Files, "Photos", "*.jpg *.png", "/home/mia"}),
              QStringList({"/home/mia/first photo.jpg", "/home/mia/北京.jpg"}));
    EXPECT_EQ(
        Arguments(),
        "--file-selection|--title=Photos|--separator=\n|--filename=/home/mia/|--file-filter=*.jpg *.png|--multiple|");

    qputenv("XDG_CURRENT_DESKTOP", "KDE");
    EXPECT_EQ(Pick({PickRequest::Kind::Folder, "Works", {}, "/home"}), QStringList("/home/mia"));
    EXPECT_EQ(Arguments(), "--title|Works|--getexistingdirectory|/home|");
}

TEST_F(PickTest, AnswersNothingWhenTheUserCancels) {
    AddDialog("zenity", "exit 1");
    // Cancelling does call back, with an empty list.
    EXPECT_EQ(Pick({.title = "Photos"}), QStringList());
}

// The one before may lie behind the application's window.
TEST_F(PickTest, ShowsOneDialogAtATime) {
    const QString first = folder.filePath("first");
    // The first run finds no file, notes its process id and sleeps; exec keeps that id. A later
    // run finds the file filled and answers at once.
    AddDialog("zenity", "test -s " + first.toUtf8() + " && exec echo /home/mia\necho $$ >" + first.toUtf8() +
                            "\nexec sleep 1000");
    DesktopDevice().Pick({.title = "Photos"}, [](const QStringList&) { FAIL() << "nobody has answered it"; });
    QFile file(first);
    // Without this wait the second script could start before the id is written and take itself for
    // the first.
    ASSERT_TRUE(WaitFor([&] { return file.size() > 0; }) && file.open(QFile::ReadOnly));
    EXPECT_EQ(Pick({.title = "Photos"}), QStringList("/home/mia"));
    // The process of the first dialog must have ended when the second one answers.
    EXPECT_FALSE(QFile::exists("/proc/" + file.readAll().trimmed()));
}

TEST_F(PickTest, ShowsADialogOfItsOwnWhereTheDesktopHasNone) {
    // Only the empty folder is left in PATH, so no dialog program can be found.
    qputenv("PATH", folder.path().toUtf8());
    QQuickWindow window;
    window.resize(800, 600);
    window.show();
    std::optional<QString> answer;
    EXPECT_TRUE(DesktopDevice().PickFile("Photos", "*.jpg", [&](const QString& path) { answer = path; }));
    EXPECT_FALSE(answer);
    EXPECT_TRUE(WaitFor([&] {
        // The dialog may appear only after some polls, so Escape goes to every window each time.
        for (QWindow* shown : QGuiApplication::topLevelWindows()) QTest::keyClick(shown, Qt::Key_Escape);
        return answer.has_value();
    }));
    // An empty path is the answer to cancelling; no answer at all would be nullopt.
    EXPECT_EQ(answer, QString());
}

#include "DesktopDeviceTest.moc"
