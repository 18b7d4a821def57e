#pragma once
#include "play/ProcedureBase.h"

#include <QStringList>

// Loads tables and texts and decides whether the stored login still holds.
class ProcedurePreload : public ProcedureBase {
public:
    bool UseNativeDialog() const override { return true; }
    void OnEnter(StateMachine& stateMachine) override;

    static const QStringList DataTableNames;

protected:
    void Update(StateMachine& stateMachine, float elapseSeconds, float realElapseSeconds) override;

private:
    QString m_Failed;         // an asset that could not be loaded: the application can't go on
    bool m_GotoMenu = false;  // the stored login is valid
};
