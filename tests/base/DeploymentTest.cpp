/*
 * Checks that a JSON file named by WHIRLIGIG_DEPLOYMENT replaces just the values it holds, and
 * that a file that cannot be used leaves the shipped ones in place and logs one line.
 */
#include "base/Deployment.h"

#include "engine/data/Log.h"
#include "Files.h"

#include <gtest/gtest.h>
#include <QTemporaryDir>

TEST(Deployment, AFileOfOnesOwnReplacesSingleValues) {
    const QByteArray usual = qgetenv("WHIRLIGIG_DEPLOYMENT");
    qunsetenv("WHIRLIGIG_DEPLOYMENT");
    const DeploymentSettings shipped = Deployment();
    EXPECT_FALSE(shipped.mainlandCloud.isEmpty());

    const QTemporaryDir folder;
    const QString path = folder.filePath("own.json");
    qputenv("WHIRLIGIG_DEPLOYMENT", path.toUtf8());
    const LogCapture log;
    const auto cloud = [&](const QByteArray& text) {
        WriteFile(path, text);
        const DeploymentSettings settings = Deployment();
        EXPECT_EQ(settings.probePage, shipped.probePage);
        return settings.worldCloud;
    };
    EXPECT_EQ(cloud(R"({"worldCloud":"http://localhost"})"), "http://localhost");
    EXPECT_TRUE(log.Lines().empty());
    // The last text is valid JSON with a good worldCloud but a list for usesTestCloud: one wrong
    // type discards the whole file.
    for (const char* broken : {"", "{\"worldCloud\":", R"({"worldCloud":"x","usesTestCloud":[]})"})
        EXPECT_EQ(cloud(broken), shipped.worldCloud) << broken;
    EXPECT_EQ(log.Lines().size(), 3u);
    qputenv("WHIRLIGIG_DEPLOYMENT", usual);
}
