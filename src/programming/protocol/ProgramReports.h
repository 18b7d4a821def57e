#pragma once

class ProgrammingAdapter;
struct FunctionData;

// Tells the screens what the editor page of this adapter reports about the user's program.
void FireProgramReport(const ProgrammingAdapter& adapter, const FunctionData& report);
