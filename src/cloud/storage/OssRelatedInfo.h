#pragma once
#include "engine/data/JsonRecord.h"

// What the cloud hands out for a while so that a user can store pictures. It holds secrets: keep it in memory only, and
// out of every log.
struct OssRelatedInfo {
    QString kid;      // access key: its id
    QString ksecret;  // and its secret
    QString ktoken;   // security token
    QString expire;
    QString bname;   // bucket
    QString oname;   // folder in it
    QString epoint;  // address of the storage
    QString callback, location;

    static constexpr auto Fields() {
        return std::tuple{Field("kid", &OssRelatedInfo::kid),          Field("ksecret", &OssRelatedInfo::ksecret),
                          Field("ktoken", &OssRelatedInfo::ktoken),    Field("expire", &OssRelatedInfo::expire),
                          Field("bname", &OssRelatedInfo::bname),      Field("oname", &OssRelatedInfo::oname),
                          Field("epoint", &OssRelatedInfo::epoint),    Field("callback", &OssRelatedInfo::callback),
                          Field("location", &OssRelatedInfo::location)};
    }
};
