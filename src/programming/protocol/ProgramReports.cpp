#include "programming/protocol/ProgramReports.h"

#include "base/GameEntry.h"
#include "engine/frame/EventPool.h"
#include "programming/protocol/FunctionData.h"
#include "programming/protocol/ProgrammingAdapter.h"
#include "programming/protocol/ProgrammingEvents.h"

void FireProgramReport(const ProgrammingAdapter& adapter, const FunctionData& report) {
    const auto fire = [&](auto event) {
        GameEntry::Event().Fire(&adapter, std::make_unique<decltype(event)>(std::move(event)));
    };
    const auto program = [&] { return QString(report.BlockJsonData).remove("\\'"); };
    switch (BasicFunctionName(report.FuncType)) {
        case BasicFunctionName::BlocksNumber:
            return fire(ModifiedBlocksEventArgs(report.BlocksNumber, report.Data, report.SwitchOn));
        case BasicFunctionName::BlockJsonData:
            return fire(UpdateBlockJsonDataEventArgs(program(), {}, report.SwitchOn));
        case BasicFunctionName::BlockPythonAndJsonData:
            return fire(UpdateBlockJsonDataEventArgs(program(), report.BlockPythonData, report.SwitchOn));
        case BasicFunctionName::AllCommandClear:
            return fire(AllCommandClearEventArgs(ProgramDroneStatus::Land));
        default:
            return;
    }
}
