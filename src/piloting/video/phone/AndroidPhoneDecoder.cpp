#include "piloting/video/phone/AndroidPhoneDecoder.h"

#ifdef Q_OS_ANDROID
#include <mutex>
#include <QJniEnvironment>
#include <vector>

static constexpr const char* ManagerClass = "com/travolen/mylibrary/decode/MediaCodecManager";
static constexpr const char* CallbackClass = "com/quorvex/k27/videocode/DecoderCallback";

// Java knows no C++ object, and there is one decoder a phone: its callbacks stand here.
static std::mutex s_Mutex;
static PhoneDecoder::Callbacks s_Callbacks;

static PhoneDecoder::Callbacks CurrentCallbacks() {
    const std::lock_guard lock(s_Mutex);
    return s_Callbacks;
}

static void OnSize(JNIEnv*, jclass, jint width, jint height) {
    if (const auto call = CurrentCallbacks().widthHeightChange) call(width, height);
}

static void OnFrame(JNIEnv* environment, jclass, jbyteArray frame) {
    const auto call = CurrentCallbacks().resultCall;
    if (!call || !frame) return;
    std::vector<uchar> bytes(size_t(environment->GetArrayLength(frame)));
    environment->GetByteArrayRegion(frame, 0, jsize(bytes.size()), reinterpret_cast<jbyte*>(bytes.data()));
    call(bytes);
}

bool AndroidPhoneDecoder::Start(const QString& ip, int port, Callbacks callbacks) {
    QJniEnvironment environment;
    const JNINativeMethod methods[] = {{"onSize", "(II)V", reinterpret_cast<void*>(OnSize)},
                                       {"onFrame", "([B)V", reinterpret_cast<void*>(OnFrame)}};
    const bool isComplete = QJniObject::isClassAvailable(ManagerClass) &&
                            environment.registerNativeMethods(CallbackClass, methods, int(std::size(methods)));
    if (!isComplete) return false;
    {
        const std::lock_guard lock(s_Mutex);
        s_Callbacks = std::move(callbacks);
    }
    m_Manager = QJniObject::callStaticObjectMethod(CallbackClass, "start", "(Ljava/lang/String;I)Ljava/lang/Object;",
                                                   QJniObject::fromString(ip).object(), jint(port));
    return m_Manager.isValid();
}

void AndroidPhoneDecoder::Stop() {
    if (m_Manager.isValid()) m_Manager.callMethod<void>("Stop");
    m_Manager = {};
    const std::lock_guard lock(s_Mutex);
    s_Callbacks = {};
}
#endif
