#include "programming/team/TeamGameProgrammingAdapter.h"

#include "base/GameEntry.h"
#include "base/localization/Text.h"
#include "engine/frame/EventPool.h"
#include "formation/folder/CreateDanceFile.h"
#include "formation/generator/CreateDance.h"
#include "formation/generator/GenerateDanceStepsEventArgs.h"
#include "programming/protocol/ProgramReports.h"

TeamGameProgrammingAdapter::TeamGameProgrammingAdapter(EditorChannel page, std::function<QString()> savedProgram)
    : ProgrammingAdapter(std::move(page)), m_SavedProgram(std::move(savedProgram)) {}

void TeamGameProgrammingAdapter::OnUpdate() {
    ProgrammingAdapter::OnUpdate();
    const auto message = m_Messages.Take();
    if (message && message->ClassType == ProgrammingClassName::BasicFunctions) HandleReport(*message);
}

void TeamGameProgrammingAdapter::HandleReport(const FunctionData& report) {
    switch (BasicFunctionName(report.FuncType)) {
        case BasicFunctionName::Connected:
            Log::Info(Format("网页连接成功! {0:HH:mm:ss:fff}", QDateTime::currentDateTime()));
            return SendWebMessage(LoadProgramRequest(m_SavedProgram()));
        case BasicFunctionName::ScratchLoadComplete:
            Log::Info(Format("网页加载完成! {0:HH:mm:ss:fff}", QDateTime::currentDateTime()));
            return CloseLoadingForm();
        case BasicFunctionName::GenerateDanceStep:
            return GenerateDanceSteps(report.BlockJsonData);
        case BasicFunctionName::BlockPythonAndJsonData:
            return;  // a team has no such programs
        default:
            return FireProgramReport(*this, report);
    }
}

// The key of a text that says what the program lacks; none when there is no more to say.
static const char* GetGenerateErrorMessage(ScratchResultStatus status) {
    using enum ScratchResultStatus;
    switch (status) {
        case NeedEvent:
            return "30248";
        case NeedTakeOffCoordinate:
            return "30249";
        case NeedTakeOff:
            return "30250";
        case NeedLand:
            return "30251";
        case TakeOffCoordinateMustBeforeTakeOff:
            return "30252";
        case TakeOffMustAfterTakeOffCoordinate:
            return "30253";
        case LandMustAtEnd:
            return "30254";
        case FrameOverLimit:
            return "30255";
        case TakeOffMustAfterEvent:
            return "30256";
        default:
            return nullptr;
    }
}

void TeamGameProgrammingAdapter::GenerateDanceSteps(const QString& blockJsonData) const {
    ScratchResultStatus status;
    QString errorDrone;
    const std::vector<ScratchDanceInfo> steps = CreateDanceByJson(blockJsonData, false, status, &errorDrone);
    if (!steps.empty() && m_GenerateDateTime == 0) {
        Log::Error("生成舞步文件前没有设置编队编程生成舞步的文件夹名称!");
    }
    const bool success = !steps.empty() && CreateDanceFile(steps, m_GenerateDateTime);
    QString failureTips;
    if (!success) {
        const char* reason = GetGenerateErrorMessage(status);
        const QString drone = Format(Text("60025"), errorDrone.remove("UAV "));  // as the page calls it
        failureTips = reason ? Format("{0},{1} ({2})", Text("30245"), Text(reason), drone) : Text("30245");
    }
    GameEntry::Event().Fire(this, std::make_unique<GenerateDanceStepsEventArgs>(success, failureTips));
}
