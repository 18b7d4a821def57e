#pragma once
#include "cloud/http/CloudRequests.h"
#include "engine/ui/UIEvent.h"
#include "programming/works/cloud/SkillPackets.h"
#include "programming/works/SkillLibrary.h"

// The user's projects in the cloud, for the screen that shows them: brings them here, uploads and deletes them, and
// tells the user how that went, as long as the screen is open.
class CloudSkills : RoutineOwner {
public:
    CloudSkills();
    void Close();

    static bool HasUser();     // visitors keep their projects on this device
    static bool CanBeAsked();  // there is a network and a login

    // Each kind of projects has a list of its own, and an answer belongs to the kind that was asked for.
    void GetSkillInfoList(SkillFormProgramMode mode);
    const std::vector<ProgramInfo>& ServerProgramInfos(SkillFormProgramMode mode) { return m_Lists[mode].programInfos; }

    void SyncServerProgramInfos(const SkillLibrary& library);
    void Upload(const SkillLibrary& library, const SkillInfo& skillInfo);
    void SendDeleteSkillInfoRequest(SkillFormProgramMode mode, const SkillInfo& skillInfo);

    bool IsRefreshing() const;  // the user waits for an answer

    // The projects of one kind on this device have changed.
    UIEvent<SkillFormProgramMode, const SkillLibrary::Records&> onChanged;

private:
    struct List {
        std::vector<ProgramInfo> programInfos;
        bool isCurrent = false;  // it came with the latest answer
    };
    Routine Refresh(SkillFormProgramMode mode, const char* tip);
    Routine Sync(SkillLibrary library);
    Routine UploadOnce(SkillLibrary library, qint64 createTime);
    void Send(const SkillLibrary& library, const SkillLibrary::Records& records, const SkillInfo& own,
              const QString& program);
    void OnUploaded(const SkillLibrary& library, const SkillInfo& skillInfo, qint32 status);
    const ProgramInfo* Find(SkillFormProgramMode mode, qint64 createTime);

    CloudRequests m_Requests;
    RoutineHandle m_Upload;  // the latest, which waits for those before it
    std::map<SkillFormProgramMode, List> m_Lists;
    double m_RefreshingUntil = 0;  // at least
    bool m_IsMerging = false;
};
