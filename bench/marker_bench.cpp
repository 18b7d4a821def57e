/*
 * Times the search for markers in a drawn picture, by the program's own detector and, where the
 * header is installed, by the one of OpenCV. Both get their picture from the same function, before
 * the timing starts.
 */
#include "ar/marker/MarkerDetector.h"
#include "ar/marker/TestPicture.h"
#include "peers/SimulatedScenery.h"

#include <benchmark/benchmark.h>
#include <opencv2/core/utility.hpp>
#if __has_include(<opencv2/aruco.hpp>)
#include <opencv2/aruco.hpp>
#endif

// A 720p picture of the playing field, searched on one core.
static VideoPicture TakePicture() {
    // Holds for OpenCV in the whole process and keeps its parallel loops on one thread, so that
    // the results compare.
    cv::setNumThreads(1);
    return ToVideoPicture(DrawScenery({.height = 1}, {1280, 720}));
}

static void SearchPicture(benchmark::State& state) {
    const VideoPicture picture = TakePicture();
    MarkerDetector detector({MarkerDesign()});
    for (auto _ : state) {
        // A search without a result might end early and look fast, so it counts as an error.
        if (detector.processFrame(picture).empty()) state.SkipWithError("no marker is found");
    }
}
BENCHMARK(SearchPicture)->Unit(benchmark::kMillisecond)->Repetitions(9)->ReportAggregatesOnly();

#if __has_include(<opencv2/aruco.hpp>)
// The same by OpenCV's own detector, which comes with libopencv-contrib-dev.
static void SearchPictureForAruco(benchmark::State& state) {
    const VideoPicture picture = TakePicture();
    // The matrix borrows the picture's bytes without a copy, so the picture has to outlive it. No
    // stride is given: rows must follow each other without gaps, 3840 bytes each at a width of
    // 1280.
    const cv::Mat image(picture.height, picture.width, CV_8UC3, const_cast<uchar*>(picture.bytes.data()));
    const auto dictionary = cv::aruco::getPredefinedDictionary(cv::aruco::DICT_5X5_50);
    std::vector<std::vector<cv::Point2f>> corners;
    std::vector<int> ids;
    for (auto _ : state) cv::aruco::detectMarkers(image, dictionary, corners, ids);
}
BENCHMARK(SearchPictureForAruco)->Unit(benchmark::kMillisecond)->Repetitions(9)->ReportAggregatesOnly();
#endif

BENCHMARK_MAIN();
