#pragma once
#include "play/ProcedureBase.h"
#include "shell/states/resources/ResourceManager.h"

// Base of the states that bring the resources up to date at start: each does one job and then hands over to the next.
// Nothing in the application makes them yet: its installations have all resources with them.
class ResourceProcedure : public ProcedureBase {
public:
    explicit ResourceProcedure(ResourceManager& resources) : m_Resources(resources) {}
    bool UseNativeDialog() const override { return true; }

protected:
    template <class Next>
    void ContinueWith() {  // with the next update
        m_Continue = [](StateMachine& stateMachine) { stateMachine.ChangeState<Next>(); };
    }
    void Update(StateMachine& stateMachine, float, float) override {
        if (m_Continue) m_Continue(stateMachine);
    }

    // Asks whether to update or to quit. The built-in texts of a question have its name and a dot before theirs.
    static void AskToUpdate(const QString& question, std::function<void()> update);

    ResourceManager& m_Resources;

private:
    std::function<void(StateMachine&)> m_Continue;
};
