#pragma once

class ResourceManager;
class StateMachine;

// Makes the application bring its resources up to date at every start. Without these states it runs with what it was
// installed with.
void AddResourceProcedures(StateMachine& stateMachine, ResourceManager& resources);
