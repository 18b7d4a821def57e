#pragma once
#include "shell/states/ProcedureBase.h"

#include <QStringList>

// Loads tables and texts and decides whether the stored login still holds.
class ProcedurePreload : public ProcedureBase {
public:
    bool UseNativeDialog() const override { return true; }
    void OnEnter(StateMachine& stateMachine) override;
    void OnUpdate(StateMachine& stateMachine, float elapseSeconds, float realElapseSeconds) override;

    static const QStringList DataTableNames;

private:
    void Load();

    QString m_Failed;         // the asset that could not be loaded: the application can't go on
    bool m_GotoMenu = false;  // the stored login is valid
};
