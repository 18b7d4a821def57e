#include "cloud/data/UserDetailInfo.h"

#include "engine/data/PlainFileName.h"

QString PhotoNameOf(const QString& photoFullName) {
    const QString name = photoFullName.section('/', -1).remove(".png");
    return IsPlainFileName(name) ? name : QString();
}
