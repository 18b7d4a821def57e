#include "engine/device/AndroidDevice.h"

#ifdef Q_OS_ANDROID
#include <android/looper.h>
#include <cmath>
#include <QCoreApplication>
#include <QDateTime>
#include <QDir>
#include <QJniEnvironment>
#include <QQuaternion>
#include <QVector3D>

namespace {
const QString SharedStorage = "/storage/emulated/0";

QJniObject Activity() { return QNativeInterface::QAndroidApplication::context(); }

QJniObject Text(const QString& text) { return QJniObject::fromString(text); }

QJniObject SystemService(const QString& name) {
    return Activity().callObjectMethod("getSystemService", "(Ljava/lang/String;)Ljava/lang/Object;",
                                       Text(name).object());
}

QJniObject Intent(const QString& action) {
    return QJniObject("android/content/Intent", "(Ljava/lang/String;)V", Text(action).object());
}

// False when no application on the device answers the intent.
bool StartActivity(const QJniObject& intent) {
    QJniEnvironment environment;
    const QJniObject activity = Activity();
    const jmethodID start =
        environment.findMethod(activity.objectClass(), "startActivity", "(Landroid/content/Intent;)V");
    environment->CallVoidMethod(activity.object(), start, intent.object());
    return !environment.checkAndClearExceptions();
}

QJniObject TextArray(const QStringList& texts) {
    QJniEnvironment environment;
    const jclass text = environment.findClass("java/lang/String");
    const jobjectArray array = environment->NewObjectArray(jsize(texts.size()), text, nullptr);
    for (int i = 0; i < texts.size(); ++i) environment->SetObjectArrayElement(array, i, Text(texts[i]).object());
    return QJniObject::fromLocalRef(array);
}

QJniObject LastLocation() {
    const QJniObject manager = SystemService("location");
    for (const char* provider : {"gps", "network", "passive"}) {
        const QJniObject location = manager.callObjectMethod(
            "getLastKnownLocation", "(Ljava/lang/String;)Landroid/location/Location;", Text(provider).object());
        if (location.isValid()) return location;
    }
    return {};
}

// How far the needle points east of true north at the device's place, in degrees.
float MagneticDeclination() {
    const QJniObject location = LastLocation();
    if (!location.isValid()) return 0;
    const QJniObject field(
        "android/hardware/GeomagneticField", "(FFFJ)V", jfloat(location.callMethod<jdouble>("getLatitude")),
        jfloat(location.callMethod<jdouble>("getLongitude")), jfloat(0), jlong(QDateTime::currentMSecsSinceEpoch()));
    return field.callMethod<jfloat>("getDeclination");
}

// The direction of the screen's upper edge in the device's own axes.
QVector3D ScreenUp() {
    const QJniObject display =
        SystemService("window").callObjectMethod("getDefaultDisplay", "()Landroid/view/Display;");
    switch (display.callMethod<jint>("getRotation")) {
        case 1:
            return {1, 0, 0};
        case 2:
            return {0, -1, 0};
        case 3:
            return {-1, 0, 0};
        default:
            return {0, 1, 0};
    }
}
}  // namespace

AndroidDevice::AndroidDevice() {
    m_Info.kind = DeviceKind::Android;
    m_Info.model = QJniObject::getStaticObjectField("android/os/Build", "MODEL", "Ljava/lang/String;").toString();

    const QJniObject memory("android/app/ActivityManager$MemoryInfo");
    SystemService("activity")
        .callMethod<void>("getMemoryInfo", "(Landroid/app/ActivityManager$MemoryInfo;)V", memory.object());
    m_Info.memoryMegabytes = int(memory.getField<jlong>("totalMem") >> 20);
    m_Info.graphicsMemoryMegabytes = m_Info.memoryMegabytes / 2;  // shared
}

AndroidDevice::~AndroidDevice() { SetCompass(false); }

QRectF AndroidDevice::SafeArea() const {
    const QRectF screen({}, ScreenSize());
    if (QNativeInterface::QAndroidApplication::sdkVersion() < 28) return screen;
    const QJniObject insets = Activity()
                                  .callObjectMethod("getWindow", "()Landroid/view/Window;")
                                  .callObjectMethod("getDecorView", "()Landroid/view/View;")
                                  .callObjectMethod("getRootWindowInsets", "()Landroid/view/WindowInsets;");
    if (!insets.isValid()) return screen;  // the window isn't shown yet
    const QJniObject cutout = insets.callObjectMethod("getDisplayCutout", "()Landroid/view/DisplayCutout;");
    if (!cutout.isValid()) return screen;
    return screen.adjusted(cutout.callMethod<jint>("getSafeInsetLeft"), cutout.callMethod<jint>("getSafeInsetBottom"),
                           -cutout.callMethod<jint>("getSafeInsetRight"), -cutout.callMethod<jint>("getSafeInsetTop"));
}

bool AndroidDevice::IsCarrierNetwork() const {
    constexpr jint Cellular = 0;
    const QJniObject connectivity = SystemService("connectivity");
    const QJniObject network = connectivity.callObjectMethod("getActiveNetwork", "()Landroid/net/Network;");
    if (!network.isValid()) return false;
    const QJniObject capabilities = connectivity.callObjectMethod(
        "getNetworkCapabilities", "(Landroid/net/Network;)Landroid/net/NetworkCapabilities;", network.object());
    return capabilities.isValid() && capabilities.callMethod<jboolean>("hasTransport", "(I)Z", Cellular);
}

QString AndroidDevice::SharedMediaFolder() const { return SharedStorage + "/Download/Tavi"; }

bool AndroidDevice::OpenFolder(const QString& path) {
    if (!QDir().mkpath(path) || !path.startsWith(SharedStorage)) return false;
    const QString documentId = path.mid(SharedStorage.size()).replace("/", "%2f");
    const QJniObject uri = QJniObject::callStaticObjectMethod(
        "android/net/Uri", "parse", "(Ljava/lang/String;)Landroid/net/Uri;",
        Text("content://com.android.externalstorage.documents/document/primary:" + documentId).object());
    const QJniObject intent = Intent("android.intent.action.GET_CONTENT");
    intent.callObjectMethod("setType", "(Ljava/lang/String;)Landroid/content/Intent;", Text("*/*").object());
    intent.callObjectMethod("putExtra", "(Ljava/lang/String;Landroid/os/Parcelable;)Landroid/content/Intent;",
                            Text("android.provider.extra.INITIAL_URI").object(), uri.object());
    return StartActivity(intent);
}

bool AndroidDevice::OpenWiFiSettings() { return StartActivity(Intent("android.settings.WIFI_SETTINGS")); }

bool AndroidDevice::Vibrate(int milliseconds) {
    const QJniObject vibrator = SystemService("vibrator");
    if (!vibrator.isValid() || !vibrator.callMethod<jboolean>("hasVibrator")) return false;
    vibrator.callMethod<void>("vibrate", "(J)V", jlong(milliseconds));
    return true;
}

bool AndroidDevice::AnnounceMedia(const QString& path) {
    QJniObject::callStaticMethod<void>("android/media/MediaScannerConnection", "scanFile",
                                       "(Landroid/content/Context;[Ljava/lang/String;[Ljava/lang/String;"
                                       "Landroid/media/MediaScannerConnection$OnScanCompletedListener;)V",
                                       Activity().object(), TextArray({path}).object(), jobject(nullptr),
                                       jobject(nullptr));
    return true;
}

bool AndroidDevice::InstallPackage(const QString& path) {
    constexpr jint GrantReadPermission = 1;
    const QJniObject file("java/io/File", "(Ljava/lang/String;)V", Text(path).object());
    const QString package = Activity().callObjectMethod("getPackageName", "()Ljava/lang/String;").toString();
    const QJniObject uri = QJniObject::callStaticObjectMethod(
        "androidx/core/content/FileProvider", "getUriForFile",
        "(Landroid/content/Context;Ljava/lang/String;Ljava/io/File;)Landroid/net/Uri;", Activity().object(),
        Text(package + ".files").object(), file.object());
    if (!uri.isValid()) return false;
    const QJniObject intent = Intent("android.intent.action.VIEW");
    intent.callObjectMethod("setDataAndType", "(Landroid/net/Uri;Ljava/lang/String;)Landroid/content/Intent;",
                            uri.object(), Text("application/vnd.android.package-archive").object());
    intent.callObjectMethod("addFlags", "(I)Landroid/content/Intent;", GrantReadPermission);
    return StartActivity(intent);
}

bool AndroidDevice::GoToBackground() {
    const QJniObject home = Intent("android.intent.action.MAIN");
    home.callObjectMethod("addCategory", "(Ljava/lang/String;)Landroid/content/Intent;",
                          Text("android.intent.category.HOME").object());
    return StartActivity(home);
}

bool AndroidDevice::HoldMulticastLock(bool hold) {
    if (!m_MulticastLock.isValid()) {
        m_MulticastLock = SystemService("wifi").callObjectMethod(
            "createMulticastLock", "(Ljava/lang/String;)Landroid/net/wifi/WifiManager$MulticastLock;",
            Text(QCoreApplication::applicationName()).object());
        if (!m_MulticastLock.isValid()) return false;
        m_MulticastLock.callMethod<void>("setReferenceCounted", "(Z)V", jboolean(false));
    }
    m_MulticastLock.callMethod<void>(hold ? "acquire" : "release");
    return true;
}

bool AndroidDevice::SetCompass(bool on) {
    ASensorManager* manager = ASensorManager_getInstance();
    if (m_CompassEvents) ASensorManager_destroyEventQueue(manager, std::exchange(m_CompassEvents, nullptr));
    m_CompassHeading.reset();
    const ASensor* sensor = ASensorManager_getDefaultSensor(manager, ASENSOR_TYPE_ROTATION_VECTOR);
    if (!on || !sensor) return sensor;

    ALooper* looper = ALooper_prepare(ALOOPER_PREPARE_ALLOW_NON_CALLBACKS);
    m_CompassEvents = ASensorManager_createEventQueue(manager, looper, 0, nullptr, nullptr);
    ASensorEventQueue_enableSensor(m_CompassEvents, sensor);
    m_MagneticDeclination = MagneticDeclination();
    return true;
}

std::optional<float> AndroidDevice::CompassHeading() const {
    ASensorEvent event;
    while (m_CompassEvents && ASensorEventQueue_getEvents(m_CompassEvents, &event, 1) > 0) {
        const QQuaternion pose(event.data[3], event.data[0], event.data[1], event.data[2]);
        const QVector3D up = pose.rotatedVector(ScreenUp());  // x points east, y north
        const float heading = qRadiansToDegrees(std::atan2(up.x(), up.y())) + m_MagneticDeclination;
        m_CompassHeading = std::fmod(heading + 360, 360.0f);
    }
    return m_CompassHeading;
}

// Answers with the last place that any application has asked for. When the user hasn't allowed it yet the system asks
// now, and the next request finds the answer. A rough place will do, but older systems tell it only to who may also
// know the exact one, and newer ones ignore who wants that alone.
void AndroidDevice::RequestLocation(std::function<void(std::optional<QPointF> longitudeLatitude)> done) {
    const QString rough = "android.permission.ACCESS_COARSE_LOCATION",
                  exact = "android.permission.ACCESS_FINE_LOCATION";
    if (Activity().callMethod<jint>("checkSelfPermission", "(Ljava/lang/String;)I", Text(rough).object()) != 0) {
        Activity().callMethod<void>("requestPermissions", "([Ljava/lang/String;I)V", TextArray({rough, exact}).object(),
                                    jint(0));
        return done(std::nullopt);
    }
    const QJniObject location = LastLocation();
    if (!location.isValid()) return done(std::nullopt);
    done(QPointF(location.callMethod<jdouble>("getLongitude"), location.callMethod<jdouble>("getLatitude")));
}
#endif
