#pragma once
#include "base/entity/GameBase.h"
#include "programming/protocol/ProgrammingAdapter.h"

// Base of the play modes in which an editor page drives a drone. Each visit has an adapter of its own.
class ProgrammingGame : public GameBase {
public:
    void Initialize() override;
    void Update(float elapseSeconds, float realElapseSeconds) override;
    void Shutdown() override;

    ProgrammingAdapter* Adapter() const { return m_Adapter.get(); }

protected:
    virtual std::unique_ptr<ProgrammingAdapter> InitProgrammingGame() = 0;  // makes the adapter

private:
    std::unique_ptr<ProgrammingAdapter> m_Adapter;
};
