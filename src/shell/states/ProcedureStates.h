#pragma once

class StateMachine;

// Makes every application state known to the state machine.
void AddProcedures(StateMachine& stateMachine);
