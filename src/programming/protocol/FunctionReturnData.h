#pragma once
#include "programming/protocol/FunctionData.h"

// One message to an editor page: a block is done, or a request with class 0.
struct FunctionReturnData {
    int ClassType = 0;
    int FuncType = 0;
    QString BlockJsonData;  // the program to load
    QString BlockPythonData;
    QString Language;
    QString WebPageScale;
    int TrackingMode = 0;
    int TrackingTargetType = 0;
    int RandomNumber = 0;
    QString FuncReturnValue;  // what a sensor measured
    int EmbedId = 0;

    static FunctionReturnData Done(const FunctionData& block, const QString& value = {}) {
        return {.ClassType = int(block.ClassType), .FuncType = block.FuncType, .FuncReturnValue = value};
    }
    static FunctionReturnData Request(FunctionReturnType type, const QString& value = {}) {
        return {.FuncType = int(type), .FuncReturnValue = value};
    }

    static constexpr auto Fields() {
        using F = FunctionReturnData;
        return std::tuple{Field("ClassType", &F::ClassType),
                          Field("FuncType", &F::FuncType),
                          Field("BlockJsonData", &F::BlockJsonData),
                          Field("BlockPythonData", &F::BlockPythonData),
                          Field("Language", &F::Language),
                          Field("WebPageScale", &F::WebPageScale),
                          Field("TrackingMode", &F::TrackingMode),
                          Field("TrackingTargetType", &F::TrackingTargetType),
                          Field("RandomNumber", &F::RandomNumber),
                          Field("FuncReturnValue", &F::FuncReturnValue),
                          Field("EmbedId", &F::EmbedId)};
    }
};
