#pragma once
#include "piloting/video/phone/PhoneDecoder.h"

#ifdef Q_OS_ANDROID
#include <QJniObject>

// The decoder in the drone maker's Android library. The package must hold that library, and DecoderCallback.java.
class AndroidPhoneDecoder : public PhoneDecoder {
public:
    ~AndroidPhoneDecoder() override { Stop(); }
    bool Start(const QString& ip, int port, Callbacks callbacks) override;
    void Stop() override;
    Layout FrameLayout() const override { return Layout::Planar; }

private:
    QJniObject m_Manager;
};
#endif
